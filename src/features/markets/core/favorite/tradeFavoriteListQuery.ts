import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { TradeFavorite } from './tradeFavoriteList';

export function tradeFavoriteListQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(tradeFavoriteListQuery),
    queryFn: (context) =>
      httpExecute<TradeFavorite[]>(
        { method: 'GET', url: { path: '/v2/trade/favorites' } },
        { scope: apiScopeFromQuery(context) },
      ),
    enabled: ({ isLoggedIn }) => isLoggedIn,
  });
}
