/*
 * Draws money over time as one line with a light area, a time axis below and a value axis on the
 * right. Callers turn timestamps and decimal strings into points with `analyticsChartPoint`, then
 * pass them to the chart from oldest to newest. The distance between the first and the last point
 * decides how times are written under the plot. Hidden balances reach both places where amounts
 * appear: the axis checks the flag itself, and the tooltip goes through the shared money format.
 */
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  Chart,
  type ChartDims,
  type ChartOption,
  chartTooltipMake,
  colorWithOpacity,
  formatYValue,
  type ThemeColorName,
  useTheme,
} from '#/shared/designSystem';
import { formatNumber } from '#/shared/localization/formatNumber';
import { Decimal } from '#/shared/other/decimal';
import { secondsToMilliseconds } from '#/shared/time/date';
import { type DateMask, dateFormat, dateFormatWithMask } from '#/shared/time/dateFormat';
import { MILLISECONDS_DAY } from '#/shared/time/duration';
import { TimeZone } from '#/shared/time/TimeZone';
import { useAnalyticsMoneyFormat } from './AnalyticsPnLTableCell';

/**
 * Exported so that the loading bone can take the same height and the card doesn't jump when the
 * chart arrives.
 */
export const ANALYTICS_CHART_HEIGHT = 200;
/** Larger values don't fit beside the plot in full. */
const AXIS_VALUE_MAX = 1_000_000;
const TIME_LABELS_MAX = 5;
/**
 * Axis and tooltip both use this zone, so a point reads the same in each and doesn't depend on the
 * device's zone.
 */
const timeZone = TimeZone.Utc;

type Point = [milliseconds: number, value: number];

/** Cut to cents as the figure above the chart is, so that the curve ends on that figure. */
export function analyticsChartPoint(timestamp: number, value: string): Point {
  // ROUND_DOWN cuts towards zero for both signs: '12.349' becomes 12.34 and '-12.349' becomes
  // -12.34.
  const cents = new Decimal(value).toDecimalPlaces(2, Decimal.ROUND_DOWN);
  // The timestamp comes in seconds, while the axis and `Date` need milliseconds.
  return [secondsToMilliseconds(timestamp), cents.toNumber()];
}

/**
 * The limits are inclusive: a span of exactly one day gives hours, exactly two days give date and
 * hours, 200 days still give day and month, and anything longer gives month and year.
 */
function timeMaskOf(span: number): DateMask {
  if (span <= MILLISECONDS_DAY) return 'HH:mm';
  if (span <= 2 * MILLISECONDS_DAY) return 'D MMM HH:mm';
  return span <= 200 * MILLISECONDS_DAY ? 'D MMM' : 'MMM YYYY';
}

/** The times of a few evenly spaced points. */
function labelledTimes(points: Point[]): number[] {
  // Rounding up keeps the count within the maximum: 31 points give a step of 7 and the indexes 0,
  // 7, 14, 21 and 28, while 12 points give a step of 3 and four labels. With no points the step is
  // 0, but the filter then never runs its test.
  const step = Math.ceil(points.length / TIME_LABELS_MAX);
  return points.filter((_point, index) => index % step === 0).map(([time]) => time);
}

type Props = {
  /**
   * Must be sorted by time, oldest first, because the ends of the list are taken as the ends of
   * the period.
   */
  points: Point[];
  color: ThemeColorName;
  /** The values are gains and losses: the area lies between the curve and zero. */
  isSigned?: boolean;
  accessibilityLabel: string;
};

/** Money over time. While balances are hidden, the curve shows its shape and no amount. */
export function AnalyticsLineChart({ points, color, isSigned, accessibilityLabel }: Props) {
  const theme = useTheme();
  const { isBalanceHidden } = useBalanceHidden();
  const moneyFormat = useAnalyticsMoneyFormat();
  // No points or a single one give a span of 0, which falls under the shortest time mask.
  const span = (points.at(-1)?.[0] ?? 0) - (points[0]?.[0] ?? 0);
  const label = { color: theme.color.textHint, fontSize: 10, hideOverlap: true };

  // `scale` lets the value axis leave out zero, which makes small moves of a large balance
  // visible. It stays off for signed values, whose area needs the zero line, and for a flat curve,
  // which has no range of its own to fit.
  const option = (dims: ChartDims): ChartOption => ({
    animation: false,
    grid: { bottom: 24, left: 0, right: 48, top: 8 },
    xAxis: {
      type: 'value',
      min: 'dataMin',
      max: 'dataMax',
      splitLine: { show: false },
      axisLine: { onZero: false, show: false },
      axisTick: { show: false },
      axisLabel: {
        ...label,
        alignMinLabel: 'left',
        customValues: labelledTimes(points),
        // The mask follows the whole span and not the single label, so all labels share one
        // format.
        formatter: (time: number) =>
          dateFormatWithMask(new Date(time), { mask: timeMaskOf(span), timeZone }),
      },
    },
    yAxis: {
      type: 'value',
      position: 'right',
      axisLine: { onZero: false, show: false },
      axisTick: { show: false },
      scale: !isSigned && points.some(([, value]) => value !== points[0]?.[1]),
      splitNumber: 4,
      minInterval: 0.01,
      splitLine: { lineStyle: { color: theme.color.border, type: [2, 2] } },
      axisLabel: {
        ...label,
        // Hidden balances must take the first branch, since `formatNumber` knows nothing of the
        // flag and would print the amount. The limit applies to the absolute value, so -1,000,000
        // also goes to `formatYValue`.
        formatter: (value: number) =>
          isBalanceHidden || Math.abs(value) >= AXIS_VALUE_MAX
            ? formatYValue(value, isBalanceHidden)
            : formatNumber(value, { prec: 2 }),
      },
    },
    tooltip: {
      ...chartTooltipMake({ dims, theme }),
      confine: true,
      formatter: (params) => {
        // The chart library passes either one item or a list of them; flattening makes both a
        // list, and with a single series its first item is the one wanted.
        const [time, value] = [params].flat()[0]!.value as Point;
        const amount = moneyFormat(value, { currencyIsShown: true, sign: isSigned });
        return `${dateFormat(new Date(time), { timeZone })} UTC\n${amount}`;
      },
    },
    series: {
      type: 'line',
      data: points,
      color: theme.color[color],
      showSymbol: false,
      symbol: 'circle',
      lineStyle: { width: 2 },
      areaStyle: {
        color: colorWithOpacity(theme.color[color], 0.1),
        opacity: 1,
        origin: isSigned ? 'auto' : 'start',
      },
    },
  });

  return (
    <Chart
      accessibilityLabel={accessibilityLabel}
      option={option}
      style={{ height: ANALYTICS_CHART_HEIGHT }}
      testID="AnalyticsChart"
    />
  );
}
