import type { DeepPartial, Styles } from 'klinecharts';
import type { TradeChartColors } from '#/features/trade/core/chart/bridge/TradeChartConfig';

export const FONT = 'Inter, system-ui, sans-serif';
export const AXIS_TEXT_SIZE = 10;
export const TIME_AXIS_HEIGHT = 22;

/** The library only lays out: all that is on the chart is drawn by the page. */
export function chartStyles({ grid }: TradeChartColors): DeepPartial<Styles> {
  const hidden = { show: false };
  const axis = { axisLine: hidden, tickLine: hidden, tickText: hidden };
  return {
    grid: hidden,
    candle: {
      // The one kind that asks for nothing but a value of each bar.
      type: 'area',
      area: { lineColor: 'transparent', backgroundColor: 'transparent', point: hidden },
      priceMark: hidden,
      tooltip: { showRule: 'none' },
    },
    indicator: { lastValueMark: hidden, tooltip: { showRule: 'none' } },
    xAxis: { ...axis, size: TIME_AXIS_HEIGHT },
    yAxis: axis,
    separator: { size: 1, color: grid, fill: true, activeBackgroundColor: 'transparent' },
    crosshair: hidden,
  };
}
