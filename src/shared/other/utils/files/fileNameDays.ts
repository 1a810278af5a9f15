import { dateFormat } from '#/shared/time/dateFormat';
import { TimeUnit } from '#/shared/time/TimeUnit';

/** The part of a file's name that tells its period, "1 Mar 2026-5 Mar 2026". */
export function fileNameDays(dates: Date[]): string {
  const text = dates.map((date) => dateFormat(date, { unit: TimeUnit.Day })).join('-');
  // What holds a date together in a line has no place in a name.
  return text.replaceAll('\u00a0', ' ').replaceAll('\u2060', '');
}
