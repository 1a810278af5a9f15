import { useEffect, useState } from 'react';
import { marketListQuery } from '#/features/markets/core/market/api/marketListQuery';
import { marketCacheGetMeta } from '#/features/markets/core/market/marketCache';
import { TradeTab, tradeTabIsTerminal } from '#/features/markets/core/market/TradeTab';
import { useMarketMeta } from '#/features/markets/core/market/useMarketMeta';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useStore } from '#/shared/designSystem';
import { useTabRoute } from '#/shared/navigation/tab/useTabRoute';
import { useNavigationRouteConsume } from '#/shared/navigation/utils/useNavigationRouteConsume';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { tradeTabPage } from '../components/header/TradeTabs';
import type { TradeRoute, TradeRouteChange } from '../core/route/TradeRoute';
import { tradeRouteMarketDerive } from '../core/route/tradeRouteMarketDerive';
import { tradeRouteChangeJoin, tradeRouteUpdate } from '../core/route/tradeRouteUpdate';
import { tradeStore, tradeStoreActions } from '../core/store/tradeStore';

/**
 * What the trade screen shows: where the user left it, or what it was just opened with. The market
 * is one that the tab can show; the chosen one returns with its own tab.
 */
export function useTradeRoute(): {
  route: TradeRoute;
  change: (change: TradeRouteChange) => void;
  /** Grows each time that the screen is opened for an order, not for a list. */
  openings: number;
} {
  const opened = useTabRoute<'Trade'>();
  const last = useStore(tradeStore, ({ lastRouteV2 }) => lastRouteV2);
  const { data: markets } = useQuery(marketListQuery());
  const features = useAppFeatures();
  const { setLastRoute } = tradeStoreActions();

  // A link can name anything, and only the exchange's list tells how a market is traded: until then
  // the wish is kept as it came, not what it was taken for.
  const [asked, setAsked] = useState<TradeRouteChange>({});
  const { data: proof } = useMarketMeta(asked.market);
  useEffect(() => {
    if (!proof) return;
    setLastRoute(tradeRouteUpdate(last, asked, markets));
    setAsked({});
  }, [asked, last, markets, proof, setLastRoute]);
  const keep = (change: TradeRouteChange) => {
    const all = tradeRouteChangeJoin(asked, change);
    const isKnown = !all.market || marketCacheGetMeta(markets, all.market);
    setAsked(isKnown ? {} : all);
    if (isKnown) setLastRoute(tradeRouteUpdate(last, all, markets));
  };

  const wanted = tradeRouteUpdate(last, tradeRouteChangeJoin(asked, opened.params ?? {}), markets);
  const isOffered = tradeTabIsTerminal(wanted.mode) || tradeTabPage(wanted.mode, features);
  const chosen = isOffered ? wanted : { ...wanted, mode: TradeTab.Spot };
  const [openings, setOpenings] = useState(0);
  useNavigationRouteConsume(opened, () => {
    keep(opened.params ?? {});
    if (!opened.params?.tab) setOpenings(openings + 1);
  });
  return {
    route: { ...chosen, market: tradeRouteMarketDerive(chosen, markets) },
    change: keep,
    openings,
  };
}
