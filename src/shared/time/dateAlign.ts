// Apart from the other dates: the first screen does without the library that this needs.
import { dayjsMake } from './dayjsMake';
import { TimeUnit } from './TimeUnit';
import type { TimeZone } from './TimeZone';

type DateZoneOptions = { timeZone?: TimeZone };

export function dateAlignToStartOf(
  date: Date,
  unit: TimeUnit,
  { timeZone }: DateZoneOptions = {},
): Date {
  date.setTime(dayjsMake(date, timeZone).startOf(unit).valueOf());
  return date;
}

/** The last millisecond of the unit. */
export function dateAlignToEndOf(
  date: Date,
  unit: TimeUnit,
  { timeZone }: DateZoneOptions = {},
): Date {
  date.setTime(dayjsMake(date, timeZone).endOf(unit).valueOf());
  return date;
}

export function dateIsSameDay(a: Date, b: Date, { timeZone }: DateZoneOptions = {}): boolean {
  return dayjsMake(a, timeZone).isSame(dayjsMake(b, timeZone), TimeUnit.Day);
}
