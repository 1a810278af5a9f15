// The currency in which each fixed plan pays the user's interest.
import { tickersFind } from '#/shared/api/core/answers/recordsFind';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import type { EarnRewardCurrencyEditBlockedReason } from '#/shared/api/core/enums/earnEnums';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpRead, httpReadRecords } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

const PATH = '/v2/smart/fixed-plans/reward-currency';

export type EarnRewardCurrencySetting = {
  planId: string;
  defaultCurrencyTicker: string;
  /**
   * May be absent or null, so test with `== null` before use.
   */
  rewardCurrencyTicker?: string | null;
  editable?: boolean;
  blockedReason?: EarnRewardCurrencyEditBlockedReason | null;
};

/** What a plan's interest must be worth, in `ticker`, to be converted. */
export type EarnRewardCurrencyLimits = { ticker: string; minAmount: string; maxAmount: string };

/**
 * `limits` is optional, so a reader must cope with a list of tickers that has no bounds.
 */
export type EarnRewardCurrencyAvailable = { tickers: string[]; limits?: EarnRewardCurrencyLimits };

export function earnRewardCurrencySettingsQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(earnRewardCurrencySettingsQuery),
    // The names passed here are the two fields that the type declares as required. The other three
    // are optional there, and are left out of this list.
    queryFn: (context) =>
      httpReadRecords<EarnRewardCurrencySetting>(context, PATH, [
        'defaultCurrencyTicker',
        'planId',
      ]),
  });
}

export function earnRewardCurrencyAvailableQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(earnRewardCurrencyAvailableQuery),
    queryFn: async (context): Promise<EarnRewardCurrencyAvailable> => {
      const path = `${PATH}/available`;
      // `limits` is taken out first because it carries a `ticker` of its own. `tickersFind` then
      // gets only the rest of the answer, and the result is rebuilt with just the two fields of
      // the type.
      const { limits, ...offer } = await httpRead<EarnRewardCurrencyAvailable>(context, path);
      return { limits, tickers: tickersFind(offer) };
    },
    refetchInterval: false,
  });
}

/**
 * Setting and clearing use the same address and differ in the method, POST or DELETE. A `planId`
 * of `42` gives `/v2/smart/fixed-plans/reward-currency/42`.
 */
const pathOf = (planId: string) => fillPath(`${PATH}/:planId`, { planId });

type SetVariables = { planId: string; rewardCurrencyTicker: string; disclaimerAccepted: boolean };

export function earnRewardCurrencySetMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(earnRewardCurrencySetMutation),
    // `planId` goes into the path only; the body is what remains, `rewardCurrencyTicker` and
    // `disclaimerAccepted`.
    mutationFn: ({ planId, ...body }: SetVariables) => httpPost(pathOf(planId), body),
    changes: [earnRewardCurrencySettingsQuery],
    changesAwaited: true,
  });
}

export function earnRewardCurrencyClearMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(earnRewardCurrencyClearMutation),
    // Sends no body, since the path already names the plan. As with setting, the settings query is
    // listed as changed, but the available currencies are not.
    mutationFn: ({ planId }: { planId: string }) =>
      httpExecute<void>({ method: 'DELETE', url: { path: pathOf(planId) } }),
    changes: [earnRewardCurrencySettingsQuery],
    changesAwaited: true,
  });
}
