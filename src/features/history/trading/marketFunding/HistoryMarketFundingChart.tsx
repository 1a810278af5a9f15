/*
 * Draws a market's funding rates as a line over time and, while the user points at it, a tooltip
 * with the date and rate of one point. Helpers from fundingChart prepare the points, the axis
 * limits and the ticks, and here they become the chart's options. The tooltip consists of views
 * above the chart: the pointer's time picks a point, the chart converts it to pixels, and the box
 * is placed beside it. The sizes of the view and of the box are kept in state, so each measurement
 * leads to a render with a better position.
 */
import { useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import {
  Chart,
  type ChartHover,
  type ChartOption,
  ChartTooltipBox,
  ChartTooltipCell,
  ChartTooltipDot,
  ChartTooltipGuide,
  ChartTooltipOverlay,
  chartTooltipBoxAwayFromPointer,
  colorFromChange,
  Styles,
  type Theme,
  useChartHover,
  useTheme,
} from '#/shared/designSystem';
import { formatMarket } from '#/shared/localization/formatMarket';
import { formatRatioAsPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { dateFromMilliseconds } from '#/shared/time/date';
import { dateFormat, dateFormatWithMask } from '#/shared/time/dateFormat';
import { DURATION_DAY } from '#/shared/time/duration';
import {
  type HistoryFundingChartData,
  historyFundingChartDataMake,
  historyFundingChartDotsAreShown,
  historyFundingChartHover,
  historyFundingChartTimeTicks,
} from './fundingChart';
import type { MarketFunding } from './marketFunding';

/** The rates stand at the right, beside the curve; at the left the first day has half its width. */
const GRID = { bottom: 28, left: 24, right: 52, top: 16 };
/** Until it is measured. */
const BOX_SIZE = { height: 56, width: 180 };
/**
 * Between the guide and the near edge of the box, on whichever side the box stands.
 */
const BOX_GAP = 12;

/**
 * The points come with axis limits already computed, so the chart doesn't choose its own range or
 * steps. The smallest rate label is hidden, and the series is silent because hovering is handled
 * outside it.
 */
function chartOption(data: HistoryFundingChartData, { color }: Theme): ChartOption {
  const { points, rateAxisInterval, rateAxisMax, rateAxisMin, timeMax, timeMin } = data;
  const label = { color: color.textHint, fontSize: 10 };
  const ticks = historyFundingChartTimeTicks(data);
  // Over more than a day the labels are dates; up to and including exactly 24 hours they are
  // times, as dates would hardly differ.
  const mask = timeMax - timeMin > DURATION_DAY ? 'DD MMM' : 'HH:mm';
  return {
    animation: false,
    grid: GRID,
    xAxis: {
      type: 'value',
      axisLabel: {
        ...label,
        customValues: ticks,
        formatter: (time: number) => dateFormatWithMask(dateFromMilliseconds(time), { mask }),
      },
      axisLine: { show: false },
      axisTick: { show: false },
      // A single point stands in the middle.
      max: timeMax > timeMin ? timeMax : timeMax + 1,
      min: timeMax > timeMin ? timeMin : timeMin - 1,
      splitLine: { show: false },
    },
    yAxis: {
      type: 'value',
      axisLabel: {
        ...label,
        formatter: (rate: number) => formatRatioAsPercent(rate, { prec: 4 }),
        showMinLabel: false,
      },
      axisLine: { show: false },
      axisTick: { show: false },
      interval: rateAxisInterval,
      max: rateAxisMax,
      min: rateAxisMin,
      position: 'right',
      splitLine: { lineStyle: { color: color.bgLayer3 } },
    },
    series: [
      {
        type: 'line',
        data: points,
        itemStyle: { color: color.accentBlue },
        lineStyle: { color: color.accentBlue, width: 1.5 },
        showSymbol: historyFundingChartDotsAreShown(data),
        silent: true,
        symbol: 'circle',
        symbolSize: 5,
      },
    ],
  };
}

type Size = { height: number; width: number };

type TooltipHover = {
  /** In the chart's coordinates. */
  layout: {
    /**
     * The dot stands at the same x.
     */
    guideX: number;
    guideTop: number;
    guideBottom: number;
    dotY: number;
    /**
     * The box's left edge, already on the side chosen for it.
     */
    boxX: number;
    boxY: number;
  };
  date: string;
  /**
   * Kept beside its text because the tooltip's colour depends on the number.
   */
  rate: number;
  rateText: string;
};

type TooltipProps = { hover: TooltipHover; onSize: (size: Size) => void };

/**
 * Draws what tooltipHover has laid out and hands the measured size of the box back through onSize,
 * for the next layout to use.
 */
function HistoryMarketFundingChartTooltip({ hover, onSize }: TooltipProps) {
  const { date, layout, rate, rateText } = hover;
  return (
    <ChartTooltipOverlay>
      <ChartTooltipGuide bottom={layout.guideBottom} top={layout.guideTop} x={layout.guideX} />
      <ChartTooltipDot color="accentBlue" x={layout.guideX} y={layout.dotY} />
      <ChartTooltipBox minWidth={BOX_SIZE.width} onSize={onSize} x={layout.boxX} y={layout.boxY}>
        <ChartTooltipCell text={date} title={t('history.type.date')} />
        <ChartTooltipCell
          text={rateText}
          textColor={colorFromChange(rate)}
          title={t('history.fundingRate')}
        />
      </ChartTooltipBox>
    </ChartTooltipOverlay>
  );
}

/**
 * Gathers all that the tooltip shows, in pixels and in text, or gives undefined when no point
 * belongs to the finger's place.
 */
function tooltipHover(
  data: HistoryFundingChartData,
  finger: ChartHover,
  size: Size,
  boxSize: Size,
): TooltipHover | undefined {
  // Only the time under the finger counts, not its height, so it needn't touch the curve.
  const point = historyFundingChartHover(data, finger.value[0]);
  if (!point) return undefined;
  const [time, rate] = point;
  // The point found is converted, not the finger's own place, so the guide and the dot sit on the
  // curve.
  const [guideX, dotY] = finger.toPixel([time, rate]);
  // The guide spans the plot without its margins: in a height of 280 it runs from 16 to 252.
  const [guideTop, guideBottom] = [GRID.top, size.height - GRID.bottom];
  // The half that the point is in decides the box's side. In a width of 360 with a box of 180, a
  // point at 100 puts the box at 100 + 12 = 112, and one at 250 puts it at 250 - 180 - 12 = 58.
  const box = chartTooltipBoxAwayFromPointer({
    bottom: guideBottom,
    boxSize,
    // The point stays in sight.
    pointerY: dotY,
    top: guideTop,
    width: size.width,
    x: guideX < size.width / 2 ? guideX + BOX_GAP : guideX - boxSize.width - BOX_GAP,
  });
  return {
    date: dateFormat(dateFromMilliseconds(time)),
    layout: { ...box, dotY, guideBottom, guideTop, guideX },
    rate,
    rateText: formatRatioAsPercent(rate, { prec: 6 }),
  };
}

type ChartProps = {
  /** The newest first. */
  data: readonly MarketFunding[];
  market: MarketMeta;
  style?: StyleProp<ViewStyle>;
};

/** The rates of a week. */
export function HistoryMarketFundingChart({ data: fundings, market, style }: ChartProps) {
  const theme = useTheme();
  const { hover: finger, onMake } = useChartHover();
  // Undefined until the first layout. There is no tooltip before that, as the guide's lower end
  // and the box's side depend on it.
  const [size, setSize] = useState<Size>();
  // Begins with the estimate, so the first tooltip can be placed before its box has been measured.
  const [boxSize, setBoxSize] = useState<Size>(BOX_SIZE);
  // When this gives nothing to draw, the chart is left out but the view stays, keeping its place
  // and its measured size.
  const data = historyFundingChartDataMake(fundings);
  const hover = data && finger && size && tooltipHover(data, finger, size, boxSize);
  return (
    <View
      onLayout={({ nativeEvent: { layout } }) => setSize(layout)}
      style={style}
      testID="HistoryMarketFundingChart"
    >
      {data && (
        <Chart
          accessibilityLabel={t('history.marketFunding.chart', {
            market: formatMarket(market.market),
          })}
          onMake={onMake}
          option={() => chartOption(data, theme)}
          style={Styles.absoluteFill}
        />
      )}
      {hover && <HistoryMarketFundingChartTooltip hover={hover} onSize={setBoxSize} />}
    </View>
  );
}
