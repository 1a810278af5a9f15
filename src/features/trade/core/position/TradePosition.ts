import { positionSideTake } from '#/shared/api/core/answers/positionSides';
import { Side } from '../Side';
import type { TradePositionSide } from './TradePositionSide';

/** An open position on a margin or futures market, as the trade socket gives it. Amounts and prices are decimal texts. */
export type TradePositionSocket = {
  id: string;
  /** The market's name on the trade socket. */
  market: string;
  /** Size in base currency: above zero for a long position, below for a short one. */
  amount: string;
  /** Entry price. */
  base_price: string;
  /** Liquidation price; empty when there is none. */
  liq_price: string;
  /** Open profit or loss in quote currency. */
  pnl: string;
  margin: string;
  /** Absent means one-way. */
  position_side?: TradePositionSide;
  /** The orders that guard the whole position. */
  tpsl?: { sl_id?: string | null; tp_id?: string | null } | null;
};

/** The same as the app keeps it. */
export type TradePosition = TradePositionSocket & { position_side: TradePositionSide };

export function tradePositionFromTrade(position: TradePositionSocket): TradePosition {
  return { ...position, position_side: positionSideTake(position.position_side) };
}

/** The direction of a position; an empty one counts as long. */
export function tradePositionSideGet(amount: string): Side {
  return amount.startsWith('-') ? Side.Sell : Side.Buy;
}
