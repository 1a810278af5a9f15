import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { marketIntoTradeMode } from '#/features/markets/core/market/marketTradeMode';
import { TradeMode } from '#/features/markets/core/market/TradeMode';

/** The mode that a chart was opened in. Links name a market alone, or anything at all. */
export function tradeChartRouteMode(mode: string | undefined, market: MarketMeta): TradeMode {
  const named = Object.values(TradeMode).find((each) => each === mode);
  return named ?? marketIntoTradeMode(market, TradeMode.Spot);
}
