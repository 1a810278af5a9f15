/*
 * Reads the account's leverage, unwrapped from the answer to a bare number. It is enabled only for
 * a logged-in user, since the value belongs to an account.
 */
import { httpRead } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

/** The account's leverage. */
export function tradeLeverageGetQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(tradeLeverageGetQuery),
    queryFn: async (context) => {
      const { leverage } = await httpRead<{ leverage: number }>(
        context,
        '/v2/trade/margin/leverage',
      );
      return leverage;
    },
    enabled: ({ isLoggedIn }) => isLoggedIn,
  });
}
