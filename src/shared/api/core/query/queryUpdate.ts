import { noop } from '#/shared/other/core/noop';
import { queryClient } from './queryClient';
import type { QueryEntry, QueryKeyed } from './queryConfig';
import { queryInvalidate } from './queryInvalidate';
import { queryRealtimeStore } from './queryRealtimeStore';
import { queryWrittenNote } from './queryWritten';

type QueryUpdater<Data> = (data: Data) => Data;

/** Whether an answer is on its way that may be older than what is written now. */
function isOvertaken(entry: QueryEntry | undefined): entry is QueryEntry {
  // A live feed puts its first answer together by itself, and these are its own writes.
  return !!entry && entry.state.fetchStatus !== 'idle' && !queryRealtimeStore.has(entry.queryHash);
}

/**
 * Writes the entry: the only way to do so. An updater runs only when there is data to update; a value
 * creates the entry. A read that began before doesn't count any more.
 */
export function queryUpdate<Data>(
  config: QueryKeyed<Data>,
  value: NoInfer<Data> | QueryUpdater<NoInfer<Data>>,
): void {
  const cache = queryClient.getQueryCache();
  const { dataType: _, ...options } = config;
  const defaulted = queryClient.defaultQueryOptions(options);
  const known = cache.get<Data>(defaulted.queryHash);
  const current = known?.state.data;

  if (typeof value === 'function' && current === undefined) {
    if (isOvertaken(known)) void queryInvalidate(config);
    return;
  }
  const data = typeof value === 'function' ? (value as QueryUpdater<Data>)(current as Data) : value;
  if (data === undefined || (data === current && typeof value === 'function')) return;

  // Built from the configuration, so that a new entry has its lifetime and meta.
  const entry = cache.build(queryClient, defaulted);
  const wasInvalidated = entry.state.isInvalidated;
  entry.setData(data, { manual: true });
  queryWrittenNote(entry, current);

  if (typeof value !== 'function') {
    // Whoever waits for the answer gets what was written.
    if (isOvertaken(entry)) void entry.cancel({ revert: true });
    return;
  }
  // A change to what is outdated doesn't make the rest of it current.
  if (wasInvalidated) entry.invalidate();
  if (isOvertaken(entry)) {
    const meta = entry.state.fetchMeta ?? undefined;
    entry.fetch(undefined, { cancelRefetch: true, meta }).catch(noop);
  }
}
