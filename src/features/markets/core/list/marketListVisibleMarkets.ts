const NONE: string[] = [];

/** Rows beyond either edge of the view whose figures are kept fresh, for the next bit of scrolling. */
export const MARKET_LIST_VISIBLE_MARGIN = 5;

/** The last answer for each list of indices: equal names keep one identity, and one query. */
const answers = new WeakMap<number[], string[]>();

function isSame(first: string[], second: string[]): boolean {
  return first.length === second.length && first.every((name, index) => name === second[index]);
}

/** The names of the markets on the screen and a few around them, sorted as text. */
export function marketListVisibleMarkets(
  rows: { market: string }[] | undefined,
  indices: number[],
): string[] {
  if (!rows || rows.length === 0 || indices.length === 0) return NONE;
  // A list that has become shorter reports its rows a moment later: until then its end is in view.
  const start = Math.min(Math.min(...indices), rows.length - 1);
  const first = Math.max(0, start - MARKET_LIST_VISIBLE_MARGIN);
  const last = Math.min(rows.length - 1, Math.max(...indices) + MARKET_LIST_VISIBLE_MARGIN);
  const names = rows
    .slice(first, last + 1)
    .map(({ market }) => market)
    .sort();
  const previous = answers.get(indices);
  if (previous && isSame(previous, names)) return previous;
  answers.set(indices, names);
  return names;
}
