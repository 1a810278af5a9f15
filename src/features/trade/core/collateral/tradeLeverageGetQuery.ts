import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

/** The account's leverage. */
export function tradeLeverageGetQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(tradeLeverageGetQuery),
    queryFn: async (context) => {
      const { leverage } = await httpExecute<{ leverage: number }>(
        { method: 'GET', url: { path: '/v2/trade/margin/leverage' } },
        { scope: apiScopeFromQuery(context) },
      );
      return leverage;
    },
    enabled: ({ isLoggedIn }) => isLoggedIn,
  });
}
