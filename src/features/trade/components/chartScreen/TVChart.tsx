/*
 * Lays out a market's chart under a row of controls. The interval is read with useMarketInterval
 * and written to the trade store per market. TradeChartHost reads it with the same hook, so a
 * selection reaches the chart through shared state and not through a prop. The remaining controls
 * get at most the market and mode, and the host does the talking with the chart page.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import { Styles } from '#/shared/designSystem';
import { useMarketInterval } from '../../core/chart/interval/useMarketInterval';
import type { TradeChartOrderSurface } from '../../core/chartOrder/TradeChartOrder';
import { tradeStoreActions } from '../../core/store/tradeStore';
import { TradeCaptureViewMode } from '../../utils/analytics/tradeCaptureSources';
import { ExpandChartButton } from '../chart/ExpandChartButton';
import { IndicatorsButton } from '../chart/IndicatorsButton';
import { IntervalSelect } from '../chart/IntervalSelect';
import { OrderSettings } from '../chart/OrderSettings';
import { StyleSelect } from '../chart/StyleSelect';
import { TradeChartHost } from './TradeChartHost';

type TVChartProps = {
  market: MarketMeta;
  mode: TradeMode;
  /**
   * Applied after the base style, so a caller's value wins, even over the gap between header and
   * chart.
   */
  style?: StyleProp<ViewStyle>;
  /**
   * Passed on untouched; when it is left out, the host falls back to the Chart surface.
   */
  surface?: TradeChartOrderSurface;
};

/** The chart of a market with its controls above it. */
export function TVChart({ market, mode, style, surface }: TVChartProps) {
  const interval = useMarketInterval(market.market);
  return (
    <View style={[styles.chart, style]} testID="TVChart">
      <View style={styles.header}>
        <IntervalSelect
          market={market.market}
          onSelect={(next) => tradeStoreActions().setInterval(market.market, next)}
          style={styles.interval}
          value={interval}
        />
        <View style={styles.buttons}>
          <IndicatorsButton market={market} />
          <StyleSelect />
          <OrderSettings />
          <ExpandChartButton disabled={false} market={market} mode={mode} />
        </View>
      </View>
      <TradeChartHost
        market={market}
        mode={mode}
        surface={surface}
        viewMode={TradeCaptureViewMode.Vertical}
      />
    </View>
  );
}

/**
 * The interval select takes whatever width the buttons leave, and minWidth 0 lets it shrink below
 * its content before the buttons are pushed out of the row.
 */
const styles = Styles.create({
  chart: { gap: 8 },
  header: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: 8,
    marginHorizontal: 16,
    // Away from the tabs above, so that a finger hits either.
    marginTop: 8,
  },
  interval: { flex: 1, minWidth: 0 },
  buttons: { alignItems: 'center', flexDirection: 'row', gap: 12, justifyContent: 'flex-end' },
});
