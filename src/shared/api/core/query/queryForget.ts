/*
 * Handles an entry whose data has become doubtful, in one of three ways. Without observers it is
 * dropped, so the next visitor loads it afresh. If it is watched and its data is worth keeping, it
 * is marked as failed with the data still in place, and then read again. Otherwise it goes back to
 * its initial state and its active observers fetch anew.
 */
import { SocketSilentError } from '../socket/SocketLine';
import { queryClient } from './queryClient';
import type { QueryKeyed } from './queryConfig';
import { queryEntryFail } from './queryErrorAll';
import { queryInvalidateLive } from './queryInvalidate';
import { queryKeyHash } from './queryKeyMake';

/** Nobody knows whether the entry's data is still right: it's read anew, and shown until then if it `isKept`. */
export function queryForget<Data>(
  config: QueryKeyed<Data>,
  isKept: (data: Data) => boolean = () => false,
): void {
  const { queryKey } = config;
  const cache = queryClient.getQueryCache();
  const entry = cache.get<Data>(queryKeyHash(queryKey));
  if (!entry) return;
  const { data } = entry.state;
  if (entry.getObserversCount() === 0) {
    cache.remove(entry);
  } else if (data !== undefined && isKept(data)) {
    // Cancelled before the entry is marked, so that a fetch already under way can't replace the
    // failure with an older answer.
    void entry.cancel({ silent: true });
    queryEntryFail(entry, new SocketSilentError());
    void queryInvalidateLive(config);
  } else {
    void queryClient.resetQueries({ queryKey, exact: true });
  }
}
