/*
 * Shows a market's chart at a fixed height, for use inside a preview. useTradeChartPage hands out
 * a ref to the web view and a turn, and the position and order hooks post their lines to the page
 * through these two. Messages from the page come back to handleEvent, which offers them to the
 * order hook before anyone else. A picked price is kept in the chart order store under the Preview
 * surface, apart from orders of other surfaces, until the component unmounts.
 */
import { useEffect } from 'react';
import { View } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { marketIntoTradeMode } from '#/features/markets/core/market/marketTradeMode';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { Styles, SvgKxt, useStore, useTheme } from '#/shared/designSystem';
import type { TradeChartMessage } from '../../core/chart/bridge/TradeChartMessage';
import { useMarketInterval } from '../../core/chart/interval/useMarketInterval';
import { TradeChartOrderSurface } from '../../core/chartOrder/TradeChartOrder';
import { tradeChartOrderStoreActions } from '../../core/chartOrder/tradeChartOrderStore';
import { useTradeChartOrderEnabled } from '../../core/chartOrder/useTradeChartOrderEnabled';
import { tradeStore } from '../../core/store/tradeStore';
import { TradeCaptureViewMode } from '../../utils/analytics/tradeCaptureSources';
import { NO_VOLUME, TVWebView } from '../chart/TVWebView';
import { useChartUserPositions } from './useChartUserPositions';
import { useTradeChartOrder } from './useTradeChartOrder';
import { useTradeChartPage } from './useTradeChartPage';

type PreviewChartProps = { height: number; isReadOnly?: boolean; market: MarketMeta };

/** The chart inside a preview; a price picked on it goes into the form above. */
export function PreviewChart({ height, isReadOnly, market }: PreviewChartProps) {
  const { color } = useTheme();
  const chartStyle = useStore(tradeStore, (state) => state.chartStyle);
  const interval = useMarketInterval(market.market);
  // The hook has to stay on the left of the &&. On the right it would be skipped for a read-only
  // preview, and React needs the same hooks in each render.
  const isOrdering = useTradeChartOrderEnabled() && !isReadOnly;
  const page = useTradeChartPage();
  const { turn, tvRef } = page;
  const positions = useChartUserPositions(market, { canCancel: false, turn, tvRef });
  const order = useTradeChartOrder({
    isEnabled: isOrdering,
    market,
    mode: marketIntoTradeMode(market, TradeMode.Spot),
    surface: TradeChartOrderSurface.Preview,
    turn,
    tvRef,
    viewMode: TradeCaptureViewMode.Vertical,
  });
  // Empty dependencies tie the clean-up to unmounting, so a re-render or another market doesn't
  // wipe the order. The record lives in a store and would otherwise outlast the preview.
  useEffect(() => () => tradeChartOrderStoreActions().clear(TradeChartOrderSurface.Preview), []);
  const handleEvent = (message: TradeChartMessage) => {
    // True ends the matter: the page and position handlers then never see the message. While
    // isOrdering is false the order hook answers false to everything, so taps go on to them.
    if (order.onEvent(message)) return true;
    page.onEvent(message);
    positions.onEvent(message);
    return false;
  };
  return (
    <View style={{ height }}>
      <TVWebView
        chartStyle={chartStyle}
        colorConfig={{ background: color.bg, grid: color.buttonSecondary }}
        hasCrosshairMenu={isOrdering}
        interval={interval}
        market={market}
        onChartReady={page.onChartReady}
        onEvent={handleEvent}
        studiesOverrides={NO_VOLUME}
        tvRef={tvRef}
      />
      <View pointerEvents="none" style={styles.watermark}>
        <SvgKxt height={20} mainColor={color.bgLayer3} width={20} />
      </View>
    </View>
  );
}

const styles = Styles.create({
  watermark: { bottom: 36, left: 8, opacity: 0.5, position: 'absolute' },
});
