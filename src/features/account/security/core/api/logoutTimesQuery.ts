/*
 * Fetches the idle times on offer and returns the answer's inner `data`.
 */
import type { LogoutTimesAnswer } from '#/features/twoFa/core/api/securityContract';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

/** After how much idle time the exchange can sign a user out. */
export function logoutTimesQuery() {
  // Enabled without a condition, so the times load whether or not the user is logged in.
  return queryConfigMake({
    queryKey: queryKeyMake(logoutTimesQuery),
    queryFn: async () => {
      const { data } = await httpExecute<LogoutTimesAnswer>({
        method: 'GET',
        url: { path: '/v2/common/logoutTimes' },
      });
      return data;
    },
    enabled: true,
  });
}
