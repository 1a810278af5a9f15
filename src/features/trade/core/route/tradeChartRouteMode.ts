import type { MarketMeta } from '../market/MarketMeta';
import { marketIntoTradeMode } from '../market/marketTradeMode';
import { TradeMode } from '../TradeMode';

/** The mode that a chart was opened in. Links name a market alone, or anything at all. */
export function tradeChartRouteMode(mode: string | undefined, market: MarketMeta): TradeMode {
  const named = Object.values(TradeMode).find((each) => each === mode);
  return named ?? marketIntoTradeMode(market, TradeMode.Spot);
}
