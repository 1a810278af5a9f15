/*
 * Answers queries for open orders page by page and streams later changes to the account that owns
 * them. Queries and streams build their records with the same functions, so a client can apply
 * updates to the list it has fetched. Conditional orders are a view of the same orders: pairs, and
 * orders with triggers of their own.
 */
import type { TradeConditionalOrderSocket } from '#/features/trade/core/order/TradeConditionalOrder';
import type { Exchange } from '../engine/Exchange';
import { removersJoin } from '../engine/signal';
import {
  orderRecord,
  orderTriggers,
  pairRecord,
  triggerRecord,
  UPDATE_TYPES,
} from '../server/orderRecords';
import type { Topics } from '../server/topics';

const PAGE_SIZE = 100;

/**
 * The first parameter is the market and is skipped. A limit of 500 becomes 100, -5 becomes 1, and
 * 0 or nonsense becomes 100; a negative offset becomes 0. The total counts the records before the
 * cut.
 */
function pageOf<T>(records: T[], [, offset, limit]: unknown[]) {
  const size = Math.min(Math.max(Number(limit) || PAGE_SIZE, 1), PAGE_SIZE);
  const from = Math.max(Number(offset) || 0, 0);
  return {
    records: records.slice(from, from + size),
    total: records.length,
    limit: size,
    offset: from,
  };
}

export function orderStreamsRoutes(
  _routes: unknown,
  { markets, trading }: Exchange,
  { read, stream }: Topics,
) {
  // Without a name the orders of all markets are asked for.
  const ordersOf = (account: Parameters<typeof trading.orders>[0], name: unknown) =>
    trading.orders(account, name ? markets.findTrade(name) : undefined);

  read('order.query', ({ account, params }) =>
    pageOf(ordersOf(account, params[0]).map(orderRecord), params),
  );

  read('conditional_order.query', ({ account, params }) => {
    const orders = ordersOf(account, params[0]).filter(({ mode }) => mode !== 'spot');
    // Both orders of a pair point to the same pair object, so the set lists it once.
    const pairs = new Set(orders.map(({ pair }) => pair).filter((pair) => pair !== null));
    const records: TradeConditionalOrderSocket[] = [
      ...[...pairs].map(pairRecord),
      ...orders.filter(orderTriggers).map(triggerRecord),
    ];
    return pageOf(records, params);
  });

  // The joined remover ends both listeners together when the stream is closed.
  stream('order', ({ account, push, pushAs }) => {
    return removersJoin([
      trading.changed.listen(({ type, order }) => {
        // The signal reports the orders of all accounts, so each stream must pick out its own.
        if (order.account === account) {
          push([UPDATE_TYPES[type], orderRecord(order)]);
          // Such an order goes out twice, once as an order and once as a conditional record under
          // another name.
          if (orderTriggers(order)) {
            pushAs('oto_order.update', [UPDATE_TYPES[type], triggerRecord(order)]);
          }
        }
      }),
      trading.pairChanged.listen(({ type, pair }) => {
        if (pair.takeProfit.account === account) {
          pushAs('oco_order.update', [UPDATE_TYPES[type], pairRecord(pair)]);
        }
      }),
    ]);
  });
}
