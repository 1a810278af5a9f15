// Not used yet: for market figures that come from the trade socket itself.
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { socketTradeExecute } from '#/shared/api/core/socketTrade/socketTradeExecute';

const DAY_IN_SECONDS = 86_400;

/** The trade socket's own account of a market's last day. */
export function tradeMarketStateQuery(market: string) {
  return queryConfigMake({
    queryKey: queryKeyMake(tradeMarketStateQuery, market),
    queryFn: (context) =>
      socketTradeExecute(
        { method: 'state.query', params: [market, DAY_IN_SECONDS] },
        { scope: apiScopeFromQuery(context) },
      ),
    enabled: true,
  });
}
