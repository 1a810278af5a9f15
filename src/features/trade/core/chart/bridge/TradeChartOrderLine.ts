import type { TradeChartOrderEventTag } from '../TradeChartOrderEventTag';

/** The line of an open order. */
export type TradeChartOrderLine = {
  /** The order's id. */
  id: string;
  price: number;
  /** The text of the quantity box. */
  quantity: string;
  text: string;
  /** Whether the line has a control that cancels the order. */
  canCancel: boolean;
  canMove: false;
  lineStyle: 1 | 2;
  lineColor: string;
  borderColor: string;
  backgroundColor: string;
  textColor: string;
  quantityColor: string;
  quantityBackgroundColor: string;
};

export type TradeChartOrderAction =
  | { tag: typeof TradeChartOrderEventTag.Remove; orderId: TradeChartOrderLine['id'] }
  | {
      tag: typeof TradeChartOrderEventTag.Add | typeof TradeChartOrderEventTag.Update;
      data: TradeChartOrderLine;
    };

/** The payload of "orders" and of "tpsl_orders". */
export type TradeChartOrderLines = {
  /** Applied in their order. */
  actions: TradeChartOrderAction[];
  /** Removes every line of the message's kind first. */
  shouldClear: boolean;
  /** The lines are what the chart is shown for: its prices reach to all of them. */
  shouldFit?: boolean;
};
