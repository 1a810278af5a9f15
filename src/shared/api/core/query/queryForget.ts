import type { QueryKey } from '@tanstack/react-query';
import { queryClient } from './queryClient';

/** Nobody knows any more what the entry held. Whoever shows it waits for a new answer. */
export function queryForget(queryKey: QueryKey): void {
  const cache = queryClient.getQueryCache();
  for (const entry of cache.findAll({ queryKey, exact: true })) {
    if (entry.getObserversCount() === 0) cache.remove(entry);
  }
  void queryClient.resetQueries({ queryKey, exact: true });
}
