/*
 * Checks the range after a press twice over: in UTC, where instants can be written out, and in the
 * phone's own zone. The expected ranges run from the first millisecond of a day to the last one of
 * a day, unless a bound cuts them short.
 */
import type { DateRange } from '#/shared/time/dateRange';
import { TimeZone } from '#/shared/time/TimeZone';
import { dateRangeAfterPress } from './dateRangeAfterPress';

const timeZone = TimeZone.Utc;
/**
 * The number goes into the text unpadded, so only days with two digits make a valid date.
 */
const day = (date: number, time = '00:00:00.000') => new Date(`2024-03-${date}T${time}Z`);
const days = (from: number, to: number): DateRange => ({
  from: day(from),
  to: day(to, '23:59:59.999'),
});

test.each([
  ['the first press chooses a day', undefined, 15, days(15, 15)],
  ['a later day extends it', days(15, 15), 18, days(15, 18)],
  ['an earlier day extends it too', days(15, 15), 12, days(12, 15)],
  ['the same day clears it', days(15, 15), 15, undefined],
  ['any day clears a longer range', days(12, 15), 20, undefined],
])('%s', (_name, range, pressed, result) => {
  expect(dateRangeAfterPress(range, `2024-03-${pressed}`, { timeZone })).toEqual(result);
});

test('the range keeps within the bounds, and days outside them change nothing', () => {
  const bounds = { timeZone, dateMin: day(10, '09:30:00.000'), dateMax: day(20, '18:00:00.000') };
  const first = dateRangeAfterPress(undefined, '2024-03-10', bounds);
  // The 10th can be pressed although its midnight lies before dateMin: a day counts as outside
  // only when all of it is, and the start then moves to 09:30.
  expect(first).toEqual({ from: bounds.dateMin, to: day(10, '23:59:59.999') });
  // The very same object has to come back, since DateRangeList compares by identity to decide
  // whether to report a change.
  expect(dateRangeAfterPress(first, '2024-03-21', bounds)).toBe(first);
  expect(dateRangeAfterPress(first, '2024-03-20', bounds)).toEqual({
    from: bounds.dateMin,
    to: bounds.dateMax,
  });
});

test('without a zone a day is one of the phone', () => {
  const range = dateRangeAfterPress(undefined, '2024-03-15');
  expect(range?.from).toEqual(new Date(2024, 2, 15));
  expect(range?.to).toEqual(new Date(2024, 2, 15, 23, 59, 59, 999));
});
