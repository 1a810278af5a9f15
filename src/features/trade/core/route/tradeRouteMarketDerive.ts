import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import {
  type MarketCache,
  marketCacheGetMeta,
  marketCacheGetValues,
} from '#/features/markets/core/market/marketCache';
import { marketMetaTryGuess } from '#/features/markets/core/market/marketMetaGuess';
import {
  marketNamePerp,
  marketWithBaseStableCoin,
} from '#/features/markets/core/market/marketNames';
import {
  marketFromTradeMode,
  marketMetaIsTradeMode,
} from '#/features/markets/core/market/marketTradeMode';
import {
  TradeMode,
  tradeModeIsFuturesLike,
  tradeTabIntoMode,
} from '#/features/markets/core/market/TradeMode';
import { TradeTab } from '#/features/markets/core/market/TradeTab';
import type { TradeRoute } from './TradeRoute';

/** The market of the same currency that the tab can show. */
function twinName(tab: TradeTab, ticker: string): string | undefined {
  if (tab === TradeTab.TradFi) return undefined;
  const isPair = tab === TradeTab.Spot || tab === TradeTab.Margin;
  return isPair ? marketWithBaseStableCoin(ticker) : marketNamePerp(ticker);
}

/** The route's market where its tab can show it, else the twin on that tab, else the default. */
export function tradeRouteMarketDerive(
  { market, mode: tab }: TradeRoute,
  markets?: MarketCache | null,
): string {
  const mode = tradeTabIntoMode(tab) ?? TradeMode.Spot;
  if (!markets) {
    const guess = marketMetaTryGuess(market);
    return guess && guess.isFutures === tradeModeIsFuturesLike(mode)
      ? market
      : marketFromTradeMode(mode);
  }

  const meta = marketCacheGetMeta(markets, market);
  const fits = (candidate: MarketMeta) =>
    marketMetaIsTradeMode(candidate, tradeTabIntoMode(tab) ?? TradeMode.Futures);
  // The spot tab also shows markets that were listed after the list was loaded.
  if (meta ? fits(meta) : tab === TradeTab.Spot) return market;

  const twin = meta?.stockTicker
    ? marketCacheGetMeta(markets, twinName(tab, meta.stockTicker))
    : undefined;
  return twin && fits(twin)
    ? twin.market
    : marketFromTradeMode(mode, marketCacheGetValues(markets));
}
