import { dateAlignToEndOf, dateAlignToStartOf } from './dateAlign';
import { type DateRange, dateRangeDays } from './dateRange';
import { DURATION_DAY, type Duration } from './duration';
import { TimeUnit } from './TimeUnit';
import type { TimeZone } from './TimeZone';

type Bounds = { dateMin?: Date; dateMax?: Date; timeZone?: TimeZone };

/**
 * The days that may be pressed next. While the second one is awaited, they lie so near the first
 * that the range, both days included, lasts no longer than `durationMax`.
 */
export function dateRangeBounds(
  range: DateRange | undefined,
  durationMax: Duration | undefined,
  { dateMin, dateMax, timeZone }: Bounds,
): Omit<Bounds, 'timeZone'> {
  const isFirstDay = range && dateRangeDays(range) <= 1;
  if (!isFirstDay || durationMax === undefined) return { dateMin, dateMax };
  // To the noon of the last day allowed: a clock change doesn't lead from there to another day.
  const distance = durationMax - DURATION_DAY / 2;
  const first = new Date(range.to.getTime() - distance);
  const last = new Date(range.from.getTime() + distance);
  const earliest = dateAlignToStartOf(first, TimeUnit.Day, { timeZone }).getTime();
  const latest = dateAlignToEndOf(last, TimeUnit.Day, { timeZone }).getTime();
  return {
    dateMin: new Date(Math.max(earliest, dateMin?.getTime() ?? earliest)),
    dateMax: new Date(Math.min(latest, dateMax?.getTime() ?? latest)),
  };
}
