/*
 * Turns an open order from the trade socket's form into the one that HTTP lists use. Fields are
 * renamed, the numeric type is looked up as words in a table built once when the module loads, and
 * optional values are filled in where the target requires them.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';
import type { TradePositionSide } from '../position/TradePositionSide';
import type { Side } from '../Side';
import type { TradeOrderSocket } from './TradeOrder';
import { TradeOrderTypeTrade } from './tradeOrderEnums';
import { tradeOrderStockFilled } from './tradeOrderValues';

/** The types of `TradeOrderTypeTrade` in words, as lists of the HTTP API write them. */
const TradeOrderApiType = {
  Limit: 'limit',
  Market: 'market',
  StopLimit: 'stop limit',
  StopMarket: 'stop market',
  MarginLimit: 'margin limit',
  MarginMarket: 'margin market',
  MarginStopLimit: 'margin stop limit',
  MarginStopMarket: 'margin stop market',
  Normalization: 'normalization',
  StockMarket: 'stock market',
} as const;
type TradeOrderApiType = EnumValue<typeof TradeOrderApiType>;

/** An open order as the lists of the HTTP API write it. */
export type TradeOrderApi = {
  orderId: string;
  clientOrderId: string;
  /** The market's name in the app. */
  market: string;
  side: Side;
  type: TradeOrderApiType;
  price: string;
  amount: string;
  left: string;
  /**
   * Computed by a helper, since the socket may leave the filled amount out.
   */
  dealStock: string;
  dealMoney: string;
  activationPrice: string;
  /**
   * Stays undefined when the socket gives none, which means one-way.
   */
  positionSide?: TradePositionSide;
  postOnly: boolean;
  reduceOnly: boolean;
  /** Created, in seconds. */
  timestamp: number;
};

/**
 * Joins the two type lists by their shared names: 3 is `StopLimit`, which gives "stop limit". A
 * name present only among the numbers would yield undefined, and the cast would hide that from the
 * type checker.
 */
const TYPES = Object.fromEntries(
  Object.entries(TradeOrderTypeTrade).map(([name, number]) => [
    number,
    TradeOrderApiType[name as keyof typeof TradeOrderApiType],
  ]),
) as Record<TradeOrderTypeTrade, TradeOrderApiType>;

/**
 * The app's market name has to be passed in, because `order.market` holds the trade socket's name.
 */
export function tradeOrderTradeIntoApi(order: TradeOrderSocket, market: string): TradeOrderApi {
  return {
    orderId: order.id,
    clientOrderId: order.client_order_id,
    market,
    side: order.side,
    type: TYPES[order.type],
    price: order.price,
    amount: order.amount,
    left: order.left,
    dealStock: tradeOrderStockFilled(order),
    dealMoney: order.deal_money,
    activationPrice: order.activation_price,
    positionSide: order.position_side,
    postOnly: order.post_only,
    reduceOnly: order.reduce_only ?? false,
    timestamp: order.ctime,
  };
}
