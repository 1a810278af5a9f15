import type { FlashListProps, FlashListRef } from '@shopify/flash-list';
import { type RefObject, useRef } from 'react';
import { scrollOffsetGet, scrollOffsetMove } from '#/platform/scrollOffset';

/** So many rows below those in sight count, too: a tall one may be alone there. */
const BELOW = 10;
/** So many rows away from its former place a row is looked for. */
const NEAR = 200;

/** The distance by which most rows have moved; 0 when each went its own way, as in another order. */
function moveOfMost(moves: number[], rowCount: number): number {
  // What is above the first row in sight is as it was: the others make room for each other, or close up.
  if (moves[0] === 0) return 0;
  const middle = moves.sort((a, b) => a - b)[moves.length >> 1] ?? 0;
  return moves.filter((move) => move === middle).length * 2 > rowCount ? middle : 0;
}

/**
 * Keeps the rows in sight where they are while others come and go above them, or turn out to have another
 * height: a finger may be on its way there. At its top, a list shows what is new. Gives what has to run
 * whenever the rows have been laid out.
 */
export function useRowsHeld<Item>(
  list: RefObject<FlashListRef<Item> | null>,
  { data, keyExtractor }: Pick<FlashListProps<Item>, 'data' | 'keyExtractor'>,
): () => void {
  const laidOut = useRef({ data, start: 0, places: [] as number[] });
  return () => {
    const view = list.current;
    if (!view || !data?.length || !keyExtractor) return;
    const scrollView = view.getScrollableNode();
    const offset = scrollOffsetGet(scrollView);
    const placeOf = (index: number) => Math.round(view.getLayout(index)?.y ?? 0);

    const { places, start, data: before } = laidOut.current;
    if (before && offset > 0) {
      const from = Math.max(start - NEAR, 0);
      const around = data === before ? [] : data.slice(from, start + NEAR);
      const keys = new Map(around.map((row, at) => [keyExtractor(row, from + at), from + at]));
      const top = offset - view.getFirstItemOffset();
      // The first row in sight may lie across the list's upper edge.
      const first = Math.max(places.findIndex((place) => place > top) - 1, 0);
      const rows = places.slice(first);
      const moves = rows.flatMap((place, at) => {
        const last = start + first + at;
        const index = data === before ? last : keys.get(keyExtractor(before[last]!, last));
        return index === undefined ? [] : placeOf(index) - place;
      });
      scrollOffsetMove(scrollView, moveOfMost(moves, rows.length));
    }

    const { endIndex, startIndex } = view.computeVisibleIndices();
    // A header may fill the view. Then there is no row to hold.
    const near = endIndex < startIndex ? [] : data.slice(startIndex, endIndex + BELOW);
    laidOut.current = {
      data,
      start: startIndex,
      places: near.map((_, at) => placeOf(startIndex + at)),
    };
  };
}
