import type { InfiniteData } from '@tanstack/react-query';
import { noop } from '#/shared/other/core/noop';
import { type Page, rowKey } from './page';
import { pagesEntryRemove, pagesEntryReplace, pagesFlat } from './pagesEntry';
import { queryClient } from './queryClient';
import type { QueryEntry } from './queryConfig';
import { queryInvalidateAll } from './queryInvalidate';
import { type QueryKeyFunction, queryKeyMakePartial } from './queryKeyMake';
import { queryUpdate } from './queryUpdate';

/** Reads the rows from a place on, whatever the list knows. */
type RowsRead = (context: { pageParam: number; signal: AbortSignal }) => Promise<Page>;

async function rowReread({ options, queryKey, state }: QueryEntry, record: string): Promise<void> {
  const paged: InfiniteData<Page, number> | undefined = state.data;
  const { rowsRead } = options as { rowsRead?: RowsRead };
  if (!rowsRead || !paged || paged.pages.length < 2) return;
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

async function rowsReread(list: QueryKeyFunction, record: unknown): Promise<void> {
  const entries = queryClient.getQueryCache().findAll({ queryKey: queryKeyMakePartial(list) });
  await Promise.all(entries.map((entry) => rowReread(entry, String(record)).catch(noop)));
}

/**
 * The same as `queryInvalidateAll` for a record that has changed. Read anew, a long list shows nothing until
 * its last page has come: so the record's row is read by itself before.
 */
export async function queryInvalidateRecord(
  list: QueryKeyFunction,
  record: unknown,
): Promise<void> {
  if (record !== undefined) await rowsReread(list, record);
  await queryInvalidateAll(list);
}
