import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { DURATION_INFINITY } from '#/shared/time/duration';
import type { AuthPinRecord } from './AuthPinRecord';
import { authPinRead } from './authPinStorage';

/** The stored PIN. Nothing is known, and the app stays covered, until it has been read. */
export function authPinQuery() {
  return queryConfigMake<AuthPinRecord>({
    queryKey: queryKeyMake(authPinQuery),
    queryFn: authPinRead,
    enabled: true,
    networkMode: 'always',
    staleTime: DURATION_INFINITY,
    gcTime: DURATION_INFINITY,
    // Without this a sign-in would make it unknown for a moment.
    meta: { sessionStable: true },
  });
}
