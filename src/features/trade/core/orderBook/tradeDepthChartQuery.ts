import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import type { QueryConfig } from '#/shared/api/core/query/queryConfig';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { socketTradeExecute } from '#/shared/api/core/socketTrade/socketTradeExecute';
import type { TradeDepthBook } from './TradeDepthBook';
import { type TradeDepthCache, tradeDepthCacheMake } from './tradeDepthCache';
import type { TradeDepthQueryParams } from './tradeDepthQuery';

const LIMIT = 100;

/** A deeper order book than the live one, for the depth chart: it is asked for, not streamed. */
export function tradeDepthChartQuery({
  market,
  aggregation,
}: TradeDepthQueryParams): QueryConfig<TradeDepthCache> {
  return queryConfigMake({
    queryKey: queryKeyMake(tradeDepthChartQuery, { market, aggregation }),
    queryFn: async (context) => {
      const book = await socketTradeExecute<TradeDepthBook>(
        { method: 'depth.query', params: [market, LIMIT, aggregation] },
        { scope: apiScopeFromQuery(context) },
      );
      return tradeDepthCacheMake(book, LIMIT);
    },
    enabled: true,
  });
}
