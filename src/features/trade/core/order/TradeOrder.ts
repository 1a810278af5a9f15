import type { TradePositionSide } from '../position/TradePositionSide';
import type { Side } from '../Side';
import type {
  TradeFormBboType,
  TradeOrderTypeTrade,
  TradeOrderUpdateType,
} from './tradeOrderEnums';

/** An open order as the trade socket gives it. Amounts and prices are decimal texts. */
export type TradeOrderSocket = {
  id: string;
  /** The market's name on the trade socket. */
  market: string;
  side: Side;
  type: TradeOrderTypeTrade;
  /** "0" when the order has no price of its own: a market or best-price order. */
  price: string;
  /** Ordered amount; in quote currency for a spot market buy by total. */
  amount: string;
  /** The amount that isn't filled yet. */
  left: string;
  /** Filled amount in base currency; absent means all that isn't left. */
  deal_stock?: string;
  /** Filled amount in quote currency. */
  deal_money: string;
  /** The price that sets off a stop order; "0" means none. */
  activation_price: string;
  /** 0 while a stop order waits for its price. */
  activated: 0 | 1;
  /** Of margin and futures orders; absent means one-way. */
  position_side?: TradePositionSide;
  /** Created, in seconds. */
  ctime: number;
  /** Last changed, in seconds. */
  mtime: number;
  post_only: boolean;
  ioc: boolean;
  reduce_only?: boolean;
  /** Which best price the order follows. */
  bbo_role?: TradeFormBboType | null;
  /** Orders of a grid carry "gr_<grid>.<number>". */
  client_order_id: string;
  /** Set when the order takes the profit or stops the loss of a position. */
  tpsl?: 'tp' | 'sl' | null;
  /** Whether it guards the whole position or a part of it. */
  tpslScope?: 'position' | 'partial' | null;
  /** Prices of the guards that each part of a position gets which the order opens. */
  take_profit?: string | null;
  stop_loss?: string | null;
  /** A leg of a pair in which one order cancels the other. */
  isOco?: boolean;
};

/** An open order as the app keeps it. */
export type TradeOrder = TradeOrderSocket & {
  deal_stock: string;
  /** The market's name in the app. */
  marketName: string;
};

/** The parameters of "order.update". */
export type TradeOrderUpdate<Order = TradeOrderSocket> = [type: TradeOrderUpdateType, order: Order];
