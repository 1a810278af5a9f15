/** A deal of the user's. */
export type TradeChartDeal = {
  /** In milliseconds. */
  time: number;
  isBuy: boolean;
};
