import { notifyManager } from '@tanstack/react-query';
import { apiSettingsQuery } from '../session/apiSettingsQuery';
import { queryClient } from './queryClient';
import type { QueryEntry } from './queryConfig';
import { queryKeyHash, queryKeyMake } from './queryKeyMake';
import { queryMetaIsSessionStable } from './queryMeta';
import { queryRealtimeStop, queryRealtimeStore } from './queryRealtimeStore';

/** Forgets the former session's data; what screens show is fetched again on the next frame. */
export function queryCacheClear(): void {
  const settingsHash = queryKeyHash(queryKeyMake(apiSettingsQuery));
  const isCleared = (entry: QueryEntry) => entry.queryHash !== settingsHash;

  for (const hash of [...queryRealtimeStore.keys()]) queryRealtimeStop(hash);

  notifyManager.batch(() => {
    for (const entry of queryClient.getQueryCache().findAll({ predicate: isCleared })) {
      if (queryMetaIsSessionStable(entry.meta)) entry.invalidate();
      else entry.reset();
    }
  });

  requestAnimationFrame(() => {
    void queryClient.refetchQueries({ type: 'active', predicate: isCleared });
  });
}

/** Marks everything stale, for instance after a change of language; running fetches go on. */
export function queryCacheInvalidate(): Promise<void> {
  return queryClient.invalidateQueries({}, { cancelRefetch: false });
}
