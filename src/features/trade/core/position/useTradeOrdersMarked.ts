import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import {
  type TradeOrderCache,
  TradeOrderCacheTag,
  tradeOrderCacheDataIterate,
} from '../openOrder/TradeOrderCache';
import type { TradeOrderListFilter } from '../openOrder/TradeOrderListFilter';
import { tradeOrderListQuery } from '../openOrder/tradeOrderListQuery';
import type { TradeOrder } from '../order/TradeOrder';
import { tradeOrdersMark } from '../order/tradeOrderTpsl';
import { tradeOrderTypeIsMargin, tradeOrderTypeIsStop } from '../order/tradeOrderTypes';
import { useTradePositionList } from './useTradePositionList';

function ordersRead(cache: TradeOrderCache): TradeOrder[] | null {
  return cache.tag === TradeOrderCacheTag.List ? [...tradeOrderCacheDataIterate(cache.data)] : null;
}

/**
 * The open orders, the oldest first, each with what it does for a position; null where the exchange tells no
 * more than their number.
 */
export function useTradeOrdersMarked(filter: Omit<TradeOrderListFilter, 'tpsl'>) {
  const {
    data: orders,
    error,
    isPending,
    refetch,
  } = useQueryRealtime(tradeOrderListQuery(filter), { select: ordersRead });
  // Where the orders themselves say it, nobody needs the positions.
  const isUnsaid = !!orders?.some(
    ({ tpsl, type }) =>
      tpsl === undefined && tradeOrderTypeIsMargin(type) && tradeOrderTypeIsStop(type),
  );
  const { data: positions } = useTradePositionList({ enabled: isUnsaid });
  const isMarked = orders && isUnsaid && positions;
  return {
    data: isMarked ? tradeOrdersMark(orders, positions.values()) : orders,
    error,
    isPending,
    refetch,
  };
}
