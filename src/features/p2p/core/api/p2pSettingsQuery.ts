import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { P2pSetting } from '../p2pSettings';

const PATHS = ['/v2/p2p/deposits/settings/deposit', '/v2/p2p/withdraws/settings'];

/** Of both directions. */
export function p2pSettingsQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(p2pSettingsQuery),
    queryFn: async (context) => {
      const scope = apiScopeFromQuery(context);
      const settings = await Promise.all(
        PATHS.map((path) => httpExecute<P2pSetting[]>({ method: 'GET', url: { path } }, { scope })),
      );
      return settings.flat();
    },
    refetchInterval: false,
  });
}
