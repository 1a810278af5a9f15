import type {
  QueryDefaults,
  QueryDuration,
  QueryEntry,
  QueryKeyed,
  QueryMeta,
} from './queryConfig';
import { queryInvalidate } from './queryInvalidate';
import { queryMetaIsPersisted } from './queryMeta';

export const QUERY_MINUTE = 60_000;
export const QUERY_WEEK = 7 * 24 * 60 * QUERY_MINUTE;

const FOLLOWED_PAUSE = 15_000;

/**
 * For what others can change without any event: while it is in view, it is read again and again. After a
 * first read that failed, that is the user's choice: "Try again" would vanish from under the finger.
 */
export const QUERY_FOLLOWED = {
  refetchInterval: ({ state: { data, status } }: QueryEntry) =>
    (status !== 'error' || data !== undefined) && FOLLOWED_PAUSE,
};

/** Data older than this was restored from the cache file. */
export const launchTime = Date.now();

type RefetchInterval =
  number | false | undefined | ((query: QueryEntry) => number | false | undefined);

function resolve<Value>(value: Value | ((query: QueryEntry) => Value), query: QueryEntry): Value {
  return typeof value === 'function' ? (value as (query: QueryEntry) => Value)(query) : value;
}

function shorter(staleTime: number, interval: number | false | undefined): number {
  return typeof interval === 'number' ? Math.min(staleTime, interval) : staleTime;
}

/** Data that is fetched again periodically is no longer fresh than until the next time. */
function staleTimeCap(staleTime: QueryDuration, interval: RefetchInterval): QueryDuration {
  if (typeof staleTime === 'function' || typeof interval === 'function') {
    return (query) => shorter(resolve(staleTime, query), resolve(interval, query));
  }
  return shorter(staleTime, interval);
}

/** Restored data shows at once and is fetched again at once. */
export function staleTimeRestored(
  staleTime: QueryDuration,
  meta: QueryMeta | undefined,
): QueryDuration {
  if (!queryMetaIsPersisted(meta)) return staleTime;
  return (query) => (query.state.dataUpdatedAt < launchTime ? 0 : resolve(staleTime, query));
}

export function queryDefaults(
  config: QueryKeyed &
    Partial<QueryDefaults> & { meta?: QueryMeta; refetchInterval?: RefetchInterval },
  gcTime: number,
): QueryDefaults {
  const staleTime = staleTimeCap(config.staleTime ?? 5 * QUERY_MINUTE, config.refetchInterval);
  return {
    gcTime: config.gcTime ?? gcTime,
    staleTime: staleTimeRestored(staleTime, config.meta),
    onRefresh: config.onRefresh ?? (() => queryInvalidate(config)),
  };
}
