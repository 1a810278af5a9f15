/*
 * Checks that `queryDataShare` gives back the held object itself when nothing has changed, and
 * otherwise a new one that reuses the unchanged parts.
 */
import { queryDataShare } from './queryDataShare';

test('what is unknown twice is no change; what has changed takes the rest over', () => {
  const held = { fee: Number.NaN, rows: [{ id: 1 }, { id: 2 }], at: new Date(1) };
  expect(queryDataShare(held, { ...held, rows: [{ id: 1 }, { id: 2 }] })).toBe(held);

  const next = queryDataShare(held, { rows: [{ id: 1 }, { id: 3 }], fee: 1 }) as typeof held;
  expect(next).toEqual({ rows: [{ id: 1 }, { id: 3 }], fee: 1 });
  // Row 0 is equal and stays the same object, though the second id went from 2 to 3 and `rows` is
  // therefore a new array.
  expect(next.rows[0]).toBe(held.rows[0]);
  expect(queryDataShare([1, 2], [1])).toEqual([1]);
});
