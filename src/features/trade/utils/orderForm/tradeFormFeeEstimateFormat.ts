import { formatMoney } from '#/shared/localization/formatAmount';
import { FORMAT_MISSING, type FormatValue, formatAbout } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { Decimal } from '#/shared/other/decimal';

/** Exchanges round a fee up to so many decimals. */
const FEE_DECIMALS = 8;

/** A fee in the currency in which it is paid; `isMost` when it may also be less. */
export type TradeFormFeeEstimate = { amount: FormatValue; isMost?: boolean; ticker: string };

/** "≈ 0.0125 USDT", or "up to 0.0125 USDT" */
export function tradeFormFeeEstimateFormat({
  amount,
  isMost,
  ticker,
}: TradeFormFeeEstimate): string {
  const rounded = new Decimal(amount).toDecimalPlaces(FEE_DECIMALS, Decimal.ROUND_UP);
  const fee = formatMoney(rounded, ticker);
  return isMost && fee !== FORMAT_MISSING
    ? t('trade.form.estimatedFeeMost', { fee })
    : formatAbout(fee);
}
