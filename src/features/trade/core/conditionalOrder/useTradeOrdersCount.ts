/*
 * Keeps a live count of open orders from two sources: the cached order list and the conditional
 * orders missing from it.
 */
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import {
  TradeOrderCacheTag,
  tradeOrderCacheCount,
  tradeOrderCacheDataIterate,
} from '../openOrder/TradeOrderCache';
import { tradeOrderListQuery } from '../openOrder/tradeOrderListQuery';
import { tradeOrderConditionalUnlisted } from './tradeOrderConditionalList';
import { useTradeOrderConditionalListFiltered } from './useTradeOrderConditionalListFiltered';

/** How many orders are open, also those that the exchange lists only among the conditional ones. */
export function useTradeOrdersCount(): number {
  const { data: list } = useTradeOrderConditionalListFiltered({});
  // Gives 0 until there is data.
  const { data = 0 } = useQueryRealtime(tradeOrderListQuery(), {
    select: (cache) => {
      const count = tradeOrderCacheCount(cache);
      // With only a total there are no orders to compare with, so conditional ones that are
      // already counted couldn't be told from the others.
      if (cache.tag === TradeOrderCacheTag.Total) return count;
      const orders = tradeOrderCacheDataIterate(cache.data);
      return count + tradeOrderConditionalUnlisted(list, orders).length;
    },
  });
  return data;
}
