import type { TradePositionSide } from '../../position/TradePositionSide';
import type { Side } from '../../Side';
import type { TradeMode } from '../../TradeMode';
import type { TradeOrderRestrictionBboRole } from '../restriction/TradeOrderRestrictionConfig';

/** Prices of the orders that will guard the position; absent means none. */
type Guards = { stopLoss?: string; takeProfit?: string };

/** Amounts and prices are decimal texts; the app's name of the market. */
export type TradeOrderLimitBody = Guards & {
  /** In base currency. */
  amount: string;
  /** Set when the order follows the best price. */
  bboRole?: TradeOrderRestrictionBboRole;
  ioc: boolean;
  market: string;
  positionSide?: TradePositionSide;
  postOnly: boolean;
  price: string;
  reduceOnly: boolean;
  side: Side;
};

export type TradeOrderMarketBody = Guards & {
  /** In base currency, except for a spot buy that says what to spend. */
  amount: string;
  market: string;
  positionSide?: TradePositionSide;
  side: Side;
};

/** The price that sets the order off. */
type Stop = { activationPrice: string };

/** A limit order and a stop-limit order of which the first that fires ends the other. */
type TradeOrderOcoBody = Stop & {
  amount: string;
  market: string;
  positionSide?: TradePositionSide;
  price: string;
  reduceOnly?: boolean;
  side: Side;
  stopLimitPrice: string;
};

type Placed<Body> = Body & { mode: TradeMode };

export type TradeOrderLimitParams = Placed<TradeOrderLimitBody>;
export type TradeOrderStopLimitParams = Placed<TradeOrderLimitBody & Stop>;
export type TradeOrderStopMarketParams = Placed<TradeOrderMarketBody & Stop>;
export type TradeOrderOcoParams = Placed<TradeOrderOcoBody>;

/** "0" takes a guard away. */
export type TradePositionTpslBody = {
  market: string;
  positionSide: TradePositionSide;
  sl: string;
  tp: string;
};
