import type { OAuthClientAnswer } from '#/features/twoFa/core/api/securityContract';
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

type Params = { clientId: string; scope?: string };

/** Who asks for access, and for what. */
export function oauthClientQuery({ clientId, scope }: Params) {
  return queryConfigMake({
    queryKey: queryKeyMake(oauthClientQuery, { clientId, scope }),
    queryFn: async (context) => {
      const { data } = await httpExecute<OAuthClientAnswer>(
        { method: 'GET', url: { path: '/v2/auth/client', searchParams: { clientId, scope } } },
        { scope: apiScopeFromQuery(context) },
      );
      return data;
    },
    enabled: ({ isLoggedIn }) => isLoggedIn,
  });
}
