import type { TradeConditionalOrder } from './TradeConditionalOrder';
import type { TradeOrderSocket } from './TradeOrder';
import { TradeOrderConditionalType } from './tradeOrderEnums';

type Marked = Pick<TradeOrderSocket, 'tpsl' | 'tpslScope'>;

function isWhole({ tpslScope }: Marked): boolean {
  return tpslScope === 'position';
}

/** Takes the profit of a position, or of a part of it. */
export function tradeOrderIsTp({ tpsl }: Marked): boolean {
  return tpsl === 'tp';
}

/** Stops the loss of a position, or of a part of it. */
export function tradeOrderIsSl({ tpsl }: Marked): boolean {
  return tpsl === 'sl';
}

export function tradeOrderIsTpsl(order: Marked): boolean {
  return tradeOrderIsTp(order) || tradeOrderIsSl(order);
}

export function tradeOrderIsPositionTp(order: Marked): boolean {
  return tradeOrderIsTp(order) && isWhole(order);
}

export function tradeOrderIsPositionSl(order: Marked): boolean {
  return tradeOrderIsSl(order) && isWhole(order);
}

export function tradeOrderIsPositionTpsl(order: Marked): boolean {
  return tradeOrderIsTpsl(order) && isWhole(order);
}

/** Whether a pair guards a position, instead of being the user's own pair of orders. */
export function tradeOrderConditionalIsTpsl<Order extends Marked>(
  record: TradeConditionalOrder<Order>,
): boolean {
  return (
    record.type === TradeOrderConditionalType.Oco &&
    [record.stop_loss, record.take_profit].some((leg) => leg && tradeOrderIsTpsl(leg))
  );
}
