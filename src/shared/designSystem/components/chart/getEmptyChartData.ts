/*
 * Supplies everything a line chart needs to draw a flat week when there is nothing to show. One
 * list of day timestamps feeds both the category texts and the label formatter, so an index means
 * the same day in both. The range is the one `getDistance` returns for all-zero data.
 */
import { dateFromMilliseconds } from '#/shared/time/date';
import { dateFormat } from '#/shared/time/dateFormat';
import { MILLISECONDS_DAY } from '#/shared/time/duration';
import { TimeUnit } from '#/shared/time/TimeUnit';
import type { ChartDims } from './chartMake';
import { CHART_RANGE_EMPTY } from './getDistance';
import { type ChartLabelFormatter, xAxisFormatterFn } from './xAxisFormatterFn';

type ChartData = {
  dateTextArray: string[];
  formatX: ChartLabelFormatter;
  isDown: boolean;
  seriesData: number[];
  yInterval: number;
  yMax: number;
  yMin: number;
};

const DAYS = 7;

/** A week of zeros for a chart without data; the extra day stays empty and has no label. */
export function getEmptyChartData(dims: ChartDims, hasExtraDay = false): ChartData {
  const count = hasExtraDay ? DAYS + 1 : DAYS;
  // Six days back, so that index 6 is now; an extra day at index 7 is tomorrow.
  const start = Date.now() - (DAYS - 1) * MILLISECONDS_DAY;
  const dateArray = Array.from({ length: count }, (_, day) => start + day * MILLISECONDS_DAY);
  // `hideLastDate` is set either way: without the extra day it is today that goes unlabelled.
  return {
    dateTextArray: dateArray.map((date) =>
      dateFormat(dateFromMilliseconds(date), { unit: TimeUnit.Day }),
    ),
    formatX: xAxisFormatterFn({ dateArray, dims, hideLastDate: true }),
    isDown: false,
    seriesData: Array<number>(DAYS).fill(0),
    yInterval: CHART_RANGE_EMPTY.intervalY,
    yMax: CHART_RANGE_EMPTY.maxY,
    yMin: CHART_RANGE_EMPTY.minY,
  };
}
