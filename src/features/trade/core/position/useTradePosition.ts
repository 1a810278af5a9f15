import type { TradePosition } from './TradePosition';
import { type TradePositionListOptions, useTradePositionList } from './useTradePositionList';

/** The position of an id; nothing once it is closed. */
export function useTradePosition(
  id: TradePosition['id'],
  options?: TradePositionListOptions<TradePosition | undefined>,
) {
  return useTradePositionList<TradePosition | undefined>({
    select: (positions) => positions.get(id),
    ...options,
  });
}
