import { formatNumber } from '#/shared/localization/formatNumber';
import { Decimal } from '#/shared/other/decimal';
import type { AnalyticsVolumeSummary } from './api/analyticsQueries';

/** A fee's ratio as a number of percent: "0.001" gives "0.1". */
export function analyticsNormalizeFees(fee: Decimal.Value): string {
  return Decimal.mul(fee, 100).toFixed();
}

export function analyticsVolumeSummaryTotal({ maker, taker }: AnalyticsVolumeSummary): string {
  return Decimal.add(maker, taker).toFixed();
}

/** "+1.20%" */
export function analyticsChangeFormat(percent: Decimal.Value): string {
  return `${formatNumber(percent, { prec: 2, exact: true, sign: true })}%`;
}
