import type { TradePosition } from '../position/TradePosition';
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

/**
 * Some exchanges say on an order what it does for a position, others name the order in the position that
 * it guards. Here it is marked either way.
 */
export function tradeOrdersMark<Order extends Marked & { id: string }>(
  orders: Iterable<Order>,
  positions: Iterable<Pick<TradePosition, 'tpsl'>>,
): Order[] {
  const named = new Map<string, 'sl' | 'tp'>();
  for (const { tpsl } of positions) {
    if (tpsl?.sl_id) named.set(tpsl.sl_id, 'sl');
    if (tpsl?.tp_id) named.set(tpsl.tp_id, 'tp');
  }
  return [...orders].map((order) => {
    const tpsl = order.tpsl || named.get(order.id);
    return tpsl && !order.tpsl ? { ...order, tpsl, tpslScope: 'position' } : order;
  });
}
