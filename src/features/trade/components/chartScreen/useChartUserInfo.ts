/*
 * Bundles the hooks for orders, positions, alerts and deals, giving them the same market, ref and
 * turn, and returns the deals with one handler for messages from the page.
 */
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradeChartMessage } from '../../core/chart/bridge/TradeChartMessage';
import { useChartUserAlerts } from './useChartUserAlerts';
import { useChartUserDeals } from './useChartUserDeals';
import { useChartUserOrders } from './useChartUserOrders';
import { useChartUserPositions } from './useChartUserPositions';
import type { TradeChartPageTurn } from './useTradeChartPage';

/** Draws on a chart what the user has placed and holds on its market. */
export function useChartUserInfo(
  market: MarketMeta,
  options: TradeChartPageTurn & { canCancel: boolean },
) {
  const orders = useChartUserOrders(market, options);
  const positions = useChartUserPositions(market, options);
  useChartUserAlerts(market, options);
  return {
    deals: useChartUserDeals(market, options),
    // Both may see each message: orders react to cancel_order and positions to close_position, so
    // nothing is handled twice.
    onEvent: (message: TradeChartMessage) => {
      orders.onEvent(message);
      positions.onEvent(message);
    },
  };
}
