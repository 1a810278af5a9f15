import type { TradeOrder, TradeOrderSocket } from './TradeOrder';
import type { TradeOrderConditionalType } from './tradeOrderEnums';

/** Two orders of which the one that fires cancels the other. */
export type TradeConditionalOrderOco<Order = TradeOrder> = {
  id: string;
  type: typeof TradeOrderConditionalType.Oco;
  stop_loss: Order;
  take_profit: Order;
};

/** An order that triggers another one. */
export type TradeConditionalOrderOto<Order = TradeOrder> = {
  id: string;
  type: typeof TradeOrderConditionalType.Oto;
  trigger_order: Order;
};

export type TradeConditionalOrder<Order = TradeOrder> =
  TradeConditionalOrderOco<Order> | TradeConditionalOrderOto<Order>;

/** As the trade socket gives it. */
export type TradeConditionalOrderSocket = TradeConditionalOrder<TradeOrderSocket>;
