import { recordFill } from '#/shared/api/core/answers/recordsWhole';
import { type HttpReadContext, httpReadList } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { P2pPaymentMethod, P2pType } from '../p2pEnums';
import { type P2pSetting, p2pSettingRead } from '../p2pSettings';

type Answer = Pick<P2pSetting, 'from' | 'rate' | 'to'> & Partial<P2pSetting>;

/**
 * Each direction has a list of its own, so a setting needn't say which is its. Whatever isn't said to go by
 * bank transfer goes by card.
 */
async function settingsRead(
  context: HttpReadContext,
  type: P2pType,
  path: string,
): Promise<P2pSetting[]> {
  const settings = await httpReadList<Answer>(context, path);
  const standIn = { paymentMethod: P2pPaymentMethod.Card, validationFlow: [] };
  return settings.map((setting) => p2pSettingRead(recordFill({ ...setting, type }, standIn)));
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
