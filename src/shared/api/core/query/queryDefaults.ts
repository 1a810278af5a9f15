import { generalStore } from '#/shared/other/store/generalStore';
import type {
  QueryDefaults,
  QueryDuration,
  QueryEnabled,
  QueryEntry,
  QueryKeyed,
  QueryMeta,
} from './queryConfig';
import { queryInvalidate } from './queryInvalidate';
import { queryMetaIsPersisted } from './queryMeta';

export const QUERY_MINUTE = 60_000;
export const QUERY_WEEK = 7 * 24 * 60 * QUERY_MINUTE;

/** What can change without any event is read again so often, while it is in view. */
export const QUERY_FOLLOWED = 15_000;

/** Data older than this was restored from the cache file. */
export const launchTime = Date.now();

export type RefetchInterval =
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

/**
 * What belongs to the user is followed: another phone, the other side or time may change it. Where a
 * socket tells of that, or nobody else can change it, its query says `refetchInterval: false`.
 */
function intervalDefault(
  { queryKey, staleTime }: DefaultsInput,
  enabled: QueryEnabled,
): RefetchInterval {
  const pause = Math.max(QUERY_FOLLOWED, typeof staleTime === 'number' ? staleTime : 0);
  if (typeof enabled !== 'function' || pause === Number.POSITIVE_INFINITY) return false;
  return () => {
    const features = generalStore.getState().features ?? {};
    return !enabled({ features, isLoggedIn: false, queryKey }) && pause;
  };
}

/** Whether the user is asked to try a further page again: whatever is read would take that away. */
function isPageFailed({ state: { fetchMeta, status } }: QueryEntry): boolean {
  return status === 'error' && fetchMeta?.fetchMore !== undefined;
}

/** A function tells when to ask more often than usual. */
export function queryIntervalMake(own: RefetchInterval, usual: RefetchInterval): RefetchInterval {
  if ((own ?? usual) === false) return false;
  return (entry) => !isPageFailed(entry) && (resolve(own, entry) || resolve(usual, entry));
}

type DefaultsInput = QueryKeyed &
  Partial<QueryDefaults> & {
    meta?: QueryMeta;
    refetchInterval?: RefetchInterval;
  };

/** What a query reads is the user's, unless it says otherwise. */
const whileSignedIn: QueryEnabled = ({ isLoggedIn }) => isLoggedIn;

export function queryDefaults(
  config: DefaultsInput,
  gcTime: number,
): QueryDefaults & { refetchInterval: RefetchInterval } {
  const enabled = config.enabled ?? whileSignedIn;
  const refetchInterval = queryIntervalMake(
    config.refetchInterval,
    intervalDefault(config, enabled),
  );
  const staleTime = staleTimeCap(config.staleTime ?? 5 * QUERY_MINUTE, refetchInterval);
  return {
    enabled,
    refetchInterval,
    gcTime: config.gcTime ?? gcTime,
    staleTime: staleTimeRestored(staleTime, config.meta),
    onRefresh: config.onRefresh ?? (() => queryInvalidate(config)),
  };
}
