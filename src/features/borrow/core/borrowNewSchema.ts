/*
 * Validates the new loan form on submit, first by the amount alone and then against the cached
 * collateral.
 */
import { z } from 'zod';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { balanceCollateralQuery } from '#/shared/currency/balance/balanceCollateralQuery';
import { numeric } from '#/shared/designSystem/components/formHeadless/formValidators';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { availableForBorrow, isOnlyAsset } from './borrowFigures';

export type BorrowNewValues = { amount: string; ticker: string };

/** Without the collateral's figures, the limits are the exchange's to check. */
export const borrowNewSchema = z
  .object({ amount: numeric, ticker: z.string() })
  .superRefine(({ amount, ticker }, context) => {
    // Puts each refusal on the amount field, even when the chosen currency is the cause.
    const refuse = (message: string) =>
      context.addIssue({ code: 'custom', message, path: ['amount'] });
    // An amount that gives no decimal skips both comparisons below.
    const wanted = convertDecimal(amount);
    if (wanted?.lte(0)) refuse(t('borrow.amountRequired'));
    const collateral = queryGet(balanceCollateralQuery());
    if (!collateral) return;
    if (isOnlyAsset(ticker, collateral)) refuse(t('borrow.warning.insufficientFunds'));
    // Zero when nothing can be lent on top of the user's own money, so any positive amount is then
    // refused.
    const available = availableForBorrow(collateral[ticker]);
    if (wanted?.gt(available)) {
      refuse(t('validation.maxAmount', { ticker, value: formatNumber(available) }));
    }
  });
