import type { AntiPhishingInfoAnswer } from '#/features/twoFa/core/api/securityContract';
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

/** The word that genuine e-mails of the exchange repeat. */
export function antiPhishingInfoQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(antiPhishingInfoQuery),
    queryFn: async (context) => {
      const { data } = await httpExecute<AntiPhishingInfoAnswer>(
        { method: 'GET', url: { path: '/v2/settings/antiPhishing/info' } },
        { scope: apiScopeFromQuery(context) },
      );
      return data;
    },
    enabled: ({ isLoggedIn }) => isLoggedIn,
  });
}
