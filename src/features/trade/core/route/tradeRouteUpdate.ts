import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { type MarketCache, marketCacheGetMeta } from '#/features/markets/core/market/marketCache';
import { marketMetaTryGuess } from '#/features/markets/core/market/marketMetaGuess';
import { TradeTab } from '#/features/markets/core/market/TradeTab';
import type { TradeRoute, TradeRouteChange } from './TradeRoute';

const FUTURES_TABS: TradeTab[] = [TradeTab.Futures, TradeTab.TradFi];

/** The tab for a newly chosen market: the current one wherever it fits. */
function tabForMarket(market: MarketMeta, current: TradeTab): TradeTab {
  if (market.isTradFiFutures) return TradeTab.TradFi;
  if (market.isFutures) return TradeTab.Futures;
  return !market.isMargin || FUTURES_TABS.includes(current) ? TradeTab.Spot : current;
}

/** Two changes in one. The tab was chosen for the market of its time. */
export function tradeRouteChangeJoin(
  first: TradeRouteChange,
  next: TradeRouteChange,
): TradeRouteChange {
  return {
    market: next.market ?? first.market,
    mode: next.mode ?? (next.market ? undefined : first.mode),
    side: next.side ?? first.side,
    tab: next.tab ?? first.tab,
  };
}

/** The route after the user chose another market, tab or side. */
export function tradeRouteUpdate(
  route: TradeRoute,
  change: TradeRouteChange,
  markets?: MarketCache | null,
): TradeRoute {
  const next = {
    market: change.market ?? route.market,
    mode: change.mode ?? route.mode,
    side: change.side ?? route.side,
    tab: change.tab ?? route.tab,
  };
  if (!change.market || change.mode) return next;

  const meta = markets
    ? marketCacheGetMeta(markets, change.market)
    : marketMetaTryGuess(change.market);
  return meta ? { ...next, mode: tabForMarket(meta, route.mode) } : next;
}
