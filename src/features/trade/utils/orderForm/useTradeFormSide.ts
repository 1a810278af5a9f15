import { type TradeMode, tradeModeIsFuturesLike } from '#/features/markets/core/market/TradeMode';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { TradeFormSide, tradeFormSideIsSimple } from '../../core/order/TradeFormSide';
import { TradePositionMode } from '../../core/position/TradePositionMode';
import { tradePositionModeQuery } from '../../core/position/tradePositionModeQuery';

/** The side that a form shows: accounts in hedge mode open and close, all others buy and sell. */
export function useTradeFormSide(side: TradeFormSide, mode: TradeMode): TradeFormSide {
  const { data: positionMode } = useQuery(tradePositionModeQuery());
  const isHedge = tradeModeIsFuturesLike(mode) && positionMode === TradePositionMode.Hedge;
  if (isHedge !== tradeFormSideIsSimple(side)) return side;
  return isHedge ? TradeFormSide.Open : TradeFormSide.Buy;
}
