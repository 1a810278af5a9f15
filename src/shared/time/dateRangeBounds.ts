import { type DateRange, durationFromDateRange } from './dateRange';
import { DURATION_DAY, type Duration } from './duration';

type Bounds = { dateMin?: Date; dateMax?: Date };

/**
 * The days that may be pressed next. While the second one is awaited, they lie so near the first
 * that the range, both days included, lasts no longer than `durationMax`.
 */
export function dateRangeBounds(
  range: DateRange | undefined,
  durationMax: Duration | undefined,
  { dateMin, dateMax }: Bounds,
): Bounds {
  const isFirstDay = range && durationFromDateRange(range) <= DURATION_DAY;
  if (!isFirstDay || durationMax === undefined) return { dateMin, dateMax };
  const earliest = range.to.getTime() + 1 - durationMax;
  const latest = range.from.getTime() - 1 + durationMax;
  return {
    dateMin: new Date(Math.max(earliest, dateMin?.getTime() ?? earliest)),
    dateMax: new Date(Math.min(latest, dateMax?.getTime() ?? latest)),
  };
}
