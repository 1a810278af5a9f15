// What the chart of a market's funding rates shows, worked out apart from how it is drawn.
import { Decimal } from '#/shared/other/decimal';
import { dateFromMilliseconds } from '#/shared/time/date';
import { dateAlignToStartOf } from '#/shared/time/dateAlign';
import { DURATION_DAY } from '#/shared/time/duration';
import { TimeUnit } from '#/shared/time/TimeUnit';
import { historyFundingTime, type MarketFunding } from './marketFunding';

/**
 * The limit is inclusive: 42 points still get dots, 43 do not.
 */
const HISTORY_FUNDING_CHART_DOTS_POINTS_MAX = 42;
const HISTORY_FUNDING_CHART_TIME_TICKS_MAX = 5;
const HISTORY_FUNDING_CHART_SPAN_MAX = 7 * DURATION_DAY;

/**
 * Stands in for the largest rate when there is nothing above zero to measure, so that the axis
 * never collapses to a height of zero.
 */
const SPAN_OF_ZEROS = 0.0001;
const SPAN_MARGIN = 1.1;
/** On each side of zero. */
const INTERVAL_COUNTS = [2, 3];
/**
 * Multipliers of a power of ten, in ascending order, because the search in rateAxis takes the
 * first that is large enough.
 */
const INTERVAL_STEPS = [1, 2, 3, 5];

type HistoryFundingPoint = [time: number, rate: number];

export type HistoryFundingChartData = {
  /** The oldest first. */
  points: HistoryFundingPoint[];
  rateAxisInterval: number;
  rateAxisMax: number;
  rateAxisMin: number;
  timeMax: number;
  timeMin: number;
};

function rateAxis(span: number) {
  const axes = INTERVAL_COUNTS.map((count) => {
    const step = span / count;
    // The largest power of ten not above the step. For a span of 0.00011 and a count of 3 the step
    // is about 0.0000367 and the power 0.00001; the multiplier becomes 5, so the interval is
    // 0.00005 and the axis ends at 0.00015.
    const power = new Decimal(10).pow(Math.floor(Math.log10(step)));
    // Ten covers steps above five times the power. With a count of 2 the same span gives a step of
    // 0.000055, so the interval is 0.0001.
    const multiplier = INTERVAL_STEPS.find((each) => power.times(each).gte(step)) ?? 10;
    const interval = power.times(multiplier);
    return { interval: interval.toNumber(), max: interval.times(count).toNumber() };
  });
  // The lowest axis that still holds the span wins, here 0.00015 over 0.0002; a tie keeps the
  // smaller count.
  return axes.reduce((best, axis) => (axis.max < best.max ? axis : best));
}

/** From fundings that come with the newest first. */
export function historyFundingChartDataMake(
  fundings: readonly MarketFunding[],
): HistoryFundingChartData | undefined {
  const [newest] = fundings;
  if (!newest) return undefined;
  // The window runs back from the newest funding, not from the present moment, so the newest one
  // stays inside it and the points are not empty.
  const first = historyFundingTime(newest) - HISTORY_FUNDING_CHART_SPAN_MAX;
  const points = fundings
    .map(
      (funding): HistoryFundingPoint => [historyFundingTime(funding), Number(funding.fundingRate)],
    )
    .filter(([time]) => time >= first)
    .reverse();
  // A rate that doesn't parse makes this NaN, which fails the comparison below and leads to the
  // span for zeros.
  const largest = points.reduce((most, [, rate]) => Math.max(most, Math.abs(rate)), 0);
  const { interval, max } = rateAxis(largest > 0 ? SPAN_MARGIN * largest : SPAN_OF_ZEROS);
  return {
    points,
    rateAxisInterval: interval,
    rateAxisMax: max,
    rateAxisMin: -max,
    timeMax: points.at(-1)![0],
    timeMin: points[0]![0],
  };
}

export function historyFundingChartDotsAreShown({ points }: HistoryFundingChartData): boolean {
  return points.length <= HISTORY_FUNDING_CHART_DOTS_POINTS_MAX;
}

/** The times at which the axis is labelled. */
export function historyFundingChartTimeTicks({
  timeMax,
  timeMin,
}: Pick<HistoryFundingChartData, 'timeMax' | 'timeMin'>): number[] {
  // A lone point has no width to divide, and would otherwise get the same label twice.
  if (timeMin >= timeMax) return [timeMin];
  const dayOf = (time: number) =>
    dateAlignToStartOf(dateFromMilliseconds(time), TimeUnit.Day).getTime();
  // Counts the calendar days touched, both ends included. Rounding absorbs the odd hour between
  // day starts on either side of a clock change.
  const days = Math.round((dayOf(timeMax) - dayOf(timeMin)) / DURATION_DAY) + 1;
  const count = Math.min(Math.max(days, 2), HISTORY_FUNDING_CHART_TIME_TICKS_MAX);
  const step = (timeMax - timeMin) / (count - 1);
  const inner = Array.from({ length: count - 1 }, (_, index) => Math.round(timeMin + step * index));
  // The end is added as it is, so rounding of the steps cannot move the last label off the last
  // point.
  return [...inner, timeMax];
}

/** The point nearest to a time; of two as near, the earlier. */
export function historyFundingChartHover(
  { points }: HistoryFundingChartData,
  time: number,
): HistoryFundingPoint | undefined {
  // Every comparison with NaN is false, so without this check the oldest point would be returned.
  if (!Number.isFinite(time)) return undefined;
  const distance = ([at]: HistoryFundingPoint) => Math.abs(at - time);
  return points.reduce((best, point) => (distance(point) < distance(best) ? point : best));
}
