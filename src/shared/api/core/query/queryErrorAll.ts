import { queryClient } from './queryClient';
import type { QueryEntry } from './queryConfig';
import { type QueryKeyFunction, queryKeyMakePartial } from './queryKeyMake';

export function queryEntryFail(entry: QueryEntry, error: Error): void {
  entry.setState({
    status: 'error',
    error,
    errorUpdateCount: entry.state.errorUpdateCount + 1,
    errorUpdatedAt: Date.now(),
    fetchStatus: 'idle',
    isInvalidated: true,
  });
}

/** Makes the screens of every entry of the function show a failure that they didn't cause. */
export function queryErrorAll(fn: QueryKeyFunction, error: Error): void {
  const entries = queryClient.getQueryCache().findAll({ queryKey: queryKeyMakePartial(fn) });
  for (const entry of entries) queryEntryFail(entry, error);
}
