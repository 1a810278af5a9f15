import type { Columns } from '../bars/Columns';

/** Length of the dash between a bar and its price. */
export const EXTREME_DASH = 12;

/** The bars with the highest and the lowest price in sight. */
export function extremesFind(
  { high, low }: Columns,
  from: number,
  to: number,
): { index: number; price: number }[] {
  let [top, bottom] = [from, from];
  for (let index = from; index < to; index++) {
    if (high[index]! > high[top]!) top = index;
    if (low[index]! < low[bottom]!) bottom = index;
  }
  return from < to
    ? [
        { index: top, price: high[top]! },
        { index: bottom, price: low[bottom]! },
      ]
    : [];
}
