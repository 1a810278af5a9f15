/*
 * Sets up two authenticated socket streams that push changes of conditional orders as pairs of an
 * update type and a record. Both share one class and differ only in the event name they are
 * created with.
 */
import type { SocketTradeRequest } from '#/shared/api/core/socket/socketTradeFrame';
import { SocketTradeSimpleSubscription } from '#/shared/api/core/socketTrade/SocketTradeSimpleSubscription';
import type { TradeConditionalOrderSocket } from '../order/TradeConditionalOrder';
import type { TradeOrderUpdateType } from '../order/tradeOrderEnums';

export type TradeConditionalOrderUpdate = [
  type: TradeOrderUpdateType,
  record: TradeConditionalOrderSocket,
];

/** Comes by itself while the user's orders are subscribed to. */
class TradeOrderConditionalSubscription extends SocketTradeSimpleSubscription<TradeConditionalOrderUpdate> {
  override readonly authRequired = true;

  /**
   * Listening here sends nothing and so doesn't start the pushes.
   */
  requestMake(): SocketTradeRequest[] {
    return [];
  }
}

export const tradeOrderOtoSub = new TradeOrderConditionalSubscription('oto_order.update');
export const tradeOrderOcoSub = new TradeOrderConditionalSubscription('oco_order.update');
