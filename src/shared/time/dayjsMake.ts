import dayjs, { type Dayjs } from 'dayjs';
import utc from 'dayjs/plugin/utc';
import { TimeZone } from './TimeZone';

dayjs.extend(utc);

/** The date as the formatter's own value, read in the given zone. */
export function dayjsMake(date: Date, timeZone: TimeZone = TimeZone.Device): Dayjs {
  return timeZone === TimeZone.Utc ? dayjs.utc(date) : dayjs(date);
}
