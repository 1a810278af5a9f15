/** @jest-environment node */
import { Clock, DAY, HOUR } from './clock';
import { Scheduler } from './scheduler';

/**
 * Noon, so that the first midnight, where a daily task begins, is 12 hours away and not a full
 * day.
 */
const START = Date.UTC(2030, 0, 1, 12);

let clock: Clock;
let scheduler: Scheduler;
let seen: [name: string, hours: number][];

/**
 * Notes the clock's time while the task runs, in hours since `START`, which shows whether the task
 * saw its own due time or the one jumped to.
 */
const note = (name: string) => () => void seen.push([name, (clock.now() - START) / HOUR]);

beforeEach(() => {
  jest.useFakeTimers({ now: START });
  clock = new Clock();
  scheduler = new Scheduler(clock);
  seen = [];
});
afterEach(() => jest.useRealTimers());

test('after a jump everything runs once, in the order of its times, and sees its own', () => {
  scheduler.every(DAY, note('daily'));
  scheduler.after(36 * HOUR, note('same moment, given earlier'));
  scheduler.after(HOUR, () => scheduler.after(20 * HOUR, note('planned by a task')));
  // The second pair of parentheses calls the returned cancel at once.
  scheduler.after(2 * HOUR, note('cancelled'))();
  scheduler.after(49 * HOUR, note('not yet'));

  // Going back to 0 and forward again must not run anything twice. At 36 hours the daily task
  // comes second, because it was planned only when its run at 12 hours began.
  for (const offset of [2 * DAY, 0, 2 * DAY]) {
    clock.offsetSet(offset);
    scheduler.run();
  }
  expect(seen).toEqual([
    ['daily', 12],
    ['planned by a task', 21],
    ['same moment, given earlier', 36],
    ['daily', 36],
  ]);
  expect(clock.now()).toBe(START + 2 * DAY);
});

test('a repeated task outlives its own failure, and can end itself', () => {
  const complaint = jest.spyOn(console, 'error').mockImplementation(() => {});
  const cancel = scheduler.every(HOUR, () => {
    note('hourly')();
    if (seen.length === 1) throw new Error('Trouble');
    // The run at 4 hours is already planned by now, so this has to cancel that one.
    if (seen.length === 3) cancel();
  });
  clock.advance(365 * DAY);
  scheduler.run();
  expect(seen.map(([, hours]) => hours)).toEqual([1, 2, 3]);
  expect(complaint).toHaveBeenCalledTimes(1);
  complaint.mockRestore();
});
