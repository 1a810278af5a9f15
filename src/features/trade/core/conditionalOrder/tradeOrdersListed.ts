import { marketListQuery } from '#/features/markets/core/market/api/marketListQuery';
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryDependsOn } from '#/shared/api/core/query/queryDependsOn';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import {
  TradeOrderCacheOnlyTotalError,
  TradeOrderCacheTag,
  tradeOrderCacheDataIterate,
} from '../openOrder/TradeOrderCache';
import { tradeOrderListFetch } from '../openOrder/tradeOrderListFetch';
import type { TradeConditionalOrder } from '../order/TradeConditionalOrder';
import type { TradeOrder } from '../order/TradeOrder';
import {
  type TradeOrderConditionalList,
  tradeOrderConditionalLegs,
  tradeOrderConditionalUnlisted,
} from './tradeOrderConditionalList';
import { tradeOrderConditionalListFetch } from './tradeOrderConditionalListFetch';
import { tradeOrderConditionalListQuery } from './tradeOrderConditionalListQuery';

/** A row of the list of all open orders: an order, or what is only among the conditional ones. */
export type TradeOrderListed = TradeOrder | TradeConditionalOrder;

export function tradeOrderListedIsConditional(row: TradeOrderListed): row is TradeConditionalOrder {
  return typeof row.type === 'string';
}

/** The orders of a row, of which the first stands for it. */
export function tradeOrderListedLegs(row: TradeOrderListed): TradeOrder[] {
  return tradeOrderListedIsConditional(row) ? tradeOrderConditionalLegs(row) : [row];
}

export function tradeOrdersListed(
  orders: TradeOrder[],
  list: TradeOrderConditionalList | undefined,
): TradeOrderListed[] {
  return [...orders, ...tradeOrderConditionalUnlisted(list, orders)];
}

/** The rows that have come since others were shown. */
export function tradeOrdersListedSince(
  shown: TradeOrderListed[],
  now: TradeOrderListed[],
): TradeOrderListed[] {
  const ids = new Set(shown.flatMap(tradeOrderListedLegs).map(({ id }) => id));
  return now.filter((row) => !tradeOrderListedLegs(row).some(({ id }) => ids.has(id)));
}

/** The same list as the exchange has it now: the live one may be some seconds late. */
export function tradeOrdersListedNowQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(tradeOrdersListedNowQuery),
    queryFn: async (context) => {
      const scope = apiScopeFromQuery(context);
      const markets = await queryDependsOn(marketListQuery(), { scope });
      // Where the exchange has no such list, the live one does without it, too.
      const hasConditional = queryGet(tradeOrderConditionalListQuery()) !== undefined;
      const [orders, list] = await Promise.all([
        tradeOrderListFetch(markets, scope),
        hasConditional ? tradeOrderConditionalListFetch(markets, scope) : undefined,
      ]);
      if (orders.tag === TradeOrderCacheTag.Total) throw new TradeOrderCacheOnlyTotalError();
      return tradeOrdersListed([...tradeOrderCacheDataIterate(orders.data)], list);
    },
    gcTime: 0,
    retry: false,
  });
}
