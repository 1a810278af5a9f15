/*
 * Shows the margin in use and the free collateral as two cells of an order form. Both come from
 * one realtime query, chosen by whether the market is a futures one, and share a formatter that
 * also hides them when the user keeps balances hidden.
 */
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { tradeCollateralInfoQuery } from '../../core/collateral/tradeCollateralInfoQuery';
import { TradeFormDataCell } from './TradeFormDataCell';

/** What the account's positions hold, and what is free for more. */
export function TradeFormDataCollateralInfo({ market }: { market: MarketMeta }) {
  const { maybeHide } = useBalanceHidden();
  const { data } = useQueryRealtime(tradeCollateralInfoQuery({ isFutures: market.isFutures }));
  // The amount is undefined until the query has data. Hiding comes last, so it works on the
  // finished text.
  const format = (amount: string | undefined) =>
    maybeHide(formatMoney(amount, CURRENCY_STABLE, { prec: 2 }));
  return (
    <>
      <TradeFormDataCell label={t('trade.form.userData.margin')} value={format(data?.margin)} />
      <TradeFormDataCell
        label={t('trade.form.userData.freeCollateral')}
        value={format(data?.freeMargin)}
      />
    </>
  );
}
