/*
 * Counts the stop-loss and take-profit orders of a position and notes whether any covers only part
 * of it. The counts come from the listed open orders, and the ids on the position stand in where
 * those give none.
 */
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import {
  type TradeOrderCache,
  TradeOrderCacheTag,
  tradeOrderCacheDataIterate,
} from '../openOrder/TradeOrderCache';
import { tradeOrderListQuery } from '../openOrder/tradeOrderListQuery';
import {
  tradeOrderIsPositionSl,
  tradeOrderIsPositionTp,
  tradeOrderIsSl,
  tradeOrderIsTp,
} from '../order/tradeOrderTpsl';
import type { TradePosition } from './TradePosition';
import { tradePositionOrdersOf } from './tradePositionOrders';

/** How many orders guard a position; "partial" when one of them guards only a part of it. */
type TradePositionTpslCount = {
  sl: number;
  slPartial: boolean;
  tp: number;
  tpPartial: boolean;
};

function tradePositionTpslCount(
  cache: TradeOrderCache,
  position: TradePosition,
): TradePositionTpslCount | null {
  // Null means that the orders can't be counted, as opposed to a count of zero.
  if (cache.tag === TradeOrderCacheTag.Total) return null;
  const count = { sl: 0, slPartial: false, tp: 0, tpPartial: false };
  for (const order of tradePositionOrdersOf(tradeOrderCacheDataIterate(cache.data), position)) {
    if (tradeOrderIsSl(order)) {
      count.sl += 1;
      // Once true, it stays true: one order for the whole position and one for a part give sl 2
      // and slPartial true.
      count.slPartial ||= !tradeOrderIsPositionSl(order);
    }
    if (tradeOrderIsTp(order)) {
      count.tp += 1;
      count.tpPartial ||= !tradeOrderIsPositionTp(order);
    }
  }
  return count;
}

/**
 * Spreading an undefined or null data adds nothing, so the false defaults hold while loading or
 * when only a total is known. With an sl_id and no counted stop order, sl becomes 1.
 */
export function useTradePositionTpslCount(position: TradePosition): TradePositionTpslCount {
  const { market, position_side: positionSide, tpsl } = position;
  const { data } = useQueryRealtime(tradeOrderListQuery({ market, positionSide }), {
    select: (cache) => tradePositionTpslCount(cache, position),
  });
  // The position itself knows the orders that guard all of it, also one that isn't listed.
  return {
    slPartial: false,
    tpPartial: false,
    ...data,
    sl: data?.sl || (tpsl?.sl_id ? 1 : 0),
    tp: data?.tp || (tpsl?.tp_id ? 1 : 0),
  };
}
