// How the cached grids and their orders follow what happens. What doesn't change stays the same list.

import { extractGridID } from '#/features/trade/core/order/extractGridID';
import type { TradeOrderUpdate } from '#/features/trade/core/order/TradeOrder';
import {
  type TradeOrderApi,
  tradeOrderTradeIntoApi,
} from '#/features/trade/core/order/TradeOrderApi';
import { TradeOrderUpdateType } from '#/features/trade/core/order/tradeOrderEnums';
import type { GridListEntry } from './gridModel';

/** Null, never an empty list, for a grid without open orders. */
export type GridOrders = TradeOrderApi[] | null;

export type GridCancelPayload = Partial<
  Pick<GridListEntry, 'market' | 'marketType' | 'smartGrid'>
> & {
  /** Without it every grid of `market` is meant. */
  extGridId?: string;
  /** Only if the grid has no open orders left. */
  onlyEmpty?: boolean;
};

/** The grid whose orders an update changes, and the market on which a grid may begin or end by it. */
export function checkGridOrderSocket([type, order]: TradeOrderUpdate): {
  grid: string | undefined;
  list: string | undefined;
} {
  const id = extractGridID(order.client_order_id);
  return {
    grid: type === TradeOrderUpdateType.Put ? undefined : id,
    list: id && type !== TradeOrderUpdateType.Update ? order.market : undefined,
  };
}

export function updateGridOrders(
  orders: GridOrders,
  [type, order]: TradeOrderUpdate,
  market: string,
): GridOrders {
  const listed = orders?.find(({ orderId }) => orderId === order.id);
  if (!orders || !listed || type === TradeOrderUpdateType.Put) return orders;
  if (type === TradeOrderUpdateType.Update) {
    return orders.map((each) => (each === listed ? tradeOrderTradeIntoApi(order, market) : each));
  }
  return orders.length > 1 ? orders.filter((each) => each !== listed) : null;
}

/** The news of the grid's orders may have brought it into the list before the answer did. */
export function updateGridPlace(list: GridListEntry[], grid: GridListEntry): GridListEntry[] {
  return [grid, ...list.filter(({ externalId }) => externalId !== grid.externalId)];
}

export function updateGridListCancel(
  list: GridListEntry[],
  { extGridId, market }: GridCancelPayload,
): GridListEntry[] {
  const left = list.filter((grid) =>
    extGridId ? grid.externalId !== extGridId : market && grid.market !== market,
  );
  return left.length === list.length ? list : left;
}
