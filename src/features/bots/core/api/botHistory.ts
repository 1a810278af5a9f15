// What one bot has done, the newest first. Times are Unix seconds.
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { httpRead, httpReadPages } from '#/shared/api/core/http/httpRead';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

export type BotEvent = {
  id: string;
  type:
    | 'created'
    | 'started'
    | 'edited'
    | 'increased'
    | 'manual_buy'
    | 'withdrawn'
    | 'reinvested'
    | 'cycle_completed'
    | 'error'
    | 'stopped';
  /** As the exchange words it. */
  text: string;
  timestamp: number;
};

/** An order that has traded. */
export type BotHistoryOrder = {
  id: string;
  /** `rebalance` fits the stock to a changed grid; `close` is the last trade of a stopped bot. */
  type: 'initial' | 'grid' | 'safety' | 'tp' | 'manual' | 'reinvest' | 'rebalance' | 'close';
  side: 'buy' | 'sell';
  /** The average of its deals. */
  price: string;
  /** In the stock currency; `total` and `fee` are in the money currency. */
  amount: string;
  total: string;
  fee: string;
  createdAt: number;
  finishedAt: number;
};

type BotOrderFees = { amount: string; ticker: string };

type Period = { id: string; from?: number; to?: number };
type Filters = Period & { limit?: number };

const LIMIT = 20;

export function botHistoryEventsQuery(params: Filters) {
  const { id, limit = LIMIT, ...period } = params;
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(botHistoryEventsQuery, params),
    ...httpReadPages<BotEvent>(fillPath('/bots/:id/events', { id }), { limit, ...period }),
  });
}

export function botHistoryOrdersQuery(params: Filters) {
  const { id, limit = LIMIT, ...period } = params;
  const path = fillPath('/bots/:id/orders/history', { id });
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(botHistoryOrdersQuery, params),
    ...httpReadPages<BotHistoryOrder>(path, { limit, ...period }),
  });
}

export function botHistoryOrdersFeesQuery(params: Period) {
  const { id, ...period } = params;
  const path = fillPath('/bots/:id/orders/history/fees', { id });
  return queryConfigMake({
    queryKey: queryKeyMake(botHistoryOrdersFeesQuery, params),
    queryFn: (context) => httpRead<BotOrderFees>(context, path, period),
  });
}
