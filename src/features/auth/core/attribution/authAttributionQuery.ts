import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { authAttributionGet } from './authAttributionGet';

/** The kept code, for those who can still register with it. */
export function authAttributionQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(authAttributionQuery),
    queryFn: async () => (await authAttributionGet()) ?? null,
    enabled: ({ isLoggedIn }) => !isLoggedIn,
  });
}
