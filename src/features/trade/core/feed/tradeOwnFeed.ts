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
import type { SocketListener } from '#/shared/api/core/socket/SocketListener';
import type { TradeOwnSubscription } from './TradeOwnSubscription';

export type TradeOwnFeedListener<Update> = Pick<
  Required<SocketListener<Update>>,
  'onCommit' | 'onConnect' | 'onDisconnect' | 'onMessage'
>;

type TradeOwnFeed<Data, Update> = {
  /** The function of the configuration: all its entries fail when a reload fails. */
  query: QueryKeyFunction;
  config: QueryKeyed<Data>;
  subscription: Pick<TradeOwnSubscription, 'whenSubscribed'>;
  listen: (listener: TradeOwnFeedListener<Update>) => () => void;
  load: (scope: ApiScope) => Promise<Data>;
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
  /** Counts the connections that were lost: what one of them missed is in no later update. */
  let losses = 0;

  const updatesTake = () => {
    const taken = updates;
    updates = [];
    return taken;
  };

  const load = async (): Promise<Data> => {
    for (;;) {
      await feed.subscription.whenSubscribed(apiScopeFromQuery(stopping));
      const lossesBefore = losses;
      const [scope, controller] = apiScopeWithTimeout();
      loading = controller;
      try {
        const fresh = await feed.load(scope);
        if (losses !== lossesBefore) continue;
        const taken = updatesTake();
        if (!taken.some(needsReload)) return feed.reconcile(fresh, taken);
      } catch (error) {
        if (losses === lossesBefore) throw error;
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
      losses += 1;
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
