import type { TradeOrder } from '../order/TradeOrder';
import { tradeOrderIsTp } from '../order/tradeOrderTpsl';
import { TradePositionSide } from '../position/TradePositionSide';
import { type TradeOrderCacheData, tradeOrderCacheDataIterate } from './TradeOrderCache';

/** A take-profit and a stop-loss order that were set together, or one of them alone. */
export type TradeOrderTpslPair = {
  /** Cancelling this order ends both. */
  inner_order_id: TradeOrder['id'];
  take_profit?: TradeOrder;
  stop_loss?: TradeOrder;
  position_side: TradePositionSide;
};

type TradeOrderTpslPage = {
  data: TradeOrderTpslPair[];
  /** Whether the pairs of all orders are there. */
  isAtEnd: boolean;
};

function positionSideOf({ position_side }: TradeOrder): TradePositionSide {
  return position_side || TradePositionSide.OneWay;
}

function isMissingIn(pair: TradeOrderTpslPair, order: TradeOrder): boolean {
  const other = pair.take_profit ?? pair.stop_loss;
  return (
    !(pair.take_profit && pair.stop_loss) &&
    other?.ctime === order.ctime &&
    other.market === order.market &&
    pair.position_side === positionSideOf(order) &&
    tradeOrderIsTp(other) !== tradeOrderIsTp(order)
  );
}

/** The newest pairs of a list that holds take-profit and stop-loss orders only. */
export function tradeOrderCacheTpslDtoMake(
  data: TradeOrderCacheData,
  limit = data.length,
): TradeOrderTpslPage {
  const pairs: TradeOrderTpslPair[] = [];
  for (const order of tradeOrderCacheDataIterate(data, { reverse: true })) {
    const key = tradeOrderIsTp(order) ? 'take_profit' : 'stop_loss';
    const last = pairs.at(-1);
    if (last && isMissingIn(last, order)) {
      last[key] = order;
    } else if (pairs.length >= limit) {
      return { data: pairs, isAtEnd: false };
    } else {
      pairs.push({
        inner_order_id: order.id,
        [key]: order,
        position_side: positionSideOf(order),
      });
    }
  }
  return { data: pairs, isAtEnd: true };
}

/** One or both, on the same market and side. */
export function tradeOrderTpslPairLegs(pair: TradeOrderTpslPair): TradeOrder[] {
  return [pair.take_profit, pair.stop_loss].filter((order) => order != null);
}
