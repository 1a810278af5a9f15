import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import {
  type TradeOrderCache,
  TradeOrderCacheTag,
  tradeOrderCacheDataIterate,
} from '../openOrder/TradeOrderCache';
import { TradeOrderListTpslFilter } from '../openOrder/TradeOrderListFilter';
import { tradeOrderListQuery } from '../openOrder/tradeOrderListQuery';
import {
  tradeOrderIsPositionSl,
  tradeOrderIsPositionTp,
  tradeOrderIsSl,
  tradeOrderIsTp,
} from '../order/tradeOrderTpsl';
import type { TradePosition } from './TradePosition';

/** How many orders guard a position; "partial" when one of them guards only a part of it. */
type TradePositionTpslCount = {
  sl: number;
  slPartial: boolean;
  tp: number;
  tpPartial: boolean;
};

function tradePositionTpslCount(cache: TradeOrderCache): TradePositionTpslCount | null {
  if (cache.tag === TradeOrderCacheTag.Total) return null;
  const count = { sl: 0, slPartial: false, tp: 0, tpPartial: false };
  for (const order of tradeOrderCacheDataIterate(cache.data)) {
    if (tradeOrderIsSl(order)) {
      count.sl += 1;
      count.slPartial ||= !tradeOrderIsPositionSl(order);
    }
    if (tradeOrderIsTp(order)) {
      count.tp += 1;
      count.tpPartial ||= !tradeOrderIsPositionTp(order);
    }
  }
  return count;
}

export function useTradePositionTpslCount({
  market,
  position_side: positionSide,
  tpsl,
}: Pick<TradePosition, 'market' | 'position_side' | 'tpsl'>): TradePositionTpslCount {
  const { data } = useQueryRealtime(
    tradeOrderListQuery({ market, positionSide, tpsl: TradeOrderListTpslFilter.OnlyTpsl }),
    { select: tradePositionTpslCount },
  );
  // The position itself knows the orders that guard all of it.
  return (
    data ?? {
      sl: tpsl?.sl_id ? 1 : 0,
      slPartial: false,
      tp: tpsl?.tp_id ? 1 : 0,
      tpPartial: false,
    }
  );
}
