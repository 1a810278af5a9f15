/*
 * Reads the authorized applications and returns the inner `data`. Its key is made from the
 * function itself, which lets a mutation invalidate it by calling this function.
 */
import type { AppAuthorizationTokensAnswer } from '#/features/twoFa/core/api/securityContract';
import { httpRead } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

/** The applications that may act for the user. */
export function appAuthorizationTokensQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(appAuthorizationTokensQuery),
    queryFn: async (context) => {
      const { data } = await httpRead<AppAuthorizationTokensAnswer>(
        context,
        '/v2/auth/user/tokens',
      );
      return data;
    },
    enabled: ({ isLoggedIn }) => isLoggedIn,
  });
}
