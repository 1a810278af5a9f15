import { formatMoney } from '#/shared/localization/formatAmount';
import { FORMAT_MISSING, type FormatValue, formatNumber } from '#/shared/localization/formatNumber';
import { formatRatioAsPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { Decimal } from '#/shared/other/decimal';

const MINUTES_HOUR = 60;
const MINUTES_DAY = 24 * MINUTES_HOUR;

/** An amount that the user gains: "+1.5 USDT". */
export function earnGainFormat(amount: FormatValue, ticker: string): string {
  return formatMoney(amount, ticker, { sign: true });
}

/** "0.0525" reads "5.25%". */
export function earnRateFormat(rate: string | undefined): string {
  return formatRatioAsPercent(rate);
}

/** A term in the largest unit that tells it exactly: "90 days". */
export function earnPeriodFormat(minutes: number | undefined): string {
  if (!minutes) return FORMAT_MISSING;
  if (minutes % MINUTES_DAY === 0)
    return t('global.duration.days', { count: minutes / MINUTES_DAY });
  if (minutes % MINUTES_HOUR === 0) {
    return t('global.duration.hours', { count: minutes / MINUTES_HOUR });
  }
  return t('global.duration.minutes', { count: minutes });
}

/** An accrual may be too small to show, and is still more than nothing. */
export function formatNumberOrLessThan(amount: string): string {
  if (new Decimal(amount).isZero()) return '0';
  const text = formatNumber(amount);
  return text === '0' ? '<0.00000001' : text;
}
