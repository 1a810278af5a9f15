import type { ChartOption, Theme } from '#/shared/designSystem';
import { abbreviateNumber } from '#/shared/localization/abbreviateNumber';
import { formatLeverage } from '#/shared/localization/formatLeverage';
import { formatPercent } from '#/shared/localization/formatPercent';
import {
  TRADE_MARGIN_CHART_MMR_AXIS_MAX,
  type TradeMarginChartData,
} from '../../core/collateral/tradeMarginChart';

export const MARGIN_CHART_GRID = { bottom: 24, left: 36, right: 36, top: 8 };

/** Keeps the lowest step off the chart's foot, as a share of the leverage axis. */
const LEVERAGE_FOOT = 0.06;

/** The ends of the leverage axis, as logarithms. */
function leverageRange({ leverageAxisMax, leverageTicks }: TradeMarginChartData) {
  const [low, max] = [Math.log10(leverageTicks[0]!), Math.log10(leverageAxisMax)];
  return { max, min: low - (max - low) * (leverageTicks.length > 1 ? LEVERAGE_FOOT : 1) };
}

/** The value on the leverage axis that stands as high as a rate does on its own. */
export function marginChartMmrHeight(data: TradeMarginChartData, mmr: number): number {
  const { max, min } = leverageRange(data);
  const share = (mmr - data.mmrAxisMin) / (TRADE_MARGIN_CHART_MMR_AXIS_MAX - data.mmrAxisMin);
  return min + (max - min) * share;
}

/**
 * Leverage steps down and the maintenance rate climbs as a position grows. Sizes and leverages are
 * given as logarithms: the library's own logarithmic axes only begin and end at powers of ten.
 */
export function marginChartOption(data: TradeMarginChartData, { color }: Theme): ChartOption {
  const axis = { type: 'value', axisLine: { show: false }, axisTick: { show: false } } as const;
  const label = { color: color.text, fontSize: 10 };
  const line = { type: 'line', showSymbol: false, silent: true } as const;
  const logTicks = (ticks: number[], format: (value: number) => string) => ({
    axisLabel: {
      ...label,
      customValues: ticks.map(Math.log10),
      formatter: (log: number) => format(Math.round(10 ** log)),
    },
    axisTick: { customValues: ticks.map(Math.log10), show: false },
    splitLine: { lineStyle: { color: color.border, type: [2, 2] } },
  });
  return {
    animation: false,
    grid: MARGIN_CHART_GRID,
    xAxis: {
      ...axis,
      ...logTicks(data.notionalTicks, abbreviateNumber),
      max: Math.log10(data.window.axisMax),
      min: Math.log10(data.window.min),
    },
    yAxis: [
      { ...axis, ...logTicks(data.leverageTicks, formatLeverage), ...leverageRange(data) },
      {
        ...axis,
        axisLabel: { ...label, formatter: (percent: number) => formatPercent(percent.toFixed(1)) },
        interval: 0.5,
        max: TRADE_MARGIN_CHART_MMR_AXIS_MAX * 100,
        min: data.mmrAxisMin * 100,
        position: 'right',
        splitLine: { show: false },
      },
    ],
    series: [
      {
        ...line,
        data: data.leveragePoints.map((point) => point.map(Math.log10)),
        lineStyle: { color: color.accentBlue, width: 2 },
      },
      {
        ...line,
        data: data.mmrPoints.map(([notional, mmr]) => [Math.log10(notional), mmr * 100]),
        lineStyle: { color: color.accentOrange, width: 2 },
        yAxisIndex: 1,
      },
    ],
  };
}
