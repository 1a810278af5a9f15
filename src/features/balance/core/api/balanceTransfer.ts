import { MARGIN_FIGURES } from '#/features/trade/core/collateral/marginFigures';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { BalanceType } from '#/shared/other/core/constants/appConstants';
import { Decimal } from '#/shared/other/decimal';

type BalanceTransferBody = {
  amount: string;
  from: BalanceType;
  ticker: string;
  to: BalanceType;
  /** Out of the collateral balance: borrows what it lacks of `amount`. */
  withBorrow?: 1;
};

export const TRANSFER_DECIMALS = 8;
/** The exchange works the margin figures out a moment after the money has moved. */
const MARGIN_REFRESH_DELAY = 1_000;

/** What is moved of an amount: never more than was asked for. */
export function transferAmountCut(amount: Decimal.Value): Decimal {
  return new Decimal(amount).toDecimalPlaces(TRANSFER_DECIMALS, Decimal.ROUND_DOWN);
}

/** Moves funds between the user's own balances. */
export function balanceTransferMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(balanceTransferMutation),
    mutationFn: ({ amount, ...body }: BalanceTransferBody) =>
      httpPost(
        '/v2/balances/transfer',
        { ...body, amount: transferAmountCut(amount).toFixed() },
        { mayWait: false },
      ),
    changes: MARGIN_FIGURES,
    changesDelay: MARGIN_REFRESH_DELAY,
  });
}
