/*
 * Checks times before the first bar, inside bars, in the gap after 120, and past the newest bar's
 * end.
 */
import type { Columns } from '../bars/Columns';
import { barIndexAt } from './dealsDraw';

test('a deal belongs to the bar that was open, if that is there', () => {
  const bars = { length: 3, time: Float64Array.of(100, 110, 130) } as Columns;
  const indexes = [99, 100, 109, 110, 125, 139, 140].map((at) => barIndexAt(bars, at, 10));
  expect(indexes).toEqual([-1, 0, 0, 1, 1, 2, -1]);
});
