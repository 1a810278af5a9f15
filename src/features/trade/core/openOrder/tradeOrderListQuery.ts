/*
 * Defines the live queries for open orders: the whole list, lists derived from it by a filter, and
 * the list of one market read separately. The whole and the one-market list share a feed that
 * joins a paged load with socket updates; a filtered list takes its orders from the whole one.
 * When the whole list has loaded or reloaded, it notifies the filtered lists, which then derive
 * themselves again. The market list has to be there first, since building and updating the order
 * cache needs it.
 */
import { marketListQuery } from '#/features/markets/core/market/api/marketListQuery';
import type { MarketCache } from '#/features/markets/core/market/marketCache';
import { type ApiScope, apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import type { QueryConfig } from '#/shared/api/core/query/queryConfig';
import {
  type QueryRealtimeAnswer,
  queryConfigRealtimeMake,
} from '#/shared/api/core/query/queryConfigRealtimeMake';
import { queryDependsOn } from '#/shared/api/core/query/queryDependsOn';
import { type QueryKeyFunction, queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { tradeOwnLine } from '#/shared/api/core/socket/SocketLine';
import { socketTradeSubscribe } from '#/shared/api/core/socketTrade/socketTradeSubscribe';
import { tradeOwnFeed } from '../feed/tradeOwnFeed';
import type { TradeOrderUpdate } from '../order/TradeOrder';
import { type TradeOrderCache, tradeOrderCacheCount } from './TradeOrderCache';
import { type TradeOrderListFilter, tradeOrderListFilterIsEmpty } from './TradeOrderListFilter';
import { tradeOrderCacheUpdateAll } from './tradeOrderCacheUpdate';
import { tradeOrderListFetch } from './tradeOrderListFetch';
import { tradeOrderListFilteredFeed, tradeOrderListFilteredKeep } from './tradeOrderListFiltered';
import { tradeOrderListResyncNotify, tradeOrderListResyncReconcile } from './tradeOrderListResync';
import { tradeOrdersSub } from './tradeOrdersSub';

/** The user's open orders, kept equal to the exchange's: all of them, or those that pass a filter. */
export function tradeOrderListQuery(
  filter: TradeOrderListFilter = {},
): QueryConfig<TradeOrderCache> {
  // An empty filter counts as none, and both get the same key, so they share one cache entry.
  const isWhole = tradeOrderListFilterIsEmpty(filter);
  // The functions inside refer to this config itself, which works because they run after it has
  // been assigned.
  const config: QueryConfig<TradeOrderCache> = queryConfigRealtimeMake<TradeOrderCache>({
    queryKey: queryKeyMake(tradeOrderListQuery, isWhole ? {} : filter),
    fedBy: [tradeOwnLine],
    // A count covers both shapes of the cache, the list and the bare total.
    hasRows: (cache) => tradeOrderCacheCount(cache) > 0,
    queryFn: async (context) => {
      const markets = await queryDependsOn(marketListQuery(), {
        scope: apiScopeFromQuery(context),
      });
      // A filtered list asks for the query without a filter, which takes the other branch, so this
      // goes no deeper than one step.
      return isWhole
        ? wholeFeed(config, markets, context)
        : tradeOrderListFilteredFeed({ config, filter, markets, whole: tradeOrderListQuery() });
    },
    subscribeFn: isWhole
      ? undefined
      : () => tradeOrderListFilteredKeep({ config, whole: tradeOrderListQuery() }),
    meta: { holdings: isWhole },
    // The feed itself waits for lost connections.
    retry: false,
  });
  return config;
}

/**
 * The open orders of one market, read by themselves: for what can't do without them while all orders
 * together are too many to list.
 */
export function tradeOrderListMarketQuery(market: string): QueryConfig<TradeOrderCache> {
  // The key differs from that of a list filtered by the same market, so the two are cached apart
  // and this one does not depend on the whole list.
  const config: QueryConfig<TradeOrderCache> = queryConfigRealtimeMake<TradeOrderCache>({
    queryKey: queryKeyMake(tradeOrderListMarketQuery, { market }),
    fedBy: [tradeOwnLine],
    hasRows: (cache) => tradeOrderCacheCount(cache) > 0,
    queryFn: async (context) => {
      const markets = await queryDependsOn(marketListQuery(), {
        scope: apiScopeFromQuery(context),
      });
      // No reload callback is passed, as the filtered lists do not derive from this one.
      return feed({ query: tradeOrderListMarketQuery, config, market, markets }, context);
    },
    meta: { holdings: true },
    retry: false,
  });
  return config;
}

type Feed = {
  query: QueryKeyFunction;
  config: QueryConfig<TradeOrderCache>;
  /** All of them without it. */
  market?: string;
  markets: MarketCache;
  /**
   * Given for the whole list alone, whose reloads make the filtered lists stale.
   */
  onReload?: () => void;
};

function feed(
  { market, markets, ...rest }: Feed,
  context: { signal: AbortSignal },
): Promise<QueryRealtimeAnswer<TradeOrderCache>> {
  // The same market limits both the subscription and the load; if they differed, updates would not
  // fit the loaded orders.
  const params = market ? [market] : [];
  return tradeOwnFeed<TradeOrderCache, TradeOrderUpdate>(
    {
      ...rest,
      subscription: tradeOrdersSub,
      // Updates come through the subscription, while each load below opens a connection of its
      // own.
      listen: (listener) => socketTradeSubscribe(tradeOrdersSub, { ...listener, params }),
      load: (scope: ApiScope) => tradeOrderListFetch(markets, scope, market),
      // Merges a fresh load with the updates given along with it, whereas the next function
      // applies updates to the cache as it stands.
      reconcile: (fresh, updates) => tradeOrderListResyncReconcile(fresh, updates, markets),
      update: (cache, updates) => tradeOrderCacheUpdateAll(cache, updates, markets),
    },
    context,
  );
}

async function wholeFeed(
  config: QueryConfig<TradeOrderCache>,
  markets: MarketCache,
  context: { signal: AbortSignal },
): Promise<QueryRealtimeAnswer<TradeOrderCache>> {
  const onReload = tradeOrderListResyncNotify;
  // Awaited before the notification is scheduled, so a failed first load rejects here and notifies
  // nobody.
  const answer = await feed({ query: tradeOrderListQuery, config, markets, onReload }, context);
  // The filtered lists derive themselves again once this one is in the cache.
  setTimeout(tradeOrderListResyncNotify, 0);
  return answer;
}
