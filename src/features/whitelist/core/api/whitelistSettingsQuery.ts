/*
 * Describes how the whitelist settings are read and cached; the mutations invalidate them through
 * this same function.
 */
import type { WhitelistSettingsAnswer } from '#/features/twoFa/core/api/securityContract';
import { httpReadData } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

/** The addresses to which the user lets money leave. */
export function whitelistSettingsQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(whitelistSettingsQuery),
    queryFn: (context) =>
      httpReadData<WhitelistSettingsAnswer['data']>(context, '/v2/settings/whitelist'),
    // Keeps the query from running without a session, as the settings belong to a user.
    enabled: ({ isLoggedIn }) => isLoggedIn,
  });
}
