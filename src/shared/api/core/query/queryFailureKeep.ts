import type { QueryCache } from '@tanstack/react-query';
import type { QueryEntry } from './queryConfig';

/**
 * What failed to load and is tried again by itself stays in sight as failed until there is data: its
 * "Try again" would vanish from under the finger. Whoever comes to it anew sees it load.
 */
export function queryFailureKeep(cache: QueryCache): void {
  const failures = new WeakMap<QueryEntry, Error>();
  cache.subscribe((event) => {
    const { query, type } = event;
    if (type === 'observerRemoved' && query.getObserversCount() === 0) failures.delete(query);
    if (type !== 'updated') return;
    const { data, error, status } = query.state;
    if (event.action.type === 'fetch') {
      const failure = failures.get(query);
      if (failure) query.setState({ error: failure, status: 'error' });
    } else if (status === 'error' && data === undefined && query.getObserversCount() > 0) {
      failures.set(query, error);
    } else {
      failures.delete(query);
    }
  });
}
