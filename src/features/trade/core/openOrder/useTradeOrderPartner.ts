import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import type { TradeOrder } from '../order/TradeOrder';
import { tradeOrderIsTp, tradeOrderIsTpsl } from '../order/tradeOrderTpsl';
import { TradeOrderCacheTag, tradeOrderCacheDataIterate } from './TradeOrderCache';
import { tradeOrderListQuery } from './tradeOrderListQuery';

/** Both orders of a pair are made at once, one after the other. */
export function tradeOrderPartner(
  order: TradeOrder,
  orders: Iterable<TradeOrder>,
): TradeOrder | undefined {
  if (!order.isOco && !tradeOrderIsTpsl(order)) return undefined;
  const distance = ({ id }: TradeOrder) => Math.abs(Number(id) - Number(order.id));
  const others = [...orders].filter(
    (other) =>
      other.id !== order.id &&
      other.ctime === order.ctime &&
      other.market === order.market &&
      other.position_side === order.position_side &&
      (order.isOco
        ? other.isOco
        : tradeOrderIsTpsl(other) && tradeOrderIsTp(other) !== tradeOrderIsTp(order)),
  );
  // Ids that aren't counted don't tell which of several it is.
  if (others.length > 1 && Number.isNaN(Number(order.id))) return undefined;
  return others.sort((a, b) => distance(a) - distance(b))[0];
}

/** The order that is cancelled together with this one, if there is one. */
export function useTradeOrderPartner(order: TradeOrder): TradeOrder | undefined {
  const { data } = useQueryRealtime(tradeOrderListQuery(), {
    select: (cache) =>
      cache.tag === TradeOrderCacheTag.List
        ? tradeOrderPartner(order, tradeOrderCacheDataIterate(cache.data))
        : undefined,
  });
  return data;
}
