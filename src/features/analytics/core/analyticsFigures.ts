import { formatNumber } from '#/shared/localization/formatNumber';
import { Decimal } from '#/shared/other/decimal';
import type { AnalyticsVolumeSummary } from './api/analyticsQueries';

export function analyticsVolumeSummaryTotal({ maker, taker }: AnalyticsVolumeSummary): string {
  return Decimal.add(maker, taker).toFixed();
}

/** "+1.20%" */
export function analyticsChangeFormat(percent: Decimal.Value): string {
  return `${formatNumber(percent, { prec: 2, exact: true, sign: true })}%`;
}
