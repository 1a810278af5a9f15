/*
 * Reads the code history and strips the answer's outer `data`, so users of the query get the
 * payload itself.
 */
import type { AntiPhishingHistoryAnswer } from '#/features/twoFa/core/api/securityContract';
import { httpRead } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

/** The user's earlier anti-phishing codes, the oldest first. */
export function antiPhishingHistoryQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(antiPhishingHistoryQuery),
    queryFn: async (context) => {
      const { data } = await httpRead<AntiPhishingHistoryAnswer>(
        context,
        '/v2/settings/antiPhishing/history',
      );
      return data;
    },
    // Without a login the query stays idle, as the history belongs to an account.
    enabled: ({ isLoggedIn }) => isLoggedIn,
  });
}
