import { dateFormatWithMask } from './dateFormat';
import { DURATION_DAY, type Duration } from './duration';
import type { TimeZone } from './TimeZone';

export type DateRange = { from: Date; to: Date };

export function dateRangeFromDate(from: Date, to: Date): DateRange {
  return { from, to };
}

/** Negative when the range ends before it starts. */
export function durationFromDateRange({ from, to }: DateRange): Duration {
  return to.getTime() - from.getTime();
}

/** Whole days; one that a clock change makes shorter or longer is still one. */
export function dateRangeDays(range: DateRange): number {
  return Math.round(durationFromDateRange(range) / DURATION_DAY);
}

/** "17 Mar 2025", "03-17 Mar 2025", "28 Feb - 17 Mar 2025", "30 Dec 2024 - 02 Jan 2025". */
export function dateRangeFormat(
  { from, to }: DateRange,
  { timeZone }: { timeZone?: TimeZone } = {},
): string {
  const text = (date: Date, mask: string) => dateFormatWithMask(date, { mask, timeZone });
  const isSame = (mask: string) => text(from, mask) === text(to, mask);
  const end = text(to, 'DD MMM YYYY');

  if (isSame('YYYY-MM-DD')) return end;
  if (isSame('YYYY-MM')) return `${text(from, 'DD')}-${end}`;
  return `${text(from, isSame('YYYY') ? 'DD MMM' : 'DD MMM YYYY')} - ${end}`;
}
