/*
 * Draws the order book of a market as two curves and refreshes it at an interval. The query's
 * answer passes through depthCurves, and the result feeds both the chart's option and the tooltip.
 * The chart reports the pointer through its hover state, and the measured size of the view limits
 * where the tooltip may go. Until the query has succeeded, a loader or a failure with a retry lies
 * over the chart.
 */
import { useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import {
  tradeMarketAmountPrecision,
  tradeMarketPricePrecision,
} from '#/features/markets/core/market/tradePrecision';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  Chart,
  type ChartHover,
  chartTooltipBoxAwayFromPointer,
  Loader,
  Styles,
  useChartHover,
  useStore,
  useTheme,
} from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import { formatMarket } from '#/shared/localization/formatMarket';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { tradeDepthChartAggregation } from '../../core/orderBook/tradeDepthChartAggregation';
import { tradeDepthChartQuery } from '../../core/orderBook/tradeDepthChartQuery';
import { TradeStorePerformance } from '../../core/store/TradeStorePerformance';
import { tradeStore } from '../../core/store/tradeStore';
import { useViewSize } from '../orderBook/useViewSize';
import { TradePanelFailed } from '../TradePanelFailed';
import { DEPTH_CHART_GRID, depthChartOption } from './depthChartOption';
import { type DepthCurves, depthCurves, depthPointNearest } from './depthCurves';
import { DEPTH_TOOLTIP_SIZE, TradeDepthChartTooltip } from './TradeDepthChartTooltip';

/**
 * Milliseconds. With medium performance the book is fetched a third as often, and the chart's
 * animation is off too.
 */
const REFRESH_INTERVAL = 5000;
const REFRESH_INTERVAL_MEDIUM = 15_000;

type TradeDepthChartProps = { market: MarketMeta; style?: StyleProp<ViewStyle> };

/** How much a market's order book holds on both sides of its price. */
export function TradeDepthChart({ market, style }: TradeDepthChartProps) {
  const theme = useTheme();
  const isMedium = useStore(
    tradeStore,
    ({ performance }) => performance === TradeStorePerformance.Medium,
  );
  // The conversion to curves happens in select, so the rest of the component never sees the raw
  // book. An empty book gives undefined, which is why the data is checked on its own below and not
  // inferred from success.
  const { data, isError, isSuccess, refetch } = useQuery(
    tradeDepthChartQuery({
      aggregation: tradeDepthChartAggregation(market),
      market: market.tradeMarketName,
    }),
    { refetchInterval: isMedium ? REFRESH_INTERVAL_MEDIUM : REFRESH_INTERVAL, select: depthCurves },
  );
  const { hover, onMake } = useChartHover();
  const { onLayout, size } = useViewSize();

  const precision = tradeMarketPricePrecision(market);
  // Without curves the option is an empty object, so the chart can be mounted before the first
  // answer.
  const option = () =>
    data ? depthChartOption({ curves: data, isAnimated: !isMedium, precision, theme }) : {};
  return (
    <View onLayout={onLayout} style={[styles.frame, style]} testID="TradeDepthChart">
      <Chart
        accessibilityLabel={t('chart.depthChart.label', { market: formatMarket(market.market) })}
        onMake={onMake}
        option={option}
        style={Styles.absoluteFill}
      />
      {data && hover && size && <Tooltip curves={data} hover={hover} market={market} size={size} />}
      {!isSuccess && (
        <View style={styles.state}>
          {isError ? (
            <TradePanelFailed onRetry={refetch} title={t('chart.depthChart.failed')} />
          ) : (
            <Loader size={32} />
          )}
        </View>
      )}
    </View>
  );
}

type TooltipProps = {
  curves: DepthCurves;
  hover: ChartHover;
  market: MarketMeta;
  size: { height: number; width: number };
};

/**
 * Finds the curve's point nearest to the hovered price and places the box beside it. The box is
 * first placed by an assumed size; once onSize reports the real one, the state changes and the
 * position is worked out again.
 */
function Tooltip({ curves, hover, market, size }: TooltipProps) {
  const [boxSize, setBoxSize] = useState(DEPTH_TOOLTIP_SIZE);
  // There is no point when the hovered side is empty, for example right of the middle in a book
  // with bids only. Then no tooltip is shown.
  const point = depthPointNearest(curves, hover.value[0]);
  if (!point) return null;
  const [dotX, dotY] = hover.toPixel([point.price, point.total]);
  // The strip of 24 below the grid belongs to the price labels. In a view 300 high the guide ends
  // at 276, and the box gets the same limit.
  const bottom = size.height - DEPTH_CHART_GRID.bottom;
  // Compares by identity, which works because depthPointNearest returns an object out of these
  // same arrays. A copied point would always count as an ask. For a bid at 80 the box starts at
  // 92; for an ask at 300 with a box 140 wide it starts at 148.
  const isBid = curves.bids.includes(point);
  const box = chartTooltipBoxAwayFromPointer({
    bottom,
    boxSize,
    pointerY: dotY,
    top: 0,
    width: size.width,
    // On the far side of the middle the curve and the finger stay in sight.
    x: isBid ? dotX + 12 : dotX - boxSize.width - 12,
  });
  return (
    <TradeDepthChartTooltip
      amount={formatAmount(point.amount, {
        currency: market.stockTicker,
        exact: true,
        prec: tradeMarketAmountPrecision(market),
      })}
      color={isBid ? 'buttonBuy' : 'buttonSell'}
      layout={{ ...box, dotX, dotY, guideHeight: bottom }}
      moneyTicker={market.moneyTicker}
      onSize={setBoxSize}
      price={formatAmount(point.price, {
        currency: market.moneyTicker,
        exact: true,
        prec: tradeMarketPricePrecision(market),
      })}
      range={formatPercent((100 * (point.price - curves.middle)) / curves.middle, {
        exact: true,
        prec: 3,
        sign: true,
      })}
      stockTicker={market.stockTicker}
    />
  );
}

const styles = Styles.create({
  frame: { flexGrow: 1, minHeight: 200 },
  state: {
    ...Styles.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
