import { type HttpReadContext, httpRead } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { P2pType } from '../p2pEnums';
import type { P2pSetting } from '../p2pSettings';

/** Each direction has a list of its own, so a setting needn't say which is its. */
async function settingsRead(
  context: HttpReadContext,
  type: P2pType,
  path: string,
): Promise<P2pSetting[]> {
  const settings = await httpRead<Omit<P2pSetting, 'type'>[]>(context, path);
  return settings.map((setting) => ({ ...setting, type }));
}

/** Of both directions. */
export function p2pSettingsQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(p2pSettingsQuery),
    queryFn: async (context) => {
      const settings = await Promise.all([
        settingsRead(context, P2pType.Deposit, '/v2/p2p/deposits/settings/deposit'),
        settingsRead(context, P2pType.Withdraw, '/v2/p2p/withdraws/settings'),
      ]);
      return settings.flat();
    },
    refetchInterval: false,
  });
}
