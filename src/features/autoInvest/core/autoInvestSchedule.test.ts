/*
 * Every case passes its own `now`, so no result hangs on the real clock. The table puts new
 * schedules through getStartDate; the two tests after it turn a saved plan into a schedule with
 * scheduleOfPlan, then ask scheduleStartDate what an edit does to it.
 */
import type { AutoInvestInterval, DayOfWeek } from './autoInvestEnums';
import { getStartDate, scheduleOfPlan, scheduleStartDate } from './autoInvestSchedule';

const at = (text: string) => new Date(text);

// The 30th of December 2026 is a Wednesday.
test.each<[AutoInvestInterval, string, DayOfWeek, string, string]>([
  ['1d', '10:01', 1, '5', '2026-12-30T10:01'],
  ['1d', '10:00', 1, '5', '2026-12-31T10:00'],
  ['4h', '09:00', 1, '5', '2026-12-31T09:00'],
  ['1w', '11:00', 3, '5', '2026-12-30T11:00'],
  ['1w', '09:00', 3, '5', '2027-01-06T09:00'],
  ['1w', '09:00', 0, '5', '2027-01-03T09:00'],
  ['1mo', '11:00', 3, '28', '2027-01-28T11:00'],
])('%s at %s, weekday %i, day %s starts on %s', (interval, time, weekday, day, start) => {
  // The old date and the 42 seconds must leave no trace: the hour and minute alone are taken from
  // the chosen time.
  const chosen = at(`2020-05-05T${time}:42`);
  expect(getStartDate(interval, chosen, weekday, day, at('2026-12-30T10:00'))).toEqual(at(start));
});

test('an edit moves the next purchase only when it changes the schedule', () => {
  const next = at('2026-12-30T10:00:45');
  const saved = scheduleOfPlan('1h', { nextPurchaseAt: next.getTime() / 1000, startDate: 0 });
  const later = at('2026-12-30T10:05');

  expect(scheduleStartDate(saved, at('2026-12-30T10:00:20'), saved)).toEqual(next);
  // Unchanged but past: 4 minutes 15 seconds hold no full hour, so one period is added to
  // 10:00:45, seconds included.
  expect(scheduleStartDate(saved, later, saved)).toEqual(at('2026-12-30T11:00:45'));
  // Another interval drops the beat, and 10:00 has passed today, so it starts tomorrow.
  expect(scheduleStartDate({ ...saved, interval: '4h' }, later, saved)).toEqual(
    at('2026-12-31T10:00'),
  );
});

test('an edit shows and keeps a day that only some months have', () => {
  const next = at('2027-01-30T10:00');
  const saved = scheduleOfPlan('1mo', { nextPurchaseAt: next.getTime() / 1000, startDate: 0 });
  const now = at('2027-01-29T10:00');

  expect(saved.dayOfMonth).toBe(30);
  expect(scheduleStartDate(saved, now, saved)).toEqual(next);
  // February 2027 has 28 days, so the 30th becomes the 28th.
  expect(scheduleStartDate(saved, at('2027-01-30T10:01'), saved)).toEqual(at('2027-02-28T10:00'));
  expect(scheduleStartDate({ ...saved, dayOfMonth: 5 }, now, saved)).toEqual(
    at('2027-02-05T10:00'),
  );
});
