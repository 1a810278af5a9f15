import { queryClient } from './queryClient';
import type { QueryKeyed } from './queryConfig';

type QueryUpdater<Data> = (data: Data) => Data;

/** Writes the entry. An updater runs only when there is data to update; a value creates the entry. */
export function queryUpdate<Data>(
  config: QueryKeyed<Data>,
  value: NoInfer<Data> | QueryUpdater<NoInfer<Data>>,
): void {
  const cache = queryClient.getQueryCache();
  const { dataType: _, ...options } = config;
  const defaulted = queryClient.defaultQueryOptions(options);
  const current = cache.get<Data>(defaulted.queryHash)?.state.data;

  if (typeof value === 'function' && current === undefined) return;
  const data = typeof value === 'function' ? (value as QueryUpdater<Data>)(current as Data) : value;
  if (data === undefined || (data === current && typeof value === 'function')) return;

  // Built from the configuration, so that a new entry has its lifetime and meta.
  const entry = cache.build(queryClient, defaulted);
  const wasInvalidated = entry.state.isInvalidated;
  entry.setData(data, { manual: true });
  // A change to what is outdated doesn't make the rest of it current.
  if (wasInvalidated && typeof value === 'function') entry.invalidate();
}
