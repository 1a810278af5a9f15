import type { WhitelistSettingsAnswer } from '#/features/twoFa/core/api/securityContract';
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

/** The addresses to which the user lets money leave. */
export function whitelistSettingsQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(whitelistSettingsQuery),
    queryFn: async (context) => {
      const { data } = await httpExecute<WhitelistSettingsAnswer>(
        { method: 'GET', url: { path: '/v2/settings/whitelist' } },
        { scope: apiScopeFromQuery(context) },
      );
      return data;
    },
    enabled: ({ isLoggedIn }) => isLoggedIn,
  });
}
