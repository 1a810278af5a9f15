import { formatMoney } from '#/shared/localization/formatAmount';
import type { FormatValue } from '#/shared/localization/formatNumber';
import { formatAbout } from '#/shared/localization/formatNumber';

/** A fee in the currency in which it is paid. */
export type TradeFormFeeEstimate = { amount: FormatValue; ticker: string };

/** "≈ 0.0125 USDT" */
export function tradeFormFeeEstimateFormat({ amount, ticker }: TradeFormFeeEstimate): string {
  return formatAbout(formatMoney(amount, ticker));
}
