import type { EnumValue } from '#/shared/other/core/EnumValue';
import type { TradeFormSide } from '../order/TradeFormSide';

/** The chart that an order belongs to: the chart screen's, or the trade screen's small one. */
export const TradeChartOrderSurface = {
  Chart: 'chart',
  Preview: 'preview',
} as const;
export type TradeChartOrderSurface = EnumValue<typeof TradeChartOrderSurface>;

/** Who chose the direction: nobody (it follows from the price), a button, or the user. */
export const TradeChartOrderSideSource = {
  Auto: 'auto',
  Button: 'button',
  Manual: 'manual',
} as const;
export type TradeChartOrderSideSource = EnumValue<typeof TradeChartOrderSideSource>;

/** Where the price came from: the chart, the last deal, or the user. */
export const TradeChartOrderPriceSource = {
  Chart: 'chart',
  Default: 'default',
  Manual: 'manual',
} as const;
export type TradeChartOrderPriceSource = EnumValue<typeof TradeChartOrderPriceSource>;

/** An order that the user prepares on a chart. */
export type TradeChartOrderRecord = {
  market: string;
  price: string;
  /** The market's when the order's price was chosen: together they suggest a direction. */
  lastPrice?: string;
  /** The line that the user dragged to the price, if it was dragged. */
  priceLineId: string | null;
  priceSource: TradeChartOrderPriceSource;
  /** Null until it is decided. */
  direction: typeof TradeFormSide.Buy | typeof TradeFormSide.Sell | null;
  directionSource: TradeChartOrderSideSource;
  /** In hedge mode: whether the order opens or closes a position. */
  destination: typeof TradeFormSide.Open | typeof TradeFormSide.Close;
  isMarket: boolean;
  /** It is on its way to the exchange. */
  isPlacing?: boolean;
};

/** What the user had entered in the chart's order sheet. */
export type TradeChartOrderFormDraft = {
  /** The form that wrote it. */
  kind: string;
  isTpsl?: boolean;
  amountMaxLastField?: 'amount' | 'amountPercent';
  amountTotalLastField?: 'amount' | 'total';
  /** The unit that the user has chosen for a limit order. */
  unit?: 'amount' | 'total';
  values?: {
    amount?: string;
    amountPercent?: number;
    isStock?: boolean;
    stopLoss?: string;
    takeProfit?: string;
    total?: string;
  };
};
