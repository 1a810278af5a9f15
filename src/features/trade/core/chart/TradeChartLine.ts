import type { TradeOrderTypeTrade } from '../order/tradeOrderEnums';

/** A kind of line that a chart can draw: open orders of a type, or one of the others. */
export type TradeChartLine =
  TradeOrderTypeTrade | 'alerts' | 'history' | 'pnl' | 'position' | 'stopLoss' | 'takeProfit';
