import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import type { TradeOrder } from '../order/TradeOrder';
import { TradeOrderCacheTag } from './TradeOrderCache';
import { tradeOrderListQuery } from './tradeOrderListQuery';

/** The order as it is now; as it was given once it has ended. */
export function useTradeOrderLive(order: TradeOrder): TradeOrder {
  const { data } = useQueryRealtime(tradeOrderListQuery(), {
    select: (cache) =>
      cache.tag === TradeOrderCacheTag.List
        ? cache.data[cache.indices.get(order.id) ?? -1]
        : undefined,
  });
  return data ?? order;
}
