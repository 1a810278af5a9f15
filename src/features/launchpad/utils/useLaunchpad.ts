/*
 * Hooks that join launchpad queries with the user's session and the market list, so that screens
 * get ready values instead of query states. Most of them hand on data alone, so undefined can mean
 * either loading or failed.
 */
import { marketListQuery } from '#/features/markets/core/market/api/marketListQuery';
import { marketCacheGetValues } from '#/features/markets/core/market/marketCache';
import { marketMetaIsTradeMode } from '#/features/markets/core/market/marketTradeMode';
import { TradeMode, tradeModeIntoTab } from '#/features/markets/core/market/TradeMode';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useUser } from '#/shared/api/core/session/useUser';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import {
  launchpadInfoQuery,
  launchpadProjectQuery,
  launchpadUserProjectQuery,
} from '../core/api/launchpadQueries';
import type { LaunchpadLevel } from '../core/launchpadRecords';
import { launchpadAllocation, vestingInfoOf } from '../core/launchpadRules';

export function useLaunchpadProject(slug: string) {
  return useQuery(launchpadProjectQuery(slug)).data;
}

export function useLaunchpadUserProject(slug: string) {
  return useQuery(launchpadUserProjectQuery(slug)).data;
}

export function useVestingInfo(slug: string) {
  return vestingInfoOf(useLaunchpadProject(slug)?.vesting);
}

/**
 * The user's allocation in a project. `level` is missing for those who hold too little; where the levels
 * or the user's own aren't known, the exchange judges.
 */
export function useLaunchpadAllocation(slug: string) {
  // Turns null into undefined, so the checks below need to test for one absent value only. Level 0
  // is a real answer and must not be taken for unknown.
  const told = useUser().data?.benefits?.holdingLevel ?? undefined;
  const unknown: LaunchpadLevel = { level: told ?? 0 };
  const levels = useQuery(launchpadInfoQuery()).data?.levels ?? [unknown];
  // Picks the highest level reached, which needs `levels` in ascending order. With levels 1, 3 and
  // 5, a user told 4 gets 3, and a user told 0 gets undefined.
  const level = told === undefined ? unknown : levels.findLast((each) => each.level <= told);
  const allocation = launchpadAllocation(level, useLaunchpadUserProject(slug));
  return { ...allocation, isLevelKnown: told !== undefined, level, levels };
}

/** Opens a token's spot market; nothing while it isn't listed. */
export function useLaunchpadTrade(token: string): (() => void) | undefined {
  const navigation = useNavigation();
  const markets = marketCacheGetValues(useQuery(marketListQuery()).data).filter(
    (each) => each.stockTicker === token && marketMetaIsTradeMode(each, TradeMode.Spot),
  );
  // A token may have several spot markets: the one against the stable coin is preferred, then the
  // first found. With none, callers get undefined and can leave the button out.
  const listed = markets.find(({ moneyTicker }) => moneyTicker === CURRENCY_STABLE) ?? markets[0];
  if (!listed) return undefined;
  const params = { market: listed.market, mode: tradeModeIntoTab(TradeMode.Spot) };
  return () => navigation.popTo('Tabs', { screen: 'Trade', params });
}
