import { dateInternalReinterpret, dateToMilliseconds } from '#/shared/time/date';
import { dateAlignToEndOf, dateIsSameDay } from '#/shared/time/dateAlign';
import type { DateRange } from '#/shared/time/dateRange';
import { TimeUnit } from '#/shared/time/TimeUnit';
import { TimeZone } from '#/shared/time/TimeZone';

type Options = { timeZone?: TimeZone; dateMin?: Date; dateMax?: Date };

/** The start of a day given as "2024-03-05". */
function dayStart(day: string, timeZone: TimeZone): Date {
  const date = new Date(`${day}T00:00:00.000Z`);
  return timeZone === TimeZone.Device
    ? dateInternalReinterpret(date, { referenceTimeZone: TimeZone.Utc })
    : date;
}

function later(date: Date, limit: Date | undefined): Date {
  return limit && limit > date ? limit : date;
}

function earlier(date: Date, limit: Date | undefined): Date {
  return limit && limit < date ? limit : date;
}

/**
 * The range after a day was pressed: the first press chooses a day, the second one extends the range
 * to another, and the next one clears it. A day outside the bounds leaves the range as it is.
 */
export function dateRangeAfterPress(
  range: DateRange | undefined,
  day: string,
  { timeZone = TimeZone.Device, dateMin, dateMax }: Options = {},
): DateRange | undefined {
  const start = dayStart(day, timeZone);
  const end = dateAlignToEndOf(new Date(dateToMilliseconds(start)), TimeUnit.Day, { timeZone });
  if ((dateMin && end < dateMin) || (dateMax && start > dateMax)) return range;
  if (!range) return { from: later(start, dateMin), to: earlier(end, dateMax) };
  const isSameDay = (a: Date, b: Date) => dateIsSameDay(a, b, { timeZone });
  if (isSameDay(start, range.from) || !isSameDay(range.from, range.to)) return undefined;
  return start < range.from
    ? { from: later(start, dateMin), to: range.to }
    : { from: range.from, to: earlier(end, dateMax) };
}
