import type { AppAuthorizationTokensAnswer } from '#/features/twoFa/core/api/securityContract';
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

/** The applications that may act for the user. */
export function appAuthorizationTokensQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(appAuthorizationTokensQuery),
    queryFn: async (context) => {
      const { data } = await httpExecute<AppAuthorizationTokensAnswer>(
        { method: 'GET', url: { path: '/v2/auth/user/tokens' } },
        { scope: apiScopeFromQuery(context) },
      );
      return data;
    },
    enabled: ({ isLoggedIn }) => isLoggedIn,
  });
}
