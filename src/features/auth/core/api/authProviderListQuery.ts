import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { ProviderListAnswer } from './authContract';

/** The provider accounts that open the user's account. */
export function authProviderListQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(authProviderListQuery),
    queryFn: async (context) => {
      const { data } = await httpExecute<ProviderListAnswer>(
        { method: 'GET', url: { path: '/v2/settings/auth-connections' } },
        { scope: apiScopeFromQuery(context) },
      );
      return data;
    },
    enabled: ({ isLoggedIn }) => isLoggedIn,
  });
}
