/*
 * Turns a tab and a trade mode into the history's route, with the market as a filter for open
 * orders only.
 */
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import type { HistoryRouteParams } from '#/shared/appMode/historyNavigate';
import { TradeUserInfoTab } from '../core/TradeUserInfoTab';

/** Where in the history the past of what a tab lists is found. */
export function tradeHistoryParams(
  tab: TradeUserInfoTab,
  mode: TradeMode,
  market: string | undefined,
): HistoryRouteParams {
  const isOrders = tab === TradeUserInfoTab.OpenOrders;
  const filterMarket = isOrders ? market : undefined;
  // Positions go to the collateral history even in spot mode; any other spot tab lands on the spot
  // orders.
  if (mode === TradeMode.Spot && tab !== TradeUserInfoTab.Positions) {
    return { filterMarket, tab: 'spot', subTab: 'orders' };
  }
  const subTab = isOrders ? 'collateralOrders' : 'collateralPositions';
  return { filterMarket, tab: 'collateral', subTab };
}
