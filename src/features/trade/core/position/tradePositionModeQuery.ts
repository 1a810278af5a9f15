import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { TradePositionMode } from './TradePositionMode';

/** How the account holds its positions. */
export function tradePositionModeQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(tradePositionModeQuery),
    queryFn: async (context) => {
      const { mode } = await httpExecute<{ mode: TradePositionMode }>(
        { method: 'GET', url: { path: '/v2/trade/margin/position-mode' } },
        { scope: apiScopeFromQuery(context) },
      );
      return mode;
    },
    enabled: ({ isLoggedIn }) => isLoggedIn,
  });
}
