import { Side } from '../Side';
import type { TradePositionSide } from './TradePositionSide';

/** An open position on a margin or futures market. Amounts and prices are decimal texts. */
export type TradePosition = {
  id: number;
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
  position_side: TradePositionSide;
  /** The orders that guard the whole position. */
  tpsl?: { sl_id?: number | null; tp_id?: number | null } | null;
};

/** The direction of a position; an empty one counts as long. */
export function tradePositionSideGet(amount: string): Side {
  return amount.startsWith('-') ? Side.Sell : Side.Buy;
}
