import { type ApiScope, apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import type { QueryConfig } from '#/shared/api/core/query/queryConfig';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { socketTradeExecute } from '#/shared/api/core/socketTrade/socketTradeExecute';
import type { TradeDepthBook } from './TradeDepthBook';
import { type TradeDepthCache, tradeDepthCacheMake } from './tradeDepthCache';
import type { TradeDepthQueryParams } from './tradeDepthQuery';

const LIMIT = 100;

/** A deeper order book than the live one: it is asked for, not streamed. */
export async function tradeDepthFetch(
  { market, aggregation }: TradeDepthQueryParams,
  scope: ApiScope,
): Promise<TradeDepthCache> {
  const book = await socketTradeExecute<TradeDepthBook>(
    { method: 'depth.query', params: [market, LIMIT, aggregation] },
    { scope },
  );
  return tradeDepthCacheMake(book, LIMIT);
}

export function tradeDepthChartQuery(params: TradeDepthQueryParams): QueryConfig<TradeDepthCache> {
  return queryConfigMake({
    queryKey: queryKeyMake(tradeDepthChartQuery, params),
    queryFn: (context) => tradeDepthFetch(params, apiScopeFromQuery(context)),
    enabled: true,
  });
}
