import type { QueryFilters } from '@tanstack/react-query';
import { noop } from '#/shared/other/core/noop';
import { queryClient } from './queryClient';
import type { QueryEntry, QueryKeyed } from './queryConfig';
import { type QueryKeyFunction, queryKeyMakePartial } from './queryKeyMake';

/** What loads for the first time and is to be read again afterwards. */
const readAgain = new WeakMap<QueryEntry, Promise<void>>();

/**
 * The library doesn't begin a first load anew. Its answer may be from before the change, and would
 * count as current.
 */
function readAgainAfterLoad(entry: QueryEntry): Promise<void> {
  const reading =
    readAgain.get(entry) ??
    Promise.resolve(entry.promise)
      .catch(noop)
      .then(() => {
        readAgain.delete(entry);
        if (entry.state.data === undefined) return undefined;
        return queryClient.invalidateQueries({ predicate: (each) => each === entry });
      });
  readAgain.set(entry, reading);
  return reading;
}

/** Marks entries stale. Resolves after the refetch of those in use, whether that fails or not. */
export async function queryInvalidateMatching(filters: QueryFilters): Promise<void> {
  const loading = queryClient
    .getQueryCache()
    .findAll({ ...filters, fetchStatus: 'fetching' })
    .filter(({ state }) => state.data === undefined);
  await Promise.all([queryClient.invalidateQueries(filters), ...loading.map(readAgainAfterLoad)]);
}

/** The same for one entry. */
export function queryInvalidate(config: QueryKeyed): Promise<void> {
  return queryInvalidateMatching({ queryKey: config.queryKey, exact: true });
}

/** The same for every entry of a configuration function, whatever its parameters. */
export function queryInvalidateAll(fn: QueryKeyFunction): Promise<void> {
  return queryInvalidateMatching({ queryKey: queryKeyMakePartial(fn) });
}
