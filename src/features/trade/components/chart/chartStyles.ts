/*
 * Ties chart style values to a drawing and a label in one table. The entry type requires all three
 * parts, so a style cannot be added here with its icon or label left out.
 */
import type { IconDrawing } from '#/shared/designSystem';
import { TradeChartStyle } from '../../core/chart/TradeChartStyle';
import {
  SvgChartArea,
  SvgChartBars,
  SvgChartBaseline,
  SvgChartCandles,
  SvgChartHeikenAshi,
  SvgChartHollowCandles,
  SvgChartLine,
} from './chartStyleDrawings';

/**
 * The label is a localization key such as 'chart.style.candles', not the words to show.
 */
export type ChartStyleEntry = { Icon: IconDrawing; key: TradeChartStyle; label: string };

/** The chart styles on offer, in their order. */
export const STYLES: ChartStyleEntry[] = [
  { Icon: SvgChartCandles, key: TradeChartStyle.Candles, label: 'chart.style.candles' },
  {
    Icon: SvgChartHollowCandles,
    key: TradeChartStyle.HollowCandles,
    label: 'chart.style.hollow_candles',
  },
  { Icon: SvgChartBars, key: TradeChartStyle.Bars, label: 'chart.style.bars' },
  { Icon: SvgChartLine, key: TradeChartStyle.Line, label: 'chart.style.line' },
  { Icon: SvgChartArea, key: TradeChartStyle.Area, label: 'chart.style.area' },
  { Icon: SvgChartBaseline, key: TradeChartStyle.Baseline, label: 'chart.style.baseline' },
  { Icon: SvgChartHeikenAshi, key: TradeChartStyle.HeikenAshi, label: 'chart.style.heiken_ashi' },
];
