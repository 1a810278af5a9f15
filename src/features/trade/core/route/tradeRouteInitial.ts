import type { MarketCache } from '#/features/markets/core/market/marketCache';
import { MARKET_BTC_PERP } from '#/features/markets/core/market/marketConstants';
import { TradeTab } from '#/features/markets/core/market/TradeTab';
import { tradeStore } from '../store/tradeStore';
import type { TradeRoute, TradeRouteChange } from './TradeRoute';
import { tradeRouteMarketDerive } from './tradeRouteMarketDerive';
import { tradeRouteUpdate } from './tradeRouteUpdate';

/** Where the trade screen opens: where the user left it, changed as asked. */
export function tradeRouteInitial(
  change?: TradeRouteChange | null,
  markets?: MarketCache | null,
): TradeRoute {
  const { lastRouteV2 } = tradeStore.getState();
  return change ? tradeRouteUpdate(lastRouteV2, change, markets) : lastRouteV2;
}

/** The futures market that the user looked at last, for screens that begin with one. */
export function tradeRouteLastFuturesMarket(markets?: MarketCache | null): string {
  const { lastRouteV2 } = tradeStore.getState();
  const isFutures = lastRouteV2.mode === TradeTab.Futures || lastRouteV2.mode === TradeTab.TradFi;
  return isFutures ? tradeRouteMarketDerive(lastRouteV2, markets) : MARKET_BTC_PERP;
}
