import { TradeFormSide } from '../../core/order/TradeFormSide';
import { TradeSideExtended } from '../../core/position/TradeSideExtended';

const { Buy, CloseLong, CloseShort, OpenLong, OpenShort, Sell } = TradeSideExtended;

/** The buttons of a form: one for a simple side, one for each direction in hedge mode. */
export const TRADE_FORM_SIDES: Record<TradeFormSide, readonly TradeSideExtended[]> = {
  [TradeFormSide.Buy]: [Buy],
  [TradeFormSide.Sell]: [Sell],
  [TradeFormSide.Open]: [OpenLong, OpenShort],
  [TradeFormSide.Close]: [CloseLong, CloseShort],
};

/** The side of an order whose direction is chosen apart: buy means long, sell short. */
export function tradeFormSideExtended(
  side: TradeFormSide,
  direction: TradeFormSide,
): TradeSideExtended {
  const [long, short] = TRADE_FORM_SIDES[side];
  return (direction === TradeFormSide.Sell && short) || long!;
}
