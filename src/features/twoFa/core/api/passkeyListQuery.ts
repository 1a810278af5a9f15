import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { PasskeyListAnswer } from './securityContract';

/** The user's passkeys. */
export function passkeyListQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(passkeyListQuery),
    queryFn: async (context) => {
      const { data } = await httpExecute<PasskeyListAnswer>(
        { method: 'GET', url: { path: '/v2/settings/passkeys' } },
        { scope: apiScopeFromQuery(context) },
      );
      return data;
    },
    enabled: ({ isLoggedIn }) => isLoggedIn,
  });
}
