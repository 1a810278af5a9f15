import { useQuery } from '#/shared/api/core/query/useQuery';
import { useStore } from '#/shared/designSystem';
import { useTabRoute } from '#/shared/navigation/tab/useTabRoute';
import { useNavigationRouteConsume } from '#/shared/navigation/utils/useNavigationRouteConsume';
import { marketListQuery } from '../core/market/api/marketListQuery';
import type { TradeRoute, TradeRouteChange } from '../core/route/TradeRoute';
import { tradeRouteMarketDerive } from '../core/route/tradeRouteMarketDerive';
import { tradeRouteUpdate } from '../core/route/tradeRouteUpdate';
import { tradeStore, tradeStoreActions } from '../core/store/tradeStore';

/**
 * What the trade screen shows: where the user left it, or what it was just opened with. The market
 * is one that the tab can show; the chosen one returns with its own tab.
 */
export function useTradeRoute(): { route: TradeRoute; change: (change: TradeRouteChange) => void } {
  const opened = useTabRoute<TradeRouteChange | undefined>();
  const last = useStore(tradeStore, ({ lastRouteV2 }) => lastRouteV2);
  const { data: markets } = useQuery(marketListQuery());
  const { setLastRoute } = tradeStoreActions();
  const chosen = opened.params ? tradeRouteUpdate(last, opened.params, markets) : last;
  useNavigationRouteConsume(opened, () => setLastRoute(chosen));
  return {
    route: { ...chosen, market: tradeRouteMarketDerive(chosen, markets) },
    change: (change) => setLastRoute(tradeRouteUpdate(chosen, change, markets)),
  };
}
