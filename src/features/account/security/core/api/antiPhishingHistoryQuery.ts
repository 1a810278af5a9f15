import type { AntiPhishingHistoryAnswer } from '#/features/twoFa/core/api/securityContract';
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

/** The user's earlier anti-phishing codes, the oldest first. */
export function antiPhishingHistoryQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(antiPhishingHistoryQuery),
    queryFn: async (context) => {
      const { data } = await httpExecute<AntiPhishingHistoryAnswer>(
        { method: 'GET', url: { path: '/v2/settings/antiPhishing/history' } },
        { scope: apiScopeFromQuery(context) },
      );
      return data;
    },
    enabled: ({ isLoggedIn }) => isLoggedIn,
  });
}
