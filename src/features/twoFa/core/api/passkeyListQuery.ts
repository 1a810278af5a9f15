/*
 * Reads the passkey list for a logged-in user and hands on the `data` of the answer, without its
 * envelope. The query stays disabled while `isLoggedIn` is false.
 */
import { httpRead } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { PasskeyListAnswer } from './securityContract';

/** The user's passkeys. */
export function passkeyListQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(passkeyListQuery),
    queryFn: async (context) => {
      const { data } = await httpRead<PasskeyListAnswer>(context, '/v2/settings/passkeys');
      return data;
    },
    enabled: ({ isLoggedIn }) => isLoggedIn,
  });
}
