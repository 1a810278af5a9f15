import { type DateMask, dateFormatWithMask, dateIsYearFirst } from './dateFormat';
import { DURATION_DAY, type Duration } from './duration';
import type { TimeZone } from './TimeZone';

export type DateRange = { from: Date; to: Date };

// Not used yet: for ranges made where no record can be written.
export function dateRangeFromDate(from: Date, to: Date): DateRange {
  return { from, to };
}

/** Negative when the range ends before it starts. */
function durationFromDateRange({ from, to }: DateRange): Duration {
  return to.getTime() - from.getTime();
}

/** Whole days; one that a clock change makes shorter or longer is still one. */
export function dateRangeDays(range: DateRange): number {
  return Math.round(durationFromDateRange(range) / DURATION_DAY);
}

/**
 * "17 Mar 2025", "03-17 Mar 2025", "28 Feb - 17 Mar 2025", "30 Dec 2024 - 02 Jan 2025". What both
 * ends share stands once: at the last date, or at the first where dates begin with the year.
 */
export function dateRangeFormat(
  { from, to }: DateRange,
  { timeZone }: { timeZone?: TimeZone } = {},
): string {
  const text = (date: Date, mask: DateMask) => dateFormatWithMask(date, { mask, timeZone });
  const [first, last] = [text(from, 'YYYY-MM-DD'), text(to, 'YYYY-MM-DD')];
  const whole = 'DD MMM YYYY';
  if (first === last) return text(to, whole);
  const isOneMonth = first.slice(0, 7) === last.slice(0, 7);
  const isOneYear = first.slice(0, 4) === last.slice(0, 4);
  const rest = isOneMonth ? 'DD' : isOneYear ? 'DD MMM' : whole;
  const gap = isOneMonth ? '-' : ' - ';
  return dateIsYearFirst()
    ? `${text(from, whole)}${gap}${text(to, rest)}`
    : `${text(from, rest)}${gap}${text(to, whole)}`;
}
