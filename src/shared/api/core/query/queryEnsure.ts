import { queryClient } from './queryClient';
import { queryConfigIsInfinite } from './queryConfigIs';
import type { QueryFetchable, QueryFetchOptions } from './queryFetchable';

/** The entry's data, however old; fetched only when there is none. */
export function queryEnsure<Data>(
  config: QueryFetchable<Data>,
  options?: QueryFetchOptions & { revalidateIfStale?: boolean },
): Promise<Data> {
  // biome-ignore lint/suspicious/noExplicitAny: the cache's own types can't tell that both kinds fit
  const merged: any = { ...config, ...options };
  return queryConfigIsInfinite(config)
    ? (queryClient.ensureInfiniteQueryData(merged) as Promise<Data>)
    : queryClient.ensureQueryData(merged);
}
