import type { TradeChartColors } from '#/features/trade/core/chart/bridge/TradeChartConfig';
import { TradeChartStyle } from '#/features/trade/core/chart/TradeChartStyle';
import type { Columns } from '../bars/Columns';
import { barsDraw, candlesDraw, hollowCandlesDraw } from './candlesDraw';
import { areaDraw, baselineDraw, lineDraw } from './curvesDraw';
import type { Frame } from './Frame';

type SeriesDraw = (frame: Frame, bars: Columns, colors: TradeChartColors) => void;

/** Draws the prices. Averaged candles are drawn like others, from other bars. */
export const SERIES_DRAW: Record<TradeChartStyle, SeriesDraw> = {
  [TradeChartStyle.Area]: areaDraw,
  [TradeChartStyle.Bars]: barsDraw,
  [TradeChartStyle.Baseline]: baselineDraw,
  [TradeChartStyle.Candles]: candlesDraw,
  [TradeChartStyle.HeikenAshi]: candlesDraw,
  [TradeChartStyle.HollowCandles]: hollowCandlesDraw,
  [TradeChartStyle.Line]: lineDraw,
};

/** Whether a style shows each bar's range, or only where it closed. */
export function styleShowsRange(style: TradeChartStyle): boolean {
  return ![TradeChartStyle.Area, TradeChartStyle.Baseline, TradeChartStyle.Line].some(
    (curve) => curve === style,
  );
}
