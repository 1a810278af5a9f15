/*
 * Selects the number of positions; a select given in options replaces it.
 */
import { type TradePositionListOptions, useTradePositionList } from './useTradePositionList';

export function useTradePositionsCount(options?: TradePositionListOptions<number>) {
  return useTradePositionList<number>({ select: (positions) => positions.size, ...options });
}
