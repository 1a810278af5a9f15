import { noop } from '#/shared/other/core/noop';
import { queryClient } from './queryClient';
import type { QueryEntry } from './queryConfig';
import { queryInvalidateAll } from './queryInvalidate';
import { type QueryKeyFunction, queryKeyMakePartial } from './queryKeyMake';

async function rowsReread(list: QueryKeyFunction, record: unknown): Promise<void> {
  const entries = queryClient.getQueryCache().findAll({
    queryKey: queryKeyMakePartial(list),
    predicate: ({ state }: QueryEntry) => state.data?.pages?.length > 1,
  });
  if (entries.length === 0) return;
  // It follows the first screen, and nobody has scrolled that far by then.
  const { rowReread } = await import('./rowReread');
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
  if (record !== undefined) await rowsReread(list, record).catch(noop);
  await queryInvalidateAll(list);
}
