/*
 * Builds the parts of an ECharts option that hashrate line charts are put together from: a value
 * axis, a gradient fill and a labelled marker line; it also picks the unit to show. The functions
 * keep no state and only return plain records. Colours are resolved against the theme passed in,
 * so the records have to be built again when the theme changes.
 */
import type { LineSeriesOption, YAXisComponentOption } from 'echarts';
import { MiningPoolHashrateUnit } from '#/shared/api/core/enums/miningPoolEnums';
import { formatNumber } from '#/shared/localization/formatNumber';
import { colorWithOpacity } from '../../core/theme/color';
import { colorResolve } from '../../core/theme/colorResolve';
import { fontFamilyWithFallback } from '../../core/theme/fontFamilyWithFallback';
import type { Color, Theme } from '../../core/theme/theme';
import type { ChartDims } from './chartMake';

/**
 * ECharts leaves `data` optional; requiring it here lets callers add lines without checking for it
 * first.
 */
type MarkLine = NonNullable<LineSeriesOption['markLine']> & {
  data: NonNullable<NonNullable<LineSeriesOption['markLine']>['data']>;
};
type ValueAxis = Extract<YAXisComponentOption, { type?: 'value' }>;
type Label = NonNullable<LineSeriesOption['label']>;

/** What a marker line leaves free at its right end, for its label beside the value axis. */
const MARK_LINE_MARGIN = 58;

/**
 * No range is set, so ECharts takes it from the data. The labels at both extremes are left out.
 */
export function miningPoolChartYAxis({ color }: Theme): ValueAxis {
  const line = { show: true, lineStyle: { color: color.border } };
  return {
    type: 'value',
    axisLabel: { color: color.textHead, fontSize: 10, showMaxLabel: false, showMinLabel: false },
    axisLine: line,
    splitLine: line,
  };
}

/** The fill under a line, fading out downwards. */
export function miningPoolChartAreaStyle(
  color: Color,
  theme: Theme,
): NonNullable<LineSeriesOption['areaStyle']> {
  // The coordinates are shares of the filled shape's own box, so the gradient stretches with it: y
  // 0 is its top, y 1 its bottom.
  return {
    color: {
      type: 'linear',
      x: 0,
      y: 0,
      x2: 0,
      y2: 1,
      colorStops: [
        { offset: 0, color: colorWithOpacity(colorResolve(color, theme), 0.4) },
        { offset: 1, color: colorWithOpacity(theme.color.accentWhite, 0) },
      ],
    },
  };
}

export function miningPoolChartMarkLineLabel(
  value: number | string,
  color: Color,
  theme: Theme,
): Label {
  // The formatter is a finished text, so the label shows the value passed here and not one that
  // ECharts derives from the line.
  return {
    formatter: formatNumber(value, { prec: 2 }),
    backgroundColor: colorResolve(color, theme),
    color: theme.color.accentWhite,
    fontFamily: fontFamilyWithFallback(theme.font.InterMedium),
    fontSize: 10,
    fontWeight: 500,
    lineHeight: 16,
    padding: [0, 6],
  };
}

type MarkLineOptions = {
  value: number;
  dims: ChartDims;
  labelPosition: 'start' | 'middle' | 'end';
  color: Color;
  theme: Theme;
};

/** A horizontal line at a value. Further lines may be added to its `data`. */
export function miningPoolChartMarkLine({
  value,
  dims,
  labelPosition,
  color,
  theme,
}: MarkLineOptions): MarkLine {
  // Both ends share this point, and the pixel `x` then moves the first one sideways: in a chart
  // 345 wide it lies at 287. The line therefore runs from right to left, which makes `start` the
  // label position at the right and `end` the one at x value 0.
  const coord = [0, value];
  const label = miningPoolChartMarkLineLabel(value, color, theme);
  return {
    silent: true,
    symbol: 'none',
    lineStyle: { color: colorResolve(color, theme) },
    data: [
      [
        { coord, x: dims.width - MARK_LINE_MARGIN },
        { coord, label: { ...label, position: labelPosition } },
      ],
    ],
  };
}

type PerformanceSeries = { hashrate: { unit: MiningPoolHashrateUnit; data: number[] } };

/** The unit of the series with the largest value; values are compared as they are given. */
export function miningPoolPerformanceChartDataFindMaxUnit(
  series: readonly PerformanceSeries[],
): MiningPoolHashrateUnit {
  // Without a value above zero the result stays `Hash`. Equal maxima keep the earlier series,
  // because the comparison is strict.
  let max = 0;
  let maxUnit: MiningPoolHashrateUnit = MiningPoolHashrateUnit.Hash;
  for (const { hashrate } of series) {
    for (const value of hashrate.data) {
      if (value > max) {
        max = value;
        maxUnit = hashrate.unit;
      }
    }
  }
  return maxUnit;
}
