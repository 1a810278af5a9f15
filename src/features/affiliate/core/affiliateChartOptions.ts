/*
 * Turns chart data and a theme into ECharts options for two charts. The statistics chart has one
 * line with a marker on its last point, the conversion chart five lines, one for each counter.
 * Both pass through the same helpers for the line, the date axis and the value axis. They part at
 * the value range, which the statistics data brings along and the conversion chart leaves to
 * ECharts, and at the tooltip box, which only the statistics chart draws. Nothing is kept between
 * calls: theme, size and the flag for hidden balances come with each one.
 */
import type { LineSeriesOption, TooltipComponentOption } from 'echarts';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  type ChartDims,
  type ChartOption,
  chartTooltipMake,
  colorWithOpacity,
  formatYValue,
  type Theme,
} from '#/shared/designSystem';
import { formatNumber } from '#/shared/localization/formatNumber';
import type { ChartDates, ConversionChartData, StatisticsChartData } from './affiliateChartData';
import type { AffiliateConversionMetrics } from './affiliateEnums';

const DASH = [2, 2];
/**
 * The right margin holds the value labels, since the y axis stands on that side, and the bottom
 * one holds the dates.
 */
const defaultGrid = { top: 8, right: 44, bottom: 24, left: 0 };

/** In the order of the funnel. */
export function getConversionColors({ color }: Theme): Record<AffiliateConversionMetrics, string> {
  return {
    linkClicks: color.accentRose,
    signUps: color.accentOrange,
    kycPasses: color.accentViolet,
    firstDeposits: color.accentBlue,
    firstTrades: color.accentGreen,
  };
}

type TooltipOptions = {
  dims: ChartDims;
  theme: Theme;
  withoutUSDT?: boolean;
  isBalanceHidden?: boolean;
};

function getStatisticsTooltip(options: TooltipOptions): TooltipComponentOption {
  const { dims, isBalanceHidden, theme, withoutUSDT = false } = options;
  return {
    ...chartTooltipMake({ dims, theme }),
    valueFormatter: (value) => {
      // The formatter gets 0 instead of the value, so a hidden balance never reaches the text.
      if (isBalanceHidden) return formatYValue(0, true);
      const text = formatNumber(Number(value), { prec: 2 });
      return withoutUSDT ? text : `≈${text} ${CURRENCY_STABLE}`;
    },
  };
}

type YAxisOptions = { isBalanceHidden: boolean; isIntegers?: boolean; theme: Theme };
type YRange = Partial<Pick<StatisticsChartData, 'yInterval' | 'yMax' | 'yMin'>>;

function getDefaultConversYAxis({ isBalanceHidden, isIntegers, theme }: YAxisOptions) {
  const { bgLayer3, textHead } = theme.color;
  const formatter = (value: number, index: number) => {
    // Ticks count from 0 at the lower end, so the labels fall on ticks 1, 3, 5 and so on.
    if (index % 2 === 0) return '';
    const text = formatYValue(value, isBalanceHidden);
    // The check runs on the finished text and takes a point or a comma as the separator. A count
    // of 2.5 becomes blank, while a group of three digits, as in 1,000, doesn't match and stays.
    return isIntegers && /^-?\d+[.,]\d{1,2}$/.test(text) ? '' : text;
  };
  // Lines keep step with the labels: transparent on even ticks, coloured on odd ones. ECharts
  // hands the colours out in turn and starts over after the last, so these cover ticks 0 to 14.
  const lines = Array.from({ length: 15 }, (_, index) => (index % 2 ? bgLayer3 : 'transparent'));
  return [
    {
      type: 'value' as const,
      position: 'right' as const,
      axisLabel: {
        color: textHead,
        fontSize: 10,
        formatter,
        showMaxLabel: false,
        showMinLabel: false,
      },
      axisLine: { show: true, lineStyle: { color: bgLayer3 } },
      splitLine: { lineStyle: { color: lines, type: DASH, width: 1 } },
    },
  ];
}

/**
 * Adds a fixed range to the common axis, with 5% of headroom: a yMax of 100 puts the top at 105.
 * That top needn't be a multiple of the interval, and showMaxLabel keeps its label away. The
 * default of 0 keeps max a number when no range is given.
 */
export function getDefaultYAxis({ yInterval, yMax = 0, yMin, ...options }: YAxisOptions & YRange) {
  return getDefaultConversYAxis(options).map((axis) => ({
    ...axis,
    interval: yInterval,
    max: yMax * 1.05,
    min: yMin,
  }));
}

type XAxisOptions = ChartDates & { align?: 'left' | 'center'; hasLines?: boolean; theme: Theme };

/** The dates below the chart, and the bare line above it. */
function getDefaultXAxis({
  align,
  dateTextArray,
  formatX,
  hasLines,
  theme: { color },
}: XAxisOptions) {
  // Both x axes spread this, so the line above the chart covers the same categories as the dates
  // below. With onZero off, the axis line stays at the edge of the grid even when the values go
  // below zero.
  const axis = {
    type: 'category' as const,
    boundaryGap: false,
    data: dateTextArray,
    axisLine: { onZero: false, lineStyle: { color: color.bgLayer3 } },
    axisTick: { show: false },
  };
  // Without formatX this is undefined and ECharts prints the dates as they are. With it, a date
  // that gets no text becomes a blank label.
  const formatter = formatX && ((value: string, index: number) => formatX(value, index) ?? '');
  // A grid line stands just where formatX gives a text. ECharts passes the index first here but
  // the value first to a label formatter, hence the swapped arguments. Without formatX, the
  // interval of 3 picks one date in four for both.
  const isLabelled = (index: number, value: string) => formatX?.(value, index) !== undefined;
  return [
    {
      ...axis,
      axisLabel: { align, color: color.text, fontSize: 10, formatter, interval: formatX ? 0 : 3 },
      splitLine: {
        show: hasLines,
        interval: formatX ? isLabelled : 3,
        lineStyle: { color: color.border, type: DASH },
      },
    },
    { ...axis, axisLabel: { show: false }, axisPointer: { show: false } },
  ];
}

function affiliateStatisticsChatAreaStyles(color: string, theme: Theme) {
  // The fill runs from the top (y 0) to the bottom (y2 1) and fades out completely. It starts
  // stronger on a dark theme.
  const colorStops = [
    { offset: 0, color: colorWithOpacity(color, theme.type === 'dark' ? 0.25 : 0.18) },
    { offset: 1, color: colorWithOpacity(color, 0) },
  ];
  return { color: { type: 'linear' as const, x: 0, y: 0, x2: 0, y2: 1, colorStops } };
}

function lineOf(data: number[], color: string, theme: Theme): LineSeriesOption {
  return {
    type: 'line',
    data,
    animation: false,
    areaStyle: affiliateStatisticsChatAreaStyles(color, theme),
    itemStyle: { color: theme.color.textHead },
    lineStyle: { color },
    showSymbol: false,
    smooth: true,
    // Otherwise the curve swings below zero beside a peak.
    smoothMonotone: 'x',
  };
}

type Drawing = { dims: ChartDims; isBalanceHidden: boolean; theme: Theme };

export function statisticsChartOption(
  { seriesData, ...data }: StatisticsChartData,
  { isCount, ...drawing }: Drawing & { isCount: boolean },
): ChartOption {
  const { theme } = drawing;
  const color = theme.color.accentRose;
  // Left alignment starts each label at its own tick, so the first isn't cut at the grid's left
  // edge, where the margin is 0.
  const align = data.dateTextArray.length > 1 ? 'left' : undefined;
  // The marker sits on the last point, addressed by its index on the category axis: with seven
  // points that is 6. The series is expected to hold at least one point.
  const markPoint = {
    animation: false,
    data: [{ name: '', coord: [seriesData.length - 1, seriesData.at(-1)!] }],
    itemStyle: { borderColor: color, borderWidth: 4, color: theme.color.bgLayer1 },
    silent: true,
    symbol: 'circle',
    symbolSize: 9,
  };
  return {
    animation: false,
    grid: defaultGrid,
    series: [{ ...lineOf(seriesData, color, theme), markPoint }],
    tooltip: getStatisticsTooltip({ ...drawing, withoutUSDT: isCount }),
    xAxis: getDefaultXAxis({ ...data, align, theme }),
    yAxis: getDefaultYAxis({ ...data, ...drawing, isIntegers: isCount }),
  };
}

export function conversionChartOption(data: ConversionChartData, drawing: Drawing): ChartOption {
  const { theme } = drawing;
  const { color } = theme;
  const { length } = data.dateTextArray;
  // ECharts draws later series over earlier ones, so this order decides which line lies on top. It
  // isn't the order of the funnel.
  const colors: [AffiliateConversionMetrics, string][] = [
    ['firstDeposits', color.accentBlueA40],
    ['firstTrades', color.accentGreenA40],
    ['kycPasses', color.accentVioletA40],
    ['linkClicks', color.accentRoseA40],
    ['signUps', color.accentOrangeA40],
  ];
  // 30 dates or more are centred, 2 to 29 start at their tick, and a single one keeps the default.
  const align = length > 29 ? 'center' : length > 1 ? 'left' : undefined;
  return {
    animation: false,
    // A centred first label needs room on its left.
    grid: { ...defaultGrid, left: align === 'center' ? 16 : 0 },
    series: colors.map(([metric, own]) =>
      lineOf(
        data.seriesData.map((point) => point[metric]),
        own,
        theme,
      ),
    ),
    // The screen draws the box; the chart only its guide line.
    tooltip: { ...chartTooltipMake(drawing), showContent: false },
    xAxis: getDefaultXAxis({ ...data, align, hasLines: true, theme }),
    // In half steps, small counts would have no label at all.
    yAxis: getDefaultConversYAxis({ ...drawing, isIntegers: true }).map((axis) => ({
      ...axis,
      minInterval: 1,
    })),
  };
}
