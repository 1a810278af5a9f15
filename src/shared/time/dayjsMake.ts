import dayjs, { type Dayjs } from 'dayjs';
import utc from 'dayjs/plugin/utc';
import { dateNames } from './dateNames';
import { TimeZone } from './TimeZone';

dayjs.extend(utc);

const english = dayjs.Ls.en!;

dayjs.locale({
  ...english,
  name: 'app',
  get weekdays() {
    return dateNames()?.dayNames ?? english.weekdays;
  },
  get weekdaysShort() {
    return dateNames()?.dayNamesShort;
  },
  get months() {
    return dateNames()?.monthNames ?? english.months;
  },
  get monthsShort() {
    return dateNames()?.monthNamesShort;
  },
});

/** The date as the formatter's own value, read in the given zone. */
export function dayjsMake(date: Date, timeZone: TimeZone = TimeZone.Device): Dayjs {
  return timeZone === TimeZone.Utc ? dayjs.utc(date) : dayjs(date);
}
