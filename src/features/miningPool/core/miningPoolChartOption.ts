/*
 * Turns hashrate series into the options of a line chart, in two steps. `miningPoolChartData`
 * lines the series up on common times and picks a unit, still keeping the hashrates as texts in
 * hashes a second. `miningPoolChartOption` then scales them to that unit and adds axes, tooltip
 * and marker lines. Both steps take the alert limit and should get the same one, since the first
 * fits the unit to it and the second draws it.
 */
import {
  MiningPoolHashrateUnit,
  MiningPoolTimeFrame,
} from '#/shared/api/core/enums/miningPoolEnums';
import {
  type ChartDims,
  type ChartOption,
  type Color,
  ColorName,
  colorByName,
  getDefaultTooltip,
  miningPoolChartAreaStyle,
  miningPoolChartMarkLine,
  miningPoolChartYAxis,
  type Theme,
} from '#/shared/designSystem';
import { formatNumber } from '#/shared/localization/formatNumber';
import { Decimal } from '#/shared/other/decimal';
import { dateFromSeconds } from '#/shared/time/date';
import { dateFormatWithMask } from '#/shared/time/dateFormat';
import type { MiningPoolHashrateSeries } from './api/miningPoolWorkers';
import {
  miningPoolHashrateNormalize,
  miningPoolHashrateUnitDerive,
  miningPoolHashrateUnitFormat,
} from './miningPoolFigures';

const HUES = ['Blue', 'Green', 'Violet', 'Yellow', 'Rose', 'Lime', 'Space'] as const;
/** How much of the plot's height a line's badge takes. */
const BADGE_SHARE = 0.11;

/**
 * The hues repeat after seven and the shade changes with each round, which makes 14 different
 * colors. Index 9 is Violet in '800', and index 14 is Blue in '500' again.
 */
export function miningPoolSeriesColor(index: number): string {
  return colorByName(
    ColorName[HUES[index % HUES.length]!],
    index % (2 * HUES.length) < HUES.length ? '500' : '800',
  );
}

export type MiningPoolChartData = {
  times: number[];
  unit: MiningPoolHashrateUnit;
  /** A series without a point at a time has 0 there. */
  series: { hashrates: string[]; miner?: string }[];
};

/** All series on one time axis and in one unit. */
export function miningPoolChartData(
  all: MiningPoolHashrateSeries[],
  alertLimit?: string | null,
): MiningPoolChartData {
  const points = all.flatMap(({ performance }) => performance);
  // Times shared by several series are kept once. The comparison is by number, as the default sort
  // compares texts and would put 1000 before 300.
  const times = [...new Set(points.map(({ time }) => time))].sort((a, b) => a - b);
  const series = all.map(({ miner, performance }) => {
    // Should a series have two points at one time, the later one in the list wins.
    const byTime = new Map(performance.map(({ hashrate, time }) => [time, hashrate]));
    return { hashrates: times.map((time) => byTime.get(time) ?? '0'), miner };
  });
  // The alert counts too, so that its line is told in a fitting unit. The 0 gives `max` an
  // argument even when there are no points, and the unit is then plain hashes.
  const most = Decimal.max(alertLimit ?? 0, ...points.map(({ hashrate }) => hashrate));
  return { series, times, unit: miningPoolHashrateUnitDerive(most) };
}

type Drawing = {
  alertLimit?: string | null;
  dims: ChartDims;
  isList: boolean;
  theme: Theme;
  timeFrame: MiningPoolTimeFrame;
};

export function miningPoolChartOption(
  { series, times, unit }: MiningPoolChartData,
  { alertLimit, dims, isList, theme, timeFrame }: Drawing,
): ChartOption {
  // How many hashes a second one `unit` stands for: 1000 for 'kh', so that '5000' is plotted as 5.
  const one = miningPoolHashrateNormalize(1, MiningPoolHashrateUnit.Hash, unit).toNumber();
  const plotted = (hashrate: string) => Number(hashrate) / one;
  // Undefined means that no alert is drawn; charts in a list never draw one.
  const limit = alertLimit && !isList ? plotted(alertLimit) : undefined;
  const mask = timeFrame === MiningPoolTimeFrame.OneDay ? 'DD.MM' : 'HH:mm';
  const line = { show: true, lineStyle: { color: theme.color.bgLayer3 } };
  const markOf = (value: number, color: Color) =>
    miningPoolChartMarkLine({ color, dims, labelPosition: 'start', theme, value });
  const valueFormatter = (value: unknown) =>
    `${formatNumber(Number(value), { prec: 2 })} ${miningPoolHashrateUnitFormat(unit)}`;
  // Starting from 0 keeps an empty chart from ending up with -Infinity.
  const highest = Math.max(
    limit ?? 0,
    ...series.flatMap(({ hashrates }) => hashrates.map(plotted)),
  );
  // The first series' value at the earliest time, already in the chart's unit. It is 0 if there is
  // no series or no point.
  const reference = plotted(series[0]?.hashrates[0] ?? '0');
  // The badges of both lines stand among the labels of the value axis.
  const isCovered = (value: number, by: number | undefined) =>
    by !== undefined && Math.abs(value - by) < highest * BADGE_SHARE;
  // Leaves out axis labels that a badge would overlap. With a highest value of 100, labels less
  // than 11 away from the reference or the alert are blank. In a list no badges are drawn, so the
  // labels stay.
  const axisText = (value: number) =>
    !isList && (isCovered(value, reference) || isCovered(value, limit)) ? '' : formatNumber(value);
  const yAxis = miningPoolChartYAxis(theme);

  return {
    grid: { top: 12, right: 54, bottom: 24, left: 12 },
    xAxis: {
      type: 'category',
      boundaryGap: false,
      data: times.map((time) => dateFormatWithMask(dateFromSeconds(time), { mask })),
      axisLabel: {
        align: 'left',
        color: theme.color.textHead,
        fontSize: 10,
        interval: Math.ceil(times.length / 5),
      },
      axisLine: line,
      splitLine: { ...line, interval: Math.ceil(times.length / 5) },
      axisTick: { show: false },
    },
    // The axis follows the values alone: an alert above them all would be out of view.
    yAxis: {
      ...yAxis,
      axisLabel: { ...yAxis.axisLabel, formatter: axisText },
      axisLine: line,
      max: limit === highest ? limit * 1.1 : undefined,
      position: 'right',
      splitLine: line,
    },
    tooltip: {
      ...getDefaultTooltip({ dims, theme }),
      ...(isList ? { showContent: false } : { valueFormatter }),
    },
    series: series.map(({ hashrates }, index) => {
      const color = miningPoolSeriesColor(index);
      const data = hashrates.map(plotted);
      const markLine = markOf(reference, color);
      // The alert is added to the same `markLine` as a second pair of ends, because a series takes
      // a single `markLine`.
      if (limit != null) {
        const alert = markOf(limit, 'accentOrange');
        const [[start, end]] = alert.data as [[object, { label: object }]];
        // Where the two badges would overlap, the alert's is the one that stays. This hides labels
        // for the whole `markLine`, which is why the alert's end below sets `show: true` for
        // itself.
        if (isCovered(reference, limit)) markLine.label = { show: false };
        // The line style moves onto the alert's start point, or the line would take the color of
        // the series.
        markLine.data.push([
          { ...start, lineStyle: alert.lineStyle },
          { ...end, label: { ...end.label, show: true } },
        ]);
      }
      return {
        type: 'line',
        animation: false,
        data,
        emphasis: { lineStyle: { color } },
        itemStyle: { color: theme.color.textHead },
        lineStyle: { color, width: 1.5 },
        showSymbol: false,
        ...(!isList && {
          areaStyle: miningPoolChartAreaStyle(color, theme),
          markLine: { ...markLine, animation: false },
        }),
      };
    }),
  };
}
