import type { InfiniteData } from '@tanstack/react-query';
import { type Page, rowKey } from './page';
import { pagesEntryRemove, pagesEntryReplace, pagesFlat } from './pagesEntry';
import type { QueryEntry } from './queryConfig';
import { queryUpdate } from './queryUpdate';

/** Reads the rows from a place on, whatever the list knows. */
type RowsRead = (context: { pageParam: number; signal: AbortSignal }) => Promise<Page>;

/** Reads a long list's row anew, where it stands among the others. */
export async function rowReread(
  { options, queryKey, state }: QueryEntry,
  record: string,
): Promise<void> {
  const paged: InfiniteData<Page, number> = state.data;
  const { rowsRead } = options as { rowsRead?: RowsRead };
  if (!rowsRead) return;
  const keyOf = (row: unknown) => rowKey(row, paged.pages[0]?.keys);
  const isIt = (row: unknown) => keyOf(row) === record;
  const rows = pagesFlat(paged);
  const at = rows.findIndex(isIt);
  if (at < 0) return;

  // It stands in the middle of what is read: others may have come or gone meanwhile.
  const before = (paged.pages[0]?.pagination.limit ?? 0) >> 1;
  const { signal } = new AbortController();
  const { data } = await rowsRead({ pageParam: Math.max(at - before, 0), signal });
  const keys = new Set(data.map(keyOf));
  const neighbours = [rows[at - 1], rows[at + 1]].filter((row) => row !== undefined);
  const isGone = !keys.has(record) && neighbours.every((row) => keys.has(keyOf(row)));
  queryUpdate<typeof paged>({ queryKey }, (now) =>
    isGone
      ? pagesEntryRemove(now, isIt)
      : pagesEntryReplace(now, isIt, (row) => data.find(isIt) ?? row),
  );
}
