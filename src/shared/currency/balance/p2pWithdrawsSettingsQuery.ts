import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

export function p2pWithdrawsSettingsQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(p2pWithdrawsSettingsQuery),
    queryFn: (context) =>
      httpExecute<Record<string, unknown>>(
        { method: 'GET', url: { path: '/v2/p2p/withdraws/settings' } },
        { scope: apiScopeFromQuery(context) },
      ),
    enabled: ({ isLoggedIn }) => isLoggedIn,
  });
}
