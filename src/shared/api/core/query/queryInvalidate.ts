import { queryClient } from './queryClient';
import type { QueryKeyed } from './queryConfig';
import { type QueryKeyFunction, queryKeyMakePartial } from './queryKeyMake';

/** Marks the entry stale. Resolves after its refetch, if it is in use, whether that fails or not. */
export function queryInvalidate(config: QueryKeyed): Promise<void> {
  return queryClient.invalidateQueries({ queryKey: config.queryKey, exact: true });
}

/** The same for every entry of a configuration function, whatever its parameters. */
export function queryInvalidateAll(fn: QueryKeyFunction): Promise<void> {
  return queryClient.invalidateQueries({ queryKey: queryKeyMakePartial(fn) });
}
