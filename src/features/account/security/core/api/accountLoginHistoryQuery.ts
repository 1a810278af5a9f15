import type { LoginRecord } from '#/features/twoFa/core/api/securityContract';
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { getNextPageParam, getPreviousPageParam, type Page } from '#/shared/api/core/query/page';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { DURATION_ZERO } from '#/shared/time/duration';

const LIMIT = 20;

/** Every attempt to sign in to the account, the newest first. */
export function accountLoginHistoryQuery() {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(accountLoginHistoryQuery),
    queryFn: (context) =>
      httpExecute<Page<LoginRecord>>(
        {
          method: 'GET',
          url: {
            path: '/v2/settings/login-history',
            searchParams: { limit: LIMIT, offset: context.pageParam },
          },
        },
        { scope: apiScopeFromQuery(context) },
      ),
    initialPageParam: 0,
    getNextPageParam,
    getPreviousPageParam,
    enabled: ({ isLoggedIn }) => isLoggedIn,
    gcTime: DURATION_ZERO,
  });
}
