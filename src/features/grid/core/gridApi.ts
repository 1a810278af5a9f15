/*
 * Connects the grid screens to the server: a preview, two live queries and two mutations. The
 * queries load over HTTP and then follow the updates of the user's orders on the trade socket, but
 * in different ways. The grid list reloads when an update may begin or end a grid, while the
 * orders of one grid are patched in place. The mutations write their outcome straight into the
 * cached list, using the pure update functions of `gridCache`, so that the list needn't wait for a
 * reload.
 */
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { tradeOwnFeed } from '#/features/trade/core/feed/tradeOwnFeed';
import { tradeOrdersSub } from '#/features/trade/core/openOrder/tradeOrdersSub';
import type { TradeOrderUpdate } from '#/features/trade/core/order/TradeOrder';
import type { TradeOrderApi } from '#/features/trade/core/order/TradeOrderApi';
import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { apiScopeCompat } from '#/shared/api/core/http/apiScope';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpReadByPost, httpReadList } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import type { QueryConfig } from '#/shared/api/core/query/queryConfig';
import { queryConfigRealtimeMake } from '#/shared/api/core/query/queryConfigRealtimeMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { tradeOwnLine } from '#/shared/api/core/socket/SocketLine';
import { socketTradeSubscribe } from '#/shared/api/core/socketTrade/socketTradeSubscribe';
import { Decimal } from '#/shared/other/decimal';
import {
  checkGridOrderSocket,
  type GridCancelPayload,
  type GridOrders,
  updateGridListCancel,
  updateGridOrders,
  updateGridPlace,
} from './gridCache';
import type { GridListEntry, GridParams, GridPreviewOrder } from './gridModel';

const PATH = '/v2/trade/grid';

/** The orders that the grid would place. */
export async function gridPreviewAsk(body: GridParams): Promise<GridPreviewOrder[]> {
  const orders = await httpReadByPost<GridPreviewOrder[]>(
    apiScopeCompat(),
    `${PATH}/preview`,
    body,
  );
  // An order's worth is price times amount: 0.5 at 200 gives "100". If either is missing there is
  // nothing to add, and `Decimal.mul` would throw on undefined.
  const totalOf = ({ amount, price }: Partial<GridPreviewOrder>) =>
    amount && price ? { total: Decimal.mul(price, amount).toFixed() } : {};
  return recordsWhole(orders, ['price'], totalOf);
}

/**
 * A market goes by two names here: `market` in HTTP calls and on the cached grids,
 * `tradeMarketName` on the trade socket. They can differ, so they must not be swapped.
 */
type GridMarket = Pick<MarketMeta, 'market' | 'tradeMarketName'>;

/** The user's grids on a market, the newest first. */
export function gridListQuery({ market, tradeMarketName }: GridMarket) {
  // `config` is used inside its own `queryFn`. That works because the function runs only after the
  // constant is set, and the explicit type is needed as TypeScript can't infer one from an
  // initializer that refers to itself.
  const config: QueryConfig<GridListEntry[]> = queryConfigRealtimeMake<GridListEntry[]>({
    queryKey: queryKeyMake(gridListQuery, { market, tradeMarketName }),
    fedBy: [tradeOwnLine],
    canAsk: true,
    hasRows: (grids) => grids.length > 0,
    queryFn: (context) =>
      tradeOwnFeed<GridListEntry[], TradeOrderUpdate>(
        {
          query: gridListQuery,
          config,
          canAsk: true,
          subscription: tradeOrdersSub,
          // `params` comes after the spread so that the subscription is for this market, whatever
          // the listener holds.
          listen: (listener) =>
            socketTradeSubscribe(tradeOrdersSub, { ...listener, params: [tradeMarketName] }),
          load: async (scope) => {
            const grids = await httpReadList<GridListEntry>(scope, PATH, { market });
            return recordsWhole(grids, ['externalId'], () => ({ market }));
          },
          // `list` is set when an order with a grid id is put or leaves, but not for a mere change
          // of one. Such an update describes an order and not the terms of its grid, so the list
          // has to be loaded again.
          needsReload: (update) => checkGridOrderSocket(update).list !== undefined,
          // An update holds nothing to merge into the list, so this and `update` return the same
          // list; changes arrive by reload.
          reconcile: (list) => list,
          update: (list) => list,
        },
        context,
      ),
    meta: { holdings: true },
    retry: false,
  });
  return config;
}

/** The open orders of a grid; `market` is the name on the trade socket. */
export function gridOrderListQuery({ gridId, market }: { gridId: string; market: string }) {
  // Keeps the updates of this grid and applies them in order. `list &&` stops at null: once the
  // last order has left, later updates leave null as it is, and `list[0]` isn't read. While there
  // is a list it has at least one order, whose market name is reused because the update carries
  // the socket's name. Put updates have no `grid` and are filtered out, so no order is added here.
  const apply = (orders: GridOrders, updates: TradeOrderUpdate[]) =>
    updates
      .filter((update) => checkGridOrderSocket(update).grid === gridId)
      .reduce((list, update) => list && updateGridOrders(list, update, list[0]!.market), orders);
  const config: QueryConfig<GridOrders> = queryConfigRealtimeMake<GridOrders>({
    queryKey: queryKeyMake(gridOrderListQuery, { gridId, market }),
    fedBy: [tradeOwnLine],
    canAsk: true,
    queryFn: (context) =>
      tradeOwnFeed<GridOrders, TradeOrderUpdate>(
        {
          query: gridOrderListQuery,
          config,
          canAsk: true,
          subscription: tradeOrdersSub,
          listen: (listener) =>
            socketTradeSubscribe(tradeOrdersSub, { ...listener, params: [market] }),
          load: async (scope) => {
            const data = await httpReadList<TradeOrderApi>(
              scope,
              fillPath(`${PATH}/:gridId/orders`, { gridId }),
            );
            const orders = recordsWhole(data, ['orderId']);
            // Turns an empty answer into null, which keeps the rule of `GridOrders`. `apply`
            // relies on it to read the first order, and `GridList` to recognise a grid that has
            // ended.
            return orders.length > 0 ? orders : null;
          },
          reconcile: apply,
          update: apply,
        },
        context,
      ),
    meta: { holdings: true },
    retry: false,
  });
  return config;
}

export function gridPlaceMutation(market: GridMarket) {
  return mutationConfigMake({
    mutationKey: queryKeyMake(gridPlaceMutation, market),
    mutationFn: (body: GridParams) => httpPost<GridListEntry>(PATH, body),
    changes: [gridListQuery],
    // Builds the list entry from both sides: the request holds the terms, the answer the id, the
    // time and the count of open orders.
    onSuccess: (answer, params) => {
      const { createdAt, externalId, openCount } = answer;
      // One that was filled at once has ended already, and to cancel one without its id would cancel all.
      if (!externalId || !createdAt || !openCount) return;
      // The answer is spread after the request and so wins where both have a field. The three
      // checked values are repeated because only the constants, not `answer`, are known to be set
      // after the check above.
      const grid = { ...params, ...answer, createdAt, externalId, openCount };
      // `updateGridPlace` removes an entry with the same id before it puts this one first, so a
      // reload that came sooner causes no duplicate.
      queryUpdate<GridListEntry[]>(gridListQuery(market), (list) => updateGridPlace(list, grid));
    },
  });
}

export function gridCancelMutation(market: GridMarket) {
  return mutationConfigMake({
    mutationKey: queryKeyMake(gridCancelMutation, market),
    mutationFn: (body: GridCancelPayload) => httpPost(`${PATH}/cancel`, body),
    changes: [],
    // What leaves the list follows from the payload, not the answer: the one grid if it has an
    // `extGridId`, otherwise all grids of its `market`.
    onSuccess: (_, payload) =>
      queryUpdate<GridListEntry[]>(gridListQuery(market), (list) =>
        updateGridListCancel(list, payload),
      ),
  });
}
