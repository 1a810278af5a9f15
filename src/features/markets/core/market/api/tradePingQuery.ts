// Not used yet: for a sign on the trade screen that shows how good the connection is.
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { socketTradeExecute } from '#/shared/api/core/socketTrade/socketTradeExecute';
import { DURATION_INFINITY, DURATION_SECOND } from '#/shared/time/duration';

/** How long the trade socket takes to answer, in milliseconds. */
export function tradePingQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(tradePingQuery),
    queryFn: async (context) => {
      const sentAt = performance.now();
      await socketTradeExecute(
        { method: 'server.ping', params: [] },
        { scope: apiScopeFromQuery(context) },
      );
      return Math.round(performance.now() - sentAt);
    },
    enabled: true,
    gcTime: DURATION_INFINITY,
    refetchInterval: 50 * DURATION_SECOND,
  });
}
