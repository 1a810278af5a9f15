/*
 * Defines the query that holds the conditional orders and follows the socket. It waits for the
 * markets, then hands tradeOwnFeed three things: how to load the list, how to listen, and how to
 * apply changes. Messages of three streams become functions from one list to the next, so they can
 * be applied to whichever list is current. The calculations themselves are in the functions of the
 * list, and this code only connects them.
 */
import { marketListQuery } from '#/features/markets/core/market/api/marketListQuery';
import type { MarketCache } from '#/features/markets/core/market/marketCache';
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import type { QueryConfig } from '#/shared/api/core/query/queryConfig';
import { queryConfigRealtimeMake } from '#/shared/api/core/query/queryConfigRealtimeMake';
import { queryDependsOn } from '#/shared/api/core/query/queryDependsOn';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { tradeOwnLine } from '#/shared/api/core/socket/SocketLine';
import { socketTradeSubscribe } from '#/shared/api/core/socketTrade/socketTradeSubscribe';
import { endAll } from '#/shared/other/core/endAll';
import { noop } from '#/shared/other/core/noop';
import { type TradeOwnFeedListener, tradeOwnFeed } from '../feed/tradeOwnFeed';
import { tradeOrdersSub } from '../openOrder/tradeOrdersSub';
import { tradeOrderTypeIsMargin } from '../order/tradeOrderTypes';
import {
  type TradeOrderConditionalList,
  tradeOrderConditionalCacheUpdate,
  tradeOrderConditionalCacheUpdateOco,
  tradeOrderConditionalCacheUpdateOto,
} from './tradeOrderConditionalList';
import { tradeOrderConditionalListFetch } from './tradeOrderConditionalListFetch';
import { tradeOrderOcoSub, tradeOrderOtoSub } from './tradeOrderConditionalSubs';

/**
 * A change is kept as a function rather than a finished list, so it doesn't depend on the list
 * that was current when its message came.
 */
type Change = (list: TradeOrderConditionalList) => TradeOrderConditionalList;

/** Joins the three streams that change the list, in the order in which their messages come. */
function listen(markets: MarketCache, listener: TradeOwnFeedListener<Change>): () => void {
  // Only the stream of orders passes on onConnect. The other two ignore it, so one reconnection
  // isn't reported three times.
  const { onCommit, onMessage } = listener;
  const stops = [
    socketTradeSubscribe(tradeOrdersSub, {
      ...listener,
      params: [],
      // Replaces the onMessage spread in above. Orders that aren't of a margin type are passed
      // over before a change is made of them.
      onMessage: (update) => {
        if (tradeOrderTypeIsMargin(update[1].type)) {
          onMessage((list) => tradeOrderConditionalCacheUpdate(list, update, markets));
        }
      },
    }),
    socketTradeSubscribe(tradeOrderOtoSub, {
      onCommit,
      onConnect: noop,
      onMessage: (update) =>
        onMessage((list) => tradeOrderConditionalCacheUpdateOto(list, update, markets)),
    }),
    socketTradeSubscribe(tradeOrderOcoSub, {
      onCommit,
      onConnect: noop,
      onMessage: (update) =>
        onMessage((list) => tradeOrderConditionalCacheUpdateOco(list, update, markets)),
    }),
  ];
  // One call ends all three subscriptions.
  return endAll(stops);
}

function changesApply(list: TradeOrderConditionalList, changes: Change[]) {
  // Order matters: a Put followed by the Finish of the same record leaves nothing, while the
  // reverse would leave the record listed.
  return changes.reduce((latest, change) => change(latest), list);
}

/** The user's conditional orders on margin and futures markets, kept equal to the exchange's. */
export function tradeOrderConditionalListQuery(): QueryConfig<TradeOrderConditionalList> {
  // The query function refers to this constant itself, which works because it runs only after the
  // assignment; the written type spares TypeScript a circular inference.
  const config: QueryConfig<TradeOrderConditionalList> =
    queryConfigRealtimeMake<TradeOrderConditionalList>({
      queryKey: queryKeyMake(tradeOrderConditionalListQuery),
      fedBy: [tradeOwnLine],
      hasRows: ({ total }) => total > 0,
      queryFn: async (context) => {
        const scope = apiScopeFromQuery(context);
        // The markets come first, because both the loaded records and the messages need them to
        // turn the socket's market names into the app's. The feed keeps using this same set.
        const markets = await queryDependsOn(marketListQuery(), { scope });
        return tradeOwnFeed<TradeOrderConditionalList, Change>(
          {
            query: tradeOrderConditionalListQuery,
            config,
            subscription: tradeOrdersSub,
            listen: (listener) => listen(markets, listener),
            // Loading uses the scope the feed passes in, not the one above, which serves the wait
            // for the markets.
            load: (loadScope) => tradeOrderConditionalListFetch(markets, loadScope),
            reconcile: changesApply,
            update: changesApply,
          },
          context,
        );
      },
      meta: { holdings: true },
      retry: false,
    });
  return config;
}
