/*
 * Joins one chart web view to the hooks that draw on it. useTradeChartPage comes first, because
 * the ref and turn it returns are what the other hooks use to post to the page. Indicators, user
 * lines and the order line each send their own messages down, while messages from the page come up
 * through handleEvent. Only the order hook can keep a message to itself; the others are each shown
 * what it leaves.
 */
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import { useStore, useTheme } from '#/shared/designSystem';
import type { TradeChartMessage } from '../../core/chart/bridge/TradeChartMessage';
import { useMarketInterval } from '../../core/chart/interval/useMarketInterval';
import { useChartIndicators } from '../../core/chart/study/useChartIndicators';
import { useStateIndicators } from '../../core/chart/study/useStateIndicators';
import { TradeChartOrderSurface } from '../../core/chartOrder/TradeChartOrder';
import { useTradeChartOrderAllowed } from '../../core/chartOrder/useTradeChartOrderEnabled';
import { tradeStore } from '../../core/store/tradeStore';
import type { TradeCaptureViewMode } from '../../utils/analytics/tradeCaptureSources';
import { TVWebView } from '../chart/TVWebView';
import { useChartUserInfo } from './useChartUserInfo';
import { useTradeChartOrder } from './useTradeChartOrder';
import { useTradeChartPage } from './useTradeChartPage';

type TradeChartHostProps = {
  market: MarketMeta;
  mode: TradeMode;
  /** Where a picked price goes: to the chart's own order by default. */
  surface?: TradeChartOrderSurface;
  viewMode: TradeCaptureViewMode;
};

/** A market's chart with the user's indicators, orders and positions; a price begins an order. */
export function TradeChartHost({ market, mode, surface, viewMode }: TradeChartHostProps) {
  const { color } = useTheme();
  const chartStyle = useStore(tradeStore, (state) => state.chartStyle);
  const interval = useMarketInterval(market.market);
  const page = useTradeChartPage();
  const { turn, tvRef } = page;
  // Used twice below, for the crosshair menu and for the order hook, and the two must agree: with
  // the menu on and the hook disabled, a press on the menu's plus would be ignored.
  const canOrder = useTradeChartOrderAllowed(market, mode);

  const indicators = useChartIndicators(tvRef, useStateIndicators());
  // Besides posting lines, this returns the user's deals, which also go to the web view as a prop.
  const userInfo = useChartUserInfo(market, { canCancel: true, turn, tvRef });
  const order = useTradeChartOrder({
    isEnabled: canOrder,
    market,
    mode,
    surface: surface ?? TradeChartOrderSurface.Chart,
    turn,
    tvRef,
    viewMode,
  });

  const handleEvent = (message: TradeChartMessage) => {
    // The order hook must be asked first. A tap that begins or moves an order returns true here
    // and isn't handled a second time by the page, the indicators or the user's lines.
    if (order.onEvent(message)) return true;
    page.onEvent(message);
    indicators.onEvent(message);
    userInfo.onEvent(message);
    return false;
  };

  return (
    <TVWebView
      chartStyle={chartStyle}
      colorConfig={{ background: color.bg, grid: color.buttonSecondary }}
      deals={userInfo.deals}
      hasCrosshairMenu={canOrder}
      interval={interval}
      market={market}
      onChartReady={page.onChartReady}
      onEvent={handleEvent}
      tvRef={tvRef}
    />
  );
}
