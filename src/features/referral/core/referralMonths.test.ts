/*
 * Checks how presses build a run of months and how a run turns into dates and back.
 */
import {
  type MonthRun,
  monthRunFromPeriod,
  monthRunIntoPeriod,
  monthRunPress,
  referralMonths,
} from './referralMonths';

// In the second row, 2 and 5 give 2 to 5, another 5 shortens it to 4, and 1 extends it to 1 to 4.
test.each([
  [[2, 5], { min: 2, max: 5 }],
  [[2, 5, 5, 1], { min: 1, max: 4 }],
  [[2, 5, 2], { min: 3, max: 5 }],
  [[2, 5, 3], undefined],
  [[2, 2], undefined],
])('pressing the months %j selects %j', (presses, run) => {
  expect(presses.reduce<MonthRun | undefined>(monthRunPress, undefined)).toEqual(run);
});

// Position 12 is January 2024, so 13 ends on 29 February, and 14 is cut to today, 1 March.
test.each([
  [{ min: 12, max: 13 }, new Date(2024, 1, 29, 23, 59, 59)],
  [{ min: 12, max: 14 }, new Date(2024, 2, 1, 23, 59, 59)],
])('the months %j end on their last day or today, and open as they were', (run, to) => {
  const now = new Date(2024, 2, 1, 0, 30);
  const period = monthRunIntoPeriod(run, now);
  expect(period).toEqual({ from: new Date(2024, 0, 1), to });
  expect(monthRunFromPeriod(referralMonths(now), period)).toEqual(run);
});
