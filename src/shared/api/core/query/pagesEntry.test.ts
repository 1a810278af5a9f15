/*
 * Checks the paging arithmetic, and that edits of loaded pages keep it right. `pageMake` numbers
 * rows by their offset, so a value is also its place in the service's list, and `full` holds rows
 * 0 to 5 in two full pages of 3.
 */
import { getNextPageParam, getPreviousPageParam, type Page, pageIsFinal } from './page';
import { pagesEntryAdd, pagesEntryRemove, pagesEntryReplace, pagesFlat } from './pagesEntry';

function pageMake(offset: number, count: number, limit = 3): Page<number> {
  return {
    data: Array.from({ length: count }, (_, index) => offset + index),
    pagination: { offset, limit },
  };
}

const full = { pages: [pageMake(0, 3), pageMake(3, 3)], pageParams: [0, 3] };

test('a page tells where its neighbours begin', () => {
  expect(getNextPageParam(pageMake(40, 20, 20))).toBe(60);
  expect(getNextPageParam(pageMake(40, 19, 20))).toBeUndefined();
  expect(getPreviousPageParam(pageMake(10, 20, 20))).toBe(0);
  expect(getPreviousPageParam(pageMake(0, 20, 20))).toBeUndefined();
});

test.each([1, 4])('after removing row %i, the next page goes on with the next row', (row) => {
  const removed = pagesEntryRemove(full, (candidate) => candidate === row);
  const last = removed.pages.at(-1)!;

  expect(pagesFlat(removed)).toEqual([0, 1, 2, 3, 4, 5].filter((other) => other !== row));
  // A removal takes `addedCount` to -1, so without row 4 the page still counts 2 + 1 = 3, its
  // limit, and a next page is offered.
  expect(pageIsFinal(last)).toBe(false);
  // The service counts one row less: what was row 6 is now row 5.
  expect(getNextPageParam(last)).toBe(5);
});

test('after adding a row, the next page does not repeat one', () => {
  const added = pagesEntryAdd(full, -1);
  expect(pagesFlat(added)).toEqual([-1, 0, 1, 2, 3, 4, 5]);
  expect(getNextPageParam(added.pages.at(-1)!)).toBe(7);

  const last = { pages: [pageMake(0, 2)], pageParams: [0] };
  // Three rows now fill the limit of 3, but less the one added they count 2, so the page stays the
  // last.
  expect(pageIsFinal(pagesEntryAdd(last, -1).pages[0]!)).toBe(true);
});

test('an edit copies only what changes, and nothing when no row matches', () => {
  const replaced = pagesEntryReplace(
    full,
    (row) => row === 4,
    (row) => row * 10,
  );
  expect(pagesFlat(replaced)).toEqual([0, 1, 2, 3, 40, 5]);
  // A page without a match keeps its identity.
  expect(replaced.pages[0]).toBe(full.pages[0]);
  expect(pagesFlat(full)).toEqual([0, 1, 2, 3, 4, 5]);

  expect(pagesEntryReplace(full, (row) => row === 9, 0)).toBe(full);
  expect(pagesEntryRemove(full, (row) => row === 9)).toBe(full);
  const empty = { pages: [] as Page<number>[], pageParams: [] };
  expect(pagesEntryAdd(empty, 1)).toBe(empty);
});
