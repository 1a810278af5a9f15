import type { EnumValue } from '#/shared/other/core/EnumValue';

/** How a chart draws its candles. */
export const TradeChartStyle = {
  Bars: 0,
  Candles: 1,
  Line: 2,
  Area: 3,
  HeikenAshi: 8,
  HollowCandles: 9,
  Baseline: 10,
} as const;
export type TradeChartStyle = EnumValue<typeof TradeChartStyle>;
