/*
 * Builds the chart's option from curves that are already cut to their reach. Bids and asks become
 * two line series with the same look, each led out to its own edge of the price axis, and the asks
 * also carry the vertical line at the middle. The axis spans exactly the middle plus and minus the
 * reach, so both sides get the same width.
 */
import { type ChartOption, colorWithOpacity, type Theme } from '#/shared/designSystem';
import { abbreviateNumber } from '#/shared/localization/abbreviateNumber';
import { formatNumber } from '#/shared/localization/formatNumber';
import type { DepthCurves, DepthPoint } from './depthCurves';

/**
 * Also read by the chart's tooltip, which takes the bottom off the view's height to find where the
 * drawing ends.
 */
export const DEPTH_CHART_GRID = { bottom: 24, left: 0, right: 0, top: 16 };

type DepthChartOptions = {
  curves: DepthCurves;
  isAnimated: boolean;
  /** The decimals of prices. */
  precision: number;
  theme: Theme;
};

/** Two staircases that climb away from the middle of the book. */
export function depthChartOption({
  curves: { asks, bids, middle, reach },
  isAnimated,
  precision,
  theme: { color },
}: DepthChartOptions): ChartOption {
  const label = { color: color.textHead, fontSize: 10 };
  // The step at the end keeps a total level until the next price and only then jumps, so the
  // amount of a row counts from its own price onwards.
  const side = (points: DepthPoint[], stroke: string, edge: number) => ({
    type: 'line' as const,
    areaStyle: { color: colorWithOpacity(stroke, 0.2) },
    data: staircase(points, edge),
    lineStyle: { color: stroke, width: 1.5 },
    showSymbol: false,
    silent: true,
    step: 'end' as const,
  });
  // The first drawing appears at once; only later updates glide, for 300 milliseconds, if
  // animation is on.
  return {
    animation: isAnimated,
    animationDuration: 0,
    animationDurationUpdate: 300,
    // Up to the edges: the outer prices are aligned so that they stay within.
    grid: { ...DEPTH_CHART_GRID, outerBoundsMode: 'none' },
    xAxis: {
      type: 'value',
      axisLabel: {
        ...label,
        alignMaxLabel: 'right',
        alignMinLabel: 'left',
        customValues: [middle - reach, middle, middle + reach],
        formatter: (price: number) => formatNumber(price, { exact: true, prec: precision }),
        padding: [0, 8],
      },
      axisLine: { lineStyle: { color: color.border } },
      axisTick: { show: false },
      max: middle + reach,
      min: middle - reach,
      splitLine: { show: false },
    },
    yAxis: {
      type: 'value',
      axisLabel: {
        ...label,
        formatter: (total: number) => abbreviateNumber(total),
        inside: true,
        showMinLabel: false,
        verticalAlign: 'bottom',
      },
      axisLine: { show: false },
      axisTick: { show: false },
      position: 'right',
      splitLine: { lineStyle: { color: color.bgLayer3, type: [2, 2] } },
      splitNumber: 4,
    },
    series: [
      side(bids, color.buttonBuy, middle - reach),
      {
        ...side(asks, color.buttonSell, middle + reach),
        markLine: {
          data: [{ xAxis: middle }],
          label: { show: false },
          lineStyle: { color: color.border, type: 'solid', width: 1 },
          // Otherwise the line goes to the nearest hundredth. The middle can lie half a step off.
          precision: precision + 1,
          silent: true,
          symbol: 'none',
        },
      },
    ],
  };
}

/** From nothing at the best price outwards to the edge. */
function staircase(points: DepthPoint[], edge: number): [price: number, total: number][] {
  // The first point stands at zero so that the curve rises upright at the best price, and the last
  // total is repeated at the edge so that it doesn't stop short. One ask at 102 with a total of
  // 102 and an edge of 105 gives [102, 0], [102, 102], [105, 102]. An empty side draws nothing.
  const [best] = points;
  return best
    ? [
        [best.price, 0],
        ...points.map(({ price, total }): [number, number] => [price, total]),
        [edge, points.at(-1)!.total],
      ]
    : [];
}
