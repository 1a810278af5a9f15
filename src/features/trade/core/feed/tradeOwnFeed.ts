import {
  type ApiScope,
  type ApiScopeController,
  apiScopeFromQuery,
  apiScopeWithTimeout,
} from '#/shared/api/core/http/apiScope';
import type { QueryKeyed } from '#/shared/api/core/query/queryConfig';
import type { QueryRealtimeAnswer } from '#/shared/api/core/query/queryConfigRealtimeMake';
import { queryErrorAll } from '#/shared/api/core/query/queryErrorAll';
import { queryGetState } from '#/shared/api/core/query/queryGet';
import type { QueryKeyFunction } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { tradeOwnLine } from '#/shared/api/core/socket/SocketLine';
import type { SocketListener } from '#/shared/api/core/socket/SocketListener';
import { noop } from '#/shared/other/core/noop';
import { sleep } from '#/shared/other/core/sleep';
import { durationFromSeconds } from '#/shared/time/duration';
import type { TradeOwnSubscription } from './TradeOwnSubscription';

export type TradeOwnFeedListener<Update> = Pick<
  Required<SocketListener<Update>>,
  'onCommit' | 'onConnect' | 'onDisconnect' | 'onMessage'
>;

/** Within this time a stream usually begins. */
const STREAM_TIME = durationFromSeconds(3);

type TradeOwnFeed<Data, Update> = {
  /** The function of the configuration: all its entries fail when a reload fails. */
  query: QueryKeyFunction;
  config: QueryKeyed<Data>;
  subscription: Pick<TradeOwnSubscription, 'whenSubscribed'>;
  listen: (listener: TradeOwnFeedListener<Update>) => () => void;
  load: (scope: ApiScope) => Promise<Data>;
  /** `load` asks over HTTP: it doesn't wait for a stream that isn't there soon. */
  canAsk?: boolean;
  /** Applies what was pushed since before the load; some of it may be in the data already. */
  reconcile: (fresh: Data, updates: Update[]) => Data;
  update: (data: Data, updates: Update[]) => Data;
  /** For updates that tell that the data has changed, but not how. */
  needsReload?: (update: Update) => boolean;
  onReload?: () => void;
};

/**
 * Keeps records of the user equal to the exchange's: listens first, loads them then, applies what
 * is pushed in batches, and does all of it again after every reconnection.
 */
export async function tradeOwnFeed<Data, Update>(
  feed: TradeOwnFeed<Data, Update>,
  { signal }: { signal: AbortSignal },
): Promise<QueryRealtimeAnswer<Data>> {
  const { config, needsReload = () => false } = feed;
  const stopping = new AbortController();
  let updates: Update[] = [];
  let isLoading = true;
  let loading: ApiScopeController | undefined;
  /** Counts the times in which nothing was heard: what was missed then is in no later update. */
  let gaps = 0;

  const streamAwait = async () => {
    const begun = feed.subscription.whenSubscribed(apiScopeFromQuery(stopping));
    if (!feed.canAsk) return begun;
    const patience = sleep(tradeOwnLine.isSilent ? 0 : STREAM_TIME).then(() => true);
    const isLate = await Promise.race([begun.then(noop, noop), patience]);
    // Whoever has left meanwhile asks for nothing.
    if (stopping.signal.aborted) return begun;
    if (isLate) begun.then(gapClose, noop);
  };

  /** What happened between the load and a stream that began later is told by neither. */
  const gapClose = () => {
    gaps += 1;
    if (!isLoading) void reload();
  };

  const updatesTake = () => {
    const taken = updates;
    updates = [];
    return taken;
  };

  const load = async (): Promise<Data> => {
    for (;;) {
      await streamAwait();
      const gapsBefore = gaps;
      const [scope, controller] = apiScopeWithTimeout();
      loading = controller;
      try {
        const fresh = await feed.load(scope);
        if (gaps !== gapsBefore) continue;
        const taken = updatesTake();
        if (!taken.some(needsReload)) return feed.reconcile(fresh, taken);
      } catch (error) {
        if (gaps === gapsBefore) throw error;
      } finally {
        controller.done();
      }
    }
  };

  const reload = async () => {
    isLoading = true;
    try {
      const data = await load();
      queryUpdate<Data>(config, data);
      feed.onReload?.();
    } catch (error) {
      if (!stopping.signal.aborted) {
        updates = [];
        queryErrorAll(feed.query, error instanceof Error ? error : new Error(String(error)));
      }
    } finally {
      isLoading = false;
    }
  };

  const unsubscribe = feed.listen({
    onMessage: (update) => {
      updates.push(update);
    },
    onCommit: () => {
      if (isLoading || updates.length === 0) return;
      const taken = updatesTake();
      if (taken.some(needsReload)) {
        void reload();
      } else if (queryGetState(config)?.status !== 'error') {
        // What a failed list holds is old; only a reload mends it.
        queryUpdate<Data>(config, (data) => feed.update(data, taken));
      }
    },
    onConnect: () => {
      updates = [];
      if (!isLoading) void reload();
    },
    onDisconnect: () => {
      gaps += 1;
      updates = [];
      loading?.abort();
    },
  });
  const stop = () => {
    unsubscribe();
    stopping.abort();
    loading?.abort();
  };

  signal.addEventListener('abort', stop);
  try {
    return { data: await load(), unsubscribe: stop };
  } catch (error) {
    stop();
    throw error;
  } finally {
    isLoading = false;
    signal.removeEventListener('abort', stop);
  }
}
