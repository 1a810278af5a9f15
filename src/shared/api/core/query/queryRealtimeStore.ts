import type { QueryCacheNotifyEvent } from '@tanstack/react-query';
import { queryClient } from './queryClient';

/** The stop function of the live subscription that feeds an entry now, by key hash. */
export const queryRealtimeStore = new Map<string, () => void>();

/** By key hash, what was asked for though its line is heard: the exchange doesn't feed it. */
export const queryUnfedStore = new Set<string>();

export function queryRealtimeStop(hash: string): void {
  const stop = queryRealtimeStore.get(hash);
  queryRealtimeStore.delete(hash);
  stop?.();
}

/** Ends the subscription that fed the entry so far and remembers the new one. */
export function queryRealtimeReplace(hash: string, stop: () => void): void {
  queryRealtimeStop(hash);
  queryRealtimeStore.set(hash, stop);
}

/** Cache listener: an entry that left the cache for good needs no live feed. */
export function queryCacheNotifyOnRemove(event: QueryCacheNotifyEvent): void {
  if (event.type !== 'removed') return;
  const hash = event.query.queryHash;
  if (!queryClient.getQueryCache().get(hash)) queryRealtimeStop(hash);
}
