/*
 * Turns a bot's profit points into the options of a line chart. The lowest and highest percent
 * give the share of the height at which zero lies, and the gradients of line and area both switch
 * colour there. Nothing is kept between calls: size and theme come in with `look`.
 */
import {
  type ChartDims,
  type ChartOption,
  chartTooltipMake,
  colorWithOpacity,
  type Theme,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatPercent } from '#/shared/localization/formatPercent';
import { dateFromSeconds } from '#/shared/time/date';
import { dateFormatSeconds, dateFormatWithMask } from '#/shared/time/dateFormat';
import type { BotPnlPoint } from '../core/api/botDetails';

/**
 * Drawn when a bot has no points yet. `Math.min` of an empty list is Infinity, which would leave
 * the zero offset without a meaning.
 */
const NO_POINTS: BotPnlPoint[] = [{ percent: '0', pnl: '0', timestamp: 0 }];

/** Where a curve turns from gain to loss, as a share of its height from the top. */
export function botPnlZeroOffset(min: number, max: number): number {
  // Equal ends would mean a division by zero. A level curve is all gain or all loss, and zero
  // counts as gain.
  if (min === max) return max >= 0 ? 1 : 0;
  // From -2 to 6 this is 6 / 8 = 0.75, so the upper three quarters are gain. One-sided curves need
  // the clamp: 1 to 3 gives 1.5, cut to 1, and -3 to -1 gives -0.5, raised to 0.
  return Math.min(1, Math.max(0, max / (max - min)));
}

/**
 * Runs from top to bottom. The two middle stops share an offset, which makes a hard edge at zero
 * instead of a blend. There must be exactly one offset for each colour.
 */
function gradient(zeroOffset: number, colors: [string, string, string, string]) {
  const offsets = [0, zeroOffset, zeroOffset, 1];
  const colorStops = colors.map((color, index) => ({ color, offset: offsets[index]! }));
  return { type: 'linear' as const, x: 0, x2: 0, y: 0, y2: 1, colorStops };
}

function tooltipText(point: BotPnlPoint | undefined, currency: string): string {
  // The percent is a string, so '0' is truthy and a point at zero keeps its tooltip.
  if (!point?.percent) return '';
  return [
    formatMoney(point.pnl, currency, { prec: 2 }),
    formatPercent(point.percent, { prec: 2, sign: true }),
    dateFormatSeconds(point.timestamp),
  ].join('\n');
}

type Look = { dims: ChartDims; theme: Theme };

/** The profit in percent over time: green above zero, red below. */
export function botPnlChartOption(points: BotPnlPoint[], ticker: string, look: Look): ChartOption {
  const { accentGreen: gain, accentRed: loss, border, textHead } = look.theme.color;
  const shown = points.length > 0 ? points : NO_POINTS;
  const percents = shown.map(({ percent }) => Number(percent));
  const [min, max] = [Math.min(...percents), Math.max(...percents)];
  const zeroOffset = botPnlZeroOffset(min, max);
  // Takes zero as gain, in step with `botPnlZeroOffset`; otherwise a level line at 0 would differ
  // in colour from its area.
  const colorOf = (percent: number) => (percent >= 0 ? gain : loss);
  const faint = (color: string) => colorWithOpacity(color, 0.01);
  const axisLabel = { color: textHead, fontSize: 10 };
  return {
    grid: { bottom: 24, containLabel: true, left: 12, right: 16, top: 12 },
    series: {
      type: 'line',
      animationDuration: 800,
      areaStyle: {
        color: gradient(zeroOffset, [gain, faint(gain), faint(loss), loss]),
        opacity: 0.8,
      },
      data: shown.map(({ percent }) => ({
        itemStyle: { color: colorOf(Number(percent)) },
        value: percent,
      })),
      lineStyle: {
        // A level line has no height for a gradient to span, and would not be drawn.
        color: min === max ? colorOf(max) : gradient(zeroOffset, [gain, gain, loss, loss]),
        width: 2,
      },
      showSymbol: false,
      smooth: true,
    },
    tooltip: {
      ...chartTooltipMake(look),
      // The argument may be one item or a list, and `flat` evens that out. Without an item the
      // index is -1, which finds no point and gives an empty text. It reads `points` and not
      // `shown`, so the `NO_POINTS` entry has no tooltip.
      formatter: (items) => tooltipText(points[[items].flat()[0]?.dataIndex ?? -1], ticker),
    },
    xAxis: {
      type: 'category',
      axisLabel: { ...axisLabel, align: 'center' },
      axisLine: { show: false },
      axisTick: { show: false },
      boundaryGap: false,
      data: points.map(({ timestamp }) =>
        dateFormatWithMask(dateFromSeconds(timestamp), { mask: 'DD.MM' }),
      ),
    },
    yAxis: {
      type: 'value',
      axisLabel: { ...axisLabel, formatter: (value) => formatPercent(value) },
      axisLine: { lineStyle: { color: border }, show: true },
      position: 'right',
      splitLine: { lineStyle: { color: border, type: 'dashed' }, show: true },
    },
  };
}
