/*
 * Adds up trading volumes as decimal texts and formats changes in percent.
 */
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { formatPercent } from '#/shared/localization/formatPercent';
import { Decimal } from '#/shared/other/decimal';
import type { AnalyticsVolumeSummary, AnalyticsVolumesSummed } from './api/analyticsQueries';

/**
 * `toFixed()` without digits adds no padding, so a sum of nothing reads '0', which the volume tab
 * compares with.
 */
export function analyticsVolumeSummaryTotal({ maker, taker }: AnalyticsVolumeSummary): string {
  return Decimal.add(maker, taker).toFixed();
}

/** Of all kinds of trading; nothing where none is told. */
export function analyticsVolumeTotal({
  total,
  ...kinds
}: AnalyticsVolumesSummed): string | undefined {
  // A total that was sent wins over the kinds, which it already contains.
  if (total) return analyticsVolumeSummaryTotal(total);
  const totals = Object.values(kinds).flatMap((summary) =>
    summary ? analyticsVolumeSummaryTotal(summary) : [],
  );
  // Undefined keeps "not told" apart from a true '0'.
  return totals.length > 0 ? Decimal.sum(...totals).toFixed() : undefined;
}

/** "+1.20%"; a change from nothing has no percentage. */
export function analyticsChangeFormat(percent: Decimal.Value, change: Decimal.Value = 0): string {
  // 0 percent with a change of 5 means it began at nothing; 0 with 0 is formatted as usual.
  if (Number(percent) === 0 && Number(change) !== 0) return FORMAT_MISSING;
  return formatPercent(percent, { prec: 2, exact: true, sign: true });
}
