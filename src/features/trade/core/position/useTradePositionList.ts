/*
 * Subscribes to the realtime position list through one argument-free query, so that hooks
 * selecting a single position or a count differ only in their options and not in what they
 * request.
 */
import type { QueryHookOptions } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { type TradePositionList, tradePositionListQuery } from './tradePositionListQuery';

export type TradePositionListOptions<Selected = TradePositionList> = QueryHookOptions<
  TradePositionList,
  Selected
> & { subscribed?: boolean };

export function useTradePositionList<Selected = TradePositionList>(
  options?: TradePositionListOptions<Selected>,
) {
  return useQueryRealtime(tradePositionListQuery(), options);
}
