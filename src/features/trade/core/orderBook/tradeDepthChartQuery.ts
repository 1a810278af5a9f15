import { apiScopeWithTimeout } from '#/shared/api/core/http/apiScope';
import type { QueryConfig } from '#/shared/api/core/query/queryConfig';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { socketTradeExecute } from '#/shared/api/core/socketTrade/socketTradeExecute';
import type { TradeDepthBook } from './TradeDepthBook';
import { type TradeDepthCache, tradeDepthCacheMake } from './tradeDepthCache';
import type { TradeDepthQueryParams } from './tradeDepthQuery';

const LIMIT = 100;
/** Milliseconds in which also a new connection answers. */
const PATIENCE = 10_000;

/** A deeper order book than the live one: it is asked for, not streamed. It fails when no answer comes in time. */
export async function tradeDepthFetch(
  { market, aggregation }: TradeDepthQueryParams,
  patience: number,
): Promise<TradeDepthCache> {
  const request = { method: 'depth.query', params: [market, LIMIT, aggregation] };
  const [scope, { done }] = apiScopeWithTimeout(patience);
  const book = await socketTradeExecute<TradeDepthBook>(request, { scope }).finally(done);
  return tradeDepthCacheMake(book, LIMIT);
}

export function tradeDepthChartQuery(params: TradeDepthQueryParams): QueryConfig<TradeDepthCache> {
  return queryConfigMake({
    queryKey: queryKeyMake(tradeDepthChartQuery, params),
    queryFn: () => tradeDepthFetch(params, PATIENCE),
    enabled: true,
    // Its chart asks again by itself.
    retry: false,
  });
}
