/*
 * Renders the hook over a fake list whose layout is worked out from plain row heights, and
 * measures how far it scrolls once the rows change. The first run notes where the rows lie; the
 * second compares those places with the new ones. A div's scrollTop is both the starting offset
 * and the result.
 */
import type { FlashListRef } from '@shopify/flash-list';
import { renderHook } from '@testing-library/react';
import { useRowsHeld } from './useRowsHeld';

type Row = [key: string, height: number];

const BEFORE: Row[] = ['a', 'b', 'c', 'd', 'e', 'f'].map((key) => [key, 50]);

/** How far a list moves that is scrolled down so far, with two rows in sight, once its rows are others. */
function moveOf(now: Row[], offset: number): number {
  const scrollView = document.createElement('div');
  scrollView.scrollTop = offset;
  // The fake's getLayout reads this variable when called, so a new value changes the layout of the
  // same list object.
  let data = BEFORE;
  const list = {
    computeVisibleIndices: () => ({
      startIndex: Math.floor(offset / 50),
      endIndex: offset / 50 + 2,
    }),
    getFirstItemOffset: () => 0,
    getLayout: (index: number) => ({
      y: data.slice(0, index).reduce((sum, [, height]) => sum + height, 0),
    }),
    getScrollableNode: () => scrollView,
  } as unknown as FlashListRef<Row>;
  const keyExtractor = ([key]: Row) => key;
  const { result, rerender } = renderHook(() =>
    useRowsHeld({ current: list }, { data, keyExtractor }),
  );
  // Has no places to compare with yet, so it moves nothing and only notes them: at offset 120
  // these are c to f, at 100, 150, 200 and 250.
  result.current();
  data = now;
  rerender();
  result.current();
  return scrollView.scrollTop - offset;
}

test.each<[string, move: number, offset: number, now: Row[]]>([
  ['others come above them', 80, 120, [['new', 80], ...BEFORE]],
  ['others go above them', -50, 120, BEFORE.slice(1)],
  ['one above them is taller than it seemed', 30, 120, [['a', 80], ...BEFORE.slice(1)]],
])('rows in sight stay where they are when %s', (_, move, offset, now) => {
  expect(moveOf(now, offset)).toBe(move);
});

// In reversed order, c to f move by 50, -50, -150 and -250. No distance is shared by more than
// half of them, so the list stays.
test.each<[string, offset: number, now: Row[]]>([
  ['shows what is new at its top', 0, [['new', 80], ...BEFORE]],
  [
    'stays while the row across its upper edge grows',
    120,
    [...BEFORE.slice(0, 2), ['c', 90], ...BEFORE.slice(3)],
  ],
  ['closes up when a row in sight goes', 120, [...BEFORE.slice(0, 3), ...BEFORE.slice(4)]],
  ['stays when its order is another one', 120, BEFORE.toReversed()],
])('a list %s', (_, offset, now) => {
  expect(moveOf(now, offset)).toBe(0);
});
