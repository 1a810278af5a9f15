/*
 * Turns statistics points into what the charts draw: date texts, an axis formatter, the series
 * and, for the statistics chart, a rounded vertical scale. Both public functions first deal with
 * an empty list by making zero points that end at the present, so the chart still has axes.
 * Otherwise they share the date handling, and the statistics chart works out its scale from the
 * largest value.
 */
import { type ChartDims, type ChartLabelFormatter, xAxisFormatterFn } from '#/shared/designSystem';
import { dateFormat, dateFormatWithMask } from '#/shared/time/dateFormat';
import { TimeUnit } from '#/shared/time/TimeUnit';
import type { AffiliateStatisticsChartType } from './affiliateEnums';
import type { AffiliateConversionPoint, AffiliateStatisticsPoint } from './api/affiliateStatistics';

/**
 * Milliseconds, whereas the timestamps of the points are in seconds.
 */
const HOUR = 3_600_000;
const EMPTY_STEP = 6 * HOUR;
/** The values span about so many steps of the axis, of which every second has a label. */
const STEPS = 8;

export type ChartDates = { dateTextArray: string[]; formatX?: ChartLabelFormatter };

export type StatisticsChartData = ChartDates & {
  seriesData: number[];
  isDown: boolean;
  yInterval: number;
  yMax: number;
  yMin: number;
};

export type ConversionChartData = ChartDates & { seriesData: AffiliateConversionPoint[] };

/**
 * Times run in steps of six hours and the one at `count - 1` is now: 7 points start 36 hours ago.
 * The extra point lies one step ahead of now.
 */
function emptyDates(count: number, hasExtraPoint: boolean): number[] {
  const start = Date.now() - (count - 1) * EMPTY_STEP;
  const length = hasExtraPoint ? count + 1 : count;
  return Array.from({ length }, (_, index) => start + index * EMPTY_STEP);
}

function getEmptyChartData(dims: ChartDims, hasExtraPoint = false): StatisticsChartData {
  const dateArray = emptyDates(7, hasExtraPoint);
  return {
    dateTextArray: dateArray.map((date) => dateFormat(new Date(date), { unit: TimeUnit.Minute })),
    formatX: xAxisFormatterFn({ dateArray, dims, hideLastDate: true }),
    seriesData: Array(7).fill(0),
    isDown: false,
    yInterval: 10,
    yMax: 120,
    yMin: -10,
  };
}

/**
 * 28 steps of six hours cover about a week, four points to a day. Timestamps go back to whole
 * seconds to match real points.
 */
function getEmptyConversChartData(hasExtraPoint = false): ConversionChartData {
  const dates = emptyDates(28, hasExtraPoint);
  const none = { firstDeposits: 0, firstTrades: 0, kycPasses: 0, linkClicks: 0, signUps: 0 };
  return {
    dateTextArray: dates.map((date) => dateFormatWithMask(new Date(date), { mask: 'DD.MM' })),
    seriesData: dates.map((date) => ({ ...none, timestamp: Math.floor(date / 1000) })),
  };
}

function datesOf(points: { timestamp: number }[], dims: ChartDims): ChartDates {
  // Points are 24 hours apart: read at noon, they stay on their days when the clocks change.
  const dateArray = points.map(({ timestamp }) => timestamp * 1000 + 12 * HOUR);
  // The last date is hidden on the axis only if there are several, as a single point would
  // otherwise lose its one label.
  return {
    dateTextArray: dateArray.map((date) => dateFormat(new Date(date), { unit: TimeUnit.Day })),
    formatX: xAxisFormatterFn({ dateArray, dims, hideLastDate: points.length > 1 }),
  };
}

/** 1, 2 or 5 times a power of ten. */
function stepRound(least: number): number {
  const power = 10 ** Math.floor(Math.log10(least));
  return [1, 2, 5, 10].find((factor) => factor * power >= least)! * power;
}

export function statisticsChartData(
  points: AffiliateStatisticsPoint[],
  type: AffiliateStatisticsChartType,
  dims: ChartDims,
): StatisticsChartData {
  if (points.length === 0) return getEmptyChartData(dims);
  // The scale below compares and divides these values, so they are converted to numbers first.
  const seriesData = points.map((point) => Number(point[type]));
  // With half steps, the labels of a count are still whole.
  const yInterval = stepRound(Math.max(Math.max(...seriesData) / STEPS, 0.5));
  // A largest value of 300 gives 300 / 8 = 37.5, so steps of 50, a top of 6 * 50 = 300 and a
  // bottom of -50. If all are zero, the step is 0.5 and the minimum of four steps puts the top at
  // 2. Equal ends, or a single point, do not count as down.
  return {
    ...datesOf(points, dims),
    seriesData,
    isDown: seriesData.at(-1)! < seriesData[0]!,
    yInterval,
    yMax: Math.max(Math.ceil(Math.max(...seriesData) / yInterval), STEPS / 2) * yInterval,
    // One step below, so that zero is among the labelled ticks.
    yMin: -yInterval,
  };
}

export function conversionChartData(
  points: AffiliateConversionPoint[],
  dims: ChartDims,
): ConversionChartData {
  // The placeholder has no axis formatter and therefore does not need `dims`.
  if (points.length === 0) return getEmptyConversChartData();
  return { ...datesOf(points, dims), seriesData: points };
}
