import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { envTrade } from '#/shared/env/utils/envRegion';
import {
  type TradeSideExtended,
  tradeSideExtendedIsBuy,
} from '../../core/position/TradeSideExtended';
import type { TradeFormValues } from './TradeFormValues';

/** Whether a market order counts its amount in base currency; a spot buy may say what to spend. */
export function tradeFormMarketIsStock(
  { isStock }: Pick<TradeFormValues, 'isStock'>,
  { mode, side }: { mode: TradeMode; side: TradeSideExtended },
): boolean {
  return mode === TradeMode.Spot && tradeSideExtendedIsBuy(side) ? (isStock ?? false) : true;
}

/** Whether to ask the exchange what a market order would bring before it is placed. */
export function tradeFormMarketShouldPreMatch(mode: TradeMode): boolean {
  return envTrade().isSlippageSupported && mode === TradeMode.Spot;
}
