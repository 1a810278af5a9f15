/*
 * Reads the list of linked provider accounts, and only while the user is logged in.
 */
import { httpRead } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { ProviderListAnswer } from './authContract';

/** The provider accounts that open the user's account. */
export function authProviderListQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(authProviderListQuery),
    queryFn: async (context) => {
      // The answer wraps the list in an object; unwrapping it here gives readers of the query the
      // list itself.
      const { data } = await httpRead<ProviderListAnswer>(context, '/v2/settings/auth-connections');
      return data;
    },
    enabled: ({ isLoggedIn }) => isLoggedIn,
  });
}
