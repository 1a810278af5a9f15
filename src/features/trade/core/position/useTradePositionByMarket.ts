// Not used yet: for screens that know a market and want its position.
import type { TradePosition } from './TradePosition';
import type { TradePositionSide } from './TradePositionSide';
import { type TradePositionListOptions, useTradePositionList } from './useTradePositionList';

type Filter = {
  /** The market's name on the trade socket. */
  market: string;
  positionSide: TradePositionSide;
};

/** The open position of a market and position side, if there is one. */
export function useTradePositionByMarket(
  filter: Filter | null | undefined,
  options?: TradePositionListOptions<TradePosition | undefined>,
) {
  return useTradePositionList<TradePosition | undefined>({
    select: (positions) =>
      [...positions.values()].find(
        ({ market, position_side }) =>
          market === filter?.market && position_side === filter.positionSide,
      ),
    ...options,
  });
}
