import type { MarketCache } from '#/features/markets/core/market/marketCache';
import type { TradeOrderUpdate } from '../order/TradeOrder';
import { TradeOrderUpdateType } from '../order/tradeOrderEnums';
import { type TradeOrderCache, TradeOrderCacheTag } from './TradeOrderCache';
import { tradeOrderCacheUpdateAll } from './tradeOrderCacheUpdate';

const callbacks = new Set<() => void>();

/** Calls back whenever the list of all open orders was loaded anew. */
export function tradeOrderListResyncSubscribe(callback: () => void): () => void {
  callbacks.add(callback);
  return () => {
    callbacks.delete(callback);
  };
}

export function tradeOrderListResyncNotify(): void {
  for (const callback of [...callbacks]) callback();
}

/**
 * Applies to a fresh list what was pushed while it was loaded. An order that was placed before the
 * newest one of the list is in it, or has ended since. Several can be placed in the same moment: of
 * those only the id tells whether the list holds them.
 */
export function tradeOrderListResyncReconcile(
  fresh: TradeOrderCache,
  updates: TradeOrderUpdate[],
  markets: MarketCache,
): TradeOrderCache {
  const isMissing = ([type, order]: TradeOrderUpdate) => {
    if (type !== TradeOrderUpdateType.Put || order.ctime > fresh.lastPutTime) return true;
    return (
      fresh.tag === TradeOrderCacheTag.List &&
      order.ctime === fresh.lastPutTime &&
      !fresh.indices.has(order.id)
    );
  };
  return tradeOrderCacheUpdateAll(fresh, updates.filter(isMissing), markets);
}
