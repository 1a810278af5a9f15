/** One candle. */
export type TradeChartBar = {
  /** Start, in milliseconds since 1970. */
  time: number;
  open: number;
  high: number;
  low: number;
  close: number;
  volume: number;
};
