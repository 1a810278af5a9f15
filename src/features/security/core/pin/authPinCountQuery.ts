import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { DURATION_INFINITY } from '#/shared/time/duration';
import { authPinCountRead } from './authPinStorage';

/** How many wrong PINs in a row were entered; null when no count is stored. */
export function authPinCountQuery() {
  return queryConfigMake<number | null>({
    queryKey: queryKeyMake(authPinCountQuery),
    queryFn: authPinCountRead,
    enabled: true,
    networkMode: 'always',
    staleTime: DURATION_INFINITY,
    gcTime: DURATION_INFINITY,
    meta: { sessionStable: true },
  });
}
