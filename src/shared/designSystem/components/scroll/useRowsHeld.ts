import type { FlashListProps, FlashListRef } from '@shopify/flash-list';
import { type RefObject, useRef } from 'react';
import { scrollOffsetMove } from '#/platform/scrollOffset';

/** So many rows below those in sight count, too: a tall one may be alone there. */
const BELOW = 10;

/** The distance by which most rows have moved; 0 when each went its own way, as in another order. */
function moveOfMost(moves: number[], rowCount: number): number {
  const middle = moves.sort((a, b) => a - b)[moves.length >> 1] ?? 0;
  return moves.filter((move) => move === middle).length * 2 > rowCount ? middle : 0;
}

/**
 * Keeps the rows in sight where they are while others come and go above them: a finger may be on its way
 * there. At its top, a list shows what is new. Gives what has to run whenever the rows have been laid out.
 */
export function useRowsHeld<Item>(
  list: RefObject<FlashListRef<Item> | null>,
  { data, keyExtractor }: Pick<FlashListProps<Item>, 'data' | 'keyExtractor'>,
): () => void {
  const laidOut = useRef({ data, places: [] as [key: string, place: number][] });
  return () => {
    const view = list.current;
    if (!view || !data?.length || !keyExtractor) return;
    const offset = view.getAbsoluteLastScrollOffset();
    const placeOf = (index: number) => Math.round(view.getLayout(index)?.y ?? 0);

    if (data !== laidOut.current.data && offset > 0) {
      const indices = new Map(data.map((item, index) => [keyExtractor(item, index), index]));
      const top = offset - view.getFirstItemOffset();
      const rows = laidOut.current.places.filter(([, place]) => place >= top);
      const moves = rows.flatMap(([key, place]) => {
        const index = indices.get(key);
        return index === undefined ? [] : placeOf(index) - place;
      });
      scrollOffsetMove(view.getScrollableNode(), moveOfMost(moves, rows.length));
    }

    const { endIndex, startIndex } = view.computeVisibleIndices();
    const near = data.slice(startIndex, endIndex + BELOW);
    laidOut.current = {
      data,
      places: near.map((item, at) => [
        keyExtractor(item, startIndex + at),
        placeOf(startIndex + at),
      ]),
    };
  };
}
