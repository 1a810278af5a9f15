import { CancelledError, type QueryFunctionContext, type QueryKey } from '@tanstack/react-query';
import { sleep } from '#/shared/other/core/sleep';
import { type SocketLine, SocketSilentError } from '../socket/SocketLine';
import { queryClient } from './queryClient';
import type { QueryConfig, QueryConfigInput } from './queryConfig';
import { queryDataKeep } from './queryDataShare';
import { QUERY_FOLLOWED, QUERY_WEEK, queryDefaults, staleTimeRestored } from './queryDefaults';
import { queryGet } from './queryGet';
import { queryInvalidate, queryInvalidateLive } from './queryInvalidate';
import { queryKeyHash } from './queryKeyMake';
import { queryMetaIsPersisted } from './queryMeta';
import {
  queryRealtimeReplace,
  queryRealtimeStop,
  queryRealtimeStore,
  queryUnfedStore,
} from './queryRealtimeStore';
import { queryRetryInterval } from './queryRetryInterval';

const GC_TIME = 10_000;
const WAIT_STEP = 1_000;
const WAIT_STEPS_MAX = 60;
/** What is fed tells something by then. */
const FEED_PATIENCE = 10_000;

export type QueryRealtimeAnswer<Data> = {
  /** `phantomData()` when all data comes from the live feed. */
  data: Data;
  unsubscribe: () => void;
};

type QueryConfigRealtimeInput<Data> = Omit<QueryConfigInput<QueryConfig<Data>>, 'queryFn'> & {
  queryFn: (context: QueryFunctionContext<QueryKey>) => Promise<QueryRealtimeAnswer<Data>>;
  /** A further live subscription that lasts as long as the one of `queryFn`. */
  subscribeFn?: () => () => void;
  /**
   * What keeps it current. While one of these is silent the data isn't known: there is none, and the query
   * has failed with a `SocketSilentError`, until something comes again.
   */
  fedBy: readonly SocketLine[];
  /** `queryFn` asks over HTTP: meanwhile it does so now and then, and the data stays, but for empty lists. */
  canAsk?: boolean;
  /**
   * For what `queryFn` hears over the socket alone: reads it another way, now and then, while that is silent
   * or the exchange doesn't tell of it there.
   */
  askFn?: (context: QueryFunctionContext<QueryKey>) => Promise<Data>;
  /**
   * For lists: what has rows stays, though the query has failed, since one can still cancel or close them.
   * That there are none isn't known.
   */
  hasRows?: (data: Data) => boolean;
};

type Feed = { isClosed: boolean };

/** Resolves with the entry's data as soon as the feed has written some, other than what was `asked` for. */
function waitForFeed<Data>(
  queryKey: QueryKey,
  feed: Feed,
  signal: AbortSignal,
  asked: Data | undefined,
): Promise<Data> {
  return new Promise((resolve, reject) => {
    if (signal.aborted) {
      reject(new CancelledError());
      return;
    }
    let steps = 0;
    const timer = setInterval(() => {
      steps += 1;
      if (steps > WAIT_STEPS_MAX || feed.isClosed) {
        finish(() => reject(new Error('Realtime query timeout')));
        return;
      }
      const data = queryGet<Data>({ queryKey });
      if (data !== undefined && data !== asked) finish(() => resolve(data));
    }, WAIT_STEP);
    const onAbort = () => finish(() => reject(new CancelledError()));
    const finish = (settle: () => void) => {
      clearInterval(timer);
      signal.removeEventListener('abort', onAbort);
      settle();
    };
    signal.addEventListener('abort', onAbort);
  });
}

/** For data that a socket keeps current: it is never stale while its feed lasts. */
export function queryConfigRealtimeMake<Data>({
  subscribeFn,
  queryFn,
  fedBy,
  canAsk = false,
  askFn,
  hasRows,
  ...config
}: QueryConfigRealtimeInput<Data>): QueryConfig<Data> {
  const { queryKey, meta, refetchInterval } = config;
  const isSilent = () => fedBy.some((line) => line.isSilent);

  const onLine = (isHeard: boolean) => {
    if (canAsk) {
      const data = queryGet<Data>({ queryKey });
      const isDoubtful = !isHeard && data !== undefined && hasRows?.(data) === false;
      if (isDoubtful) forget();
      // Once the line is back, each subscription makes up for what it missed.
      if (isDoubtful || isSilent()) void queryInvalidate(config);
      return;
    }
    if (!isHeard) forget();
    void queryInvalidateLive(config);
  };

  const forget = () => {
    const cache = queryClient.getQueryCache();
    const entry = cache.get<Data>(queryKeyHash(queryKey));
    if (!entry?.getObserversCount()) {
      if (entry) cache.remove(entry);
      return;
    }
    const { data } = entry.state;
    entry.reset();
    if (data !== undefined && hasRows?.(data)) {
      entry.setState({ data, error: new SocketSilentError(), status: 'error' });
    }
  };

  async function fetchRealtime(context: QueryFunctionContext<QueryKey>): Promise<Data> {
    const hash = queryKeyHash(queryKey);
    queryRealtimeStop(hash);

    const feed: Feed = { isClosed: false };
    let unsubscribe: (() => void) | undefined;
    const stops = [subscribeFn?.(), ...fedBy.map((line) => line.listen(onLine))];
    const stop = () => {
      feed.isClosed = true;
      unsubscribe?.();
      for (const each of stops) each?.();
    };
    queryRealtimeReplace(hash, stop);
    if (!canAsk && isSilent()) {
      if (askFn) return askFn(context);
      throw new SocketSilentError();
    }
    // A fetch that is given up leaves what was there before, which nothing feeds any more.
    context.signal.addEventListener('abort', () =>
      queryClient.getQueryCache().get(hash)?.invalidate(),
    );

    const feedRead = async (signal: AbortSignal) => {
      const asked = queryUnfedStore.has(hash) ? queryGet<Data>({ queryKey }) : undefined;
      const answer = await queryFn({ ...context, signal });
      if (queryRealtimeStore.get(hash) === stop) unsubscribe = answer.unsubscribe;
      else answer.unsubscribe();
      return answer.data === undefined
        ? waitForFeed<Data>(queryKey, feed, signal, asked)
        : answer.data;
    };
    if (!askFn) return feedRead(context.signal);

    const waiting = new AbortController();
    context.signal.addEventListener('abort', () => waiting.abort());
    try {
      const silence = sleep(FEED_PATIENCE).then(() => Promise.reject(new SocketSilentError()));
      const data = await Promise.race([feedRead(waiting.signal), silence]);
      queryUnfedStore.delete(hash);
      return data;
    } catch (error) {
      waiting.abort();
      if (context.signal.aborted) throw error;
      queryUnfedStore.add(hash);
      return askFn(context).catch(() => Promise.reject(error));
    }
  }

  const { enabled, gcTime, onRefresh } = queryDefaults(
    config,
    queryMetaIsPersisted(meta) ? QUERY_WEEK : GC_TIME,
  );
  return {
    structuralSharing: queryDataKeep,
    ...config,
    enabled,
    gcTime,
    onRefresh,
    // Nothing feeds what failed to load.
    refetchInterval: (entry) =>
      queryRetryInterval(entry) ||
      ((queryUnfedStore.has(entry.queryHash) || ((canAsk || askFn) && isSilent())) &&
        QUERY_FOLLOWED) ||
      (typeof refetchInterval === 'function' ? refetchInterval(entry) : refetchInterval),
    staleTime: staleTimeRestored(config.staleTime ?? Number.POSITIVE_INFINITY, meta),
    queryFn: fetchRealtime,
  };
}
