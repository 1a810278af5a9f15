// Not used yet: for screens that show a position with its own orders.
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import type { QueryHookOptions } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import type { TradeOrderCache } from '../openOrder/TradeOrderCache';
import { tradeOrderListQuery } from '../openOrder/tradeOrderListQuery';
import type { TradePosition } from './TradePosition';

type Options<Selected> = QueryHookOptions<TradeOrderCache, Selected> & { subscribed?: boolean };

/** The open orders of a position. */
export function useTradePositionOrderList<Selected = TradeOrderCache>(
  position: Pick<TradePosition, 'market' | 'position_side'> | null | undefined,
  options?: Options<Selected>,
) {
  return useQueryRealtime<TradeOrderCache, Selected>(
    position
      ? tradeOrderListQuery({ market: position.market, positionSide: position.position_side })
      : queryConfigSkip(tradeOrderListQuery),
    options,
  );
}
