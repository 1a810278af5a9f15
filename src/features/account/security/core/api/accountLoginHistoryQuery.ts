/*
 * Describes the paged read of the sign-in history for a signed-in user.
 */
import type { LoginRecord } from '#/features/twoFa/core/api/securityContract';
import { httpRead } from '#/shared/api/core/http/httpRead';
import { getNextPageParam, getPreviousPageParam, type Page } from '#/shared/api/core/query/page';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { DURATION_ZERO } from '#/shared/time/duration';

/**
 * Records asked for in one request.
 */
const LIMIT = 20;

/** Every attempt to sign in to the account, the newest first. */
export function accountLoginHistoryQuery() {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(accountLoginHistoryQuery),
    // pageParam is sent as the offset, so the first request has offset 0 and limit 20. The later
    // offsets come from the shared page helpers, which have to count in the same unit.
    queryFn: (context) =>
      httpRead<Page<LoginRecord>>(context, '/v2/settings/login-history', {
        limit: LIMIT,
        offset: context.pageParam,
      }),
    initialPageParam: 0,
    getNextPageParam,
    getPreviousPageParam,
    // Keeps the request from being sent without a session.
    enabled: ({ isLoggedIn }) => isLoggedIn,
    gcTime: DURATION_ZERO,
  });
}
