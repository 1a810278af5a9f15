import { formatMoney } from '#/shared/localization/formatAmount';
import type { Decimal } from '#/shared/other/decimal';

/** A fee in the currency in which it is paid. */
export type TradeFormFeeEstimate = { amount: Decimal.Value; ticker: string };

/** "≈ 0.0125 USDT" */
export function tradeFormFeeEstimateFormat({ amount, ticker }: TradeFormFeeEstimate): string {
  return `≈ ${formatMoney(amount, ticker)}`;
}
