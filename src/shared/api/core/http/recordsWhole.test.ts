/*
 * Checks that `pageWhole` drops unfit rows without shifting the offset of the next page.
 */
import { getNextPageParam } from '../query/page';
import { pageWhole } from './recordsWhole';

test('a record without what the app needs goes alone, and the pages after its own are still read', () => {
  const rows = [{ id: 1, name: 'a' }, { id: 2 }, null, { id: 4, name: null }, { id: 5, name: '' }];
  const page = {
    data: rows as { id: number; name: string }[],
    pagination: { offset: 0, limit: 5 },
  };
  const whole = pageWhole(page, ['id', 'name']);
  // Only null and undefined count as lacking, so the empty name stays.
  expect(whole.data.map(({ id }) => id)).toEqual([1, 5]);
  expect(getNextPageParam(whole)).toBe(5);
});
