import { t } from '#/shared/localization/t';
import {
  dateAlignToEndOf,
  dateAlignToStartOf,
  dateInternalReinterpret,
  dateIsSameDay,
} from './date';
import { dateFormat, dateFormatWithMask } from './dateFormat';
import { dateRangeFormat, dateRangeFromDate } from './dateRange';
import { dateRangeBounds } from './dateRangeBounds';
import { DURATION_DAY, DURATION_HOUR, DURATION_MINUTE, durationFromLiteral } from './duration';
import { durationFormat, durationFormatExplicit } from './durationFormat';
import { TimeUnit } from './TimeUnit';
import { TimeZone } from './TimeZone';

const utc = { timeZone: TimeZone.Utc };

test.each([
  ['2025-03-17T01:00Z', '2025-03-17T23:00Z', '17 Mar 2025'],
  ['2025-03-03T00:00Z', '2025-03-17T00:00Z', '03-17 Mar 2025'],
  ['2025-02-28T00:00Z', '2025-03-17T00:00Z', '28 Feb - 17 Mar 2025'],
  ['2024-12-30T00:00Z', '2025-01-02T00:00Z', '30 Dec 2024 - 02 Jan 2025'],
  ['2024-03-17T00:00Z', '2025-03-17T00:00Z', '17 Mar 2024 - 17 Mar 2025'],
])('the range from %s to %s reads %s', (from, to, text) => {
  expect(dateRangeFormat(dateRangeFromDate(new Date(from), new Date(to)), utc)).toBe(text);
});

test('dates are written to a unit or by a mask, in the zone asked for', () => {
  const date = new Date('2025-03-07T09:05:30Z');
  expect(dateFormat(date, utc)).toBe('7 Mar 2025, 09:05');
  expect(dateFormat(date, { ...utc, unit: TimeUnit.Day })).toBe('7 Mar 2025');
  expect(dateFormatWithMask(date, { ...utc, mask: 'dddd, D MMM' })).toBe('Friday, 7 Mar');
  expect(dateFormatWithMask(date, { ...utc, mask: 'DD|MM,HH:mm' })).toBe('07|03,09:05');
});

test('alignment changes the date in place', () => {
  const date = new Date('2024-02-10T09:05:30Z');
  expect(dateAlignToEndOf(date, TimeUnit.Month, utc)).toBe(date);
  expect(date.toISOString()).toBe('2024-02-29T23:59:59.999Z');
  dateAlignToStartOf(date, TimeUnit.Day, utc);
  expect(date.toISOString()).toBe('2024-02-29T00:00:00.000Z');
  expect(dateIsSameDay(date, new Date('2024-02-29T23:59Z'), utc)).toBe(true);
  expect(dateIsSameDay(date, new Date('2024-03-01T00:00Z'), utc)).toBe(false);
});

test('a wall clock of UTC becomes the same wall clock here', () => {
  const date = new Date('2025-07-01T00:30:00.005Z');
  dateInternalReinterpret(date, { referenceTimeZone: TimeZone.Utc });
  expect(date).toEqual(new Date(2025, 6, 1, 0, 30, 0, 5));
});

test.each([
  [3 * DURATION_MINUTE + 4999, undefined, '03:04'],
  [DURATION_HOUR, undefined, '01:00:00'],
  [5 * DURATION_MINUTE, TimeUnit.Hour, '00:05:00'],
  [2 * DURATION_DAY + DURATION_MINUTE, undefined, '2d 00:01:00'],
  [-5, undefined, '00:00'],
])('%s ms with %s at least reads %s', (duration, unitMin, text) => {
  expect(durationFormat(duration, { unitMin })).toBe(text);
});

test.each([
  [durationFromLiteral(1, TimeUnit.Day) + 3 * DURATION_HOUR, '1 day 3 hours'],
  [DURATION_DAY + DURATION_MINUTE, '1 day'],
  [45 * DURATION_MINUTE, '45 minutes'],
  [0, '0 seconds'],
])('%s ms in words: %s', (duration, text) => {
  expect(durationFormatExplicit(duration, t)).toBe(text);
});

test('the second day of a range lies within the longest duration from the first', () => {
  const day = dateRangeFromDate(
    new Date('2025-03-10T00:00:00.000Z'),
    new Date('2025-03-10T23:59:59.999Z'),
  );
  const dateMax = new Date('2025-03-12T10:00:00.000Z');
  expect(dateRangeBounds(day, 7 * DURATION_DAY, { dateMax })).toEqual({
    dateMin: new Date('2025-03-04T00:00:00.000Z'),
    dateMax,
  });
  expect(dateRangeBounds(day, 2 * DURATION_DAY, { dateMax }).dateMax).toEqual(
    new Date('2025-03-11T23:59:59.999Z'),
  );
  expect(dateRangeBounds(undefined, DURATION_DAY, { dateMax })).toEqual({ dateMax });
});
