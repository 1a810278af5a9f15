import { useEffect, useId, useLayoutEffect, useState } from 'react';
import {
  fingerRestAwait,
  type RowSize,
  rowMark,
  rowPressedSize,
  rowsArePressed,
} from '#/platform/rowPress';

type KeyOf<Item> = (item: Item, index: number) => string;

type Places<Item> = {
  /** What was taken out is still among them. */
  rows: readonly Item[];
  /** What was taken out, and the room that it leaves free. */
  free: ReadonlyMap<Item, RowSize>;
};

const NONE_FREE: ReadonlyMap<never, RowSize> = new Map<never, RowSize>();

class RowPlaces<Item> {
  private drawn: Places<Item> = { rows: [], free: NONE_FREE };

  constructor(private readonly list: string) {}

  nameOf(key: string): string {
    return `${this.list}/${key}`;
  }

  /** They also change when the finger has rested once more. */
  find(items: readonly Item[], keyOf: KeyOf<Item>, _rests: number): Places<Item> {
    const { free: freeBefore, rows: before } = this.drawn;
    const closed = { rows: items, free: NONE_FREE };
    if (freeBefore.size === 0 && !rowsArePressed()) return closed;

    const rows = [...items];
    const keys = rows.map(keyOf);
    const keysLeft = new Set(keys);
    const free = new Map<Item, RowSize>();
    for (const [index, row] of before.entries()) {
      const key = keyOf(row, index);
      if (keysLeft.has(key)) continue;
      const size = freeBefore.get(row) ?? rowPressedSize(this.nameOf(key));
      // Rows that weren't pressed have made room for another list.
      if (!size) return closed;
      const place = index > 0 ? keys.indexOf(keyOf(before[index - 1]!, index - 1)) + 1 : 0;
      rows.splice(place, 0, row);
      keys.splice(place, 0, key);
      free.set(row, size);
    }
    return free.size > 0 ? { rows, free } : closed;
  }

  drawnNote(places: Places<Item>): void {
    this.drawn = places;
  }

  close(): void {
    const { free, rows } = this.drawn;
    this.drawn = { rows: rows.filter((row) => !free.has(row)), free: NONE_FREE };
  }
}

/**
 * A list's rows, where they stand. What a press in it has taken out leaves its place free until the finger
 * has rested: the next press is meant for the row that lay there before.
 */
export function useRowPlaces<Item>(items: readonly Item[], keyOf: KeyOf<Item>) {
  const id = useId();
  const [places] = useState(() => new RowPlaces<Item>(id));
  const [rests, setRests] = useState(0);
  const found = places.find(items, keyOf, rests);
  useLayoutEffect(() => places.drawnNote(found), [places, found]);

  const { size } = found.free;
  useEffect(() => {
    if (size === 0) return;
    return fingerRestAwait(() => {
      places.close();
      setRests(rests + 1);
    });
  }, [places, rests, size]);
  return { ...found, markOf: (key: string) => rowMark(places.nameOf(key)) };
}
