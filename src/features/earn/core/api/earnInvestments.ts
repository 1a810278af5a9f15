// What the user has put into earn plans.
import type { EarnFlexInvestmentStatus } from '#/shared/api/core/enums/earnEnums';
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { getNextPageParam, getPreviousPageParam, type Page } from '#/shared/api/core/query/page';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

export type EarnFixedInvestment = {
  id: string;
  planId: string;
  ticker: string;
  amount: string;
  rate: string;
  /** The term of the plan. */
  period: number;
  /** The interest is paid in instalments. */
  periodicPayouts: boolean;
  interestAmount: string;
};

export type EarnFlexInvestment = {
  /** The id of the plan. */
  plan: string;
  ticker: string;
  status: EarnFlexInvestmentStatus;
  investedAmount: string;
  earned: string;
  /** Unix time in seconds. */
  lastDeposit: number;
  isAutoReinvest: boolean;
};

/**
 * Needs no filters, so the key is the function alone and all readers share one cached list.
 */
export function earnFixedInvestmentsQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(earnFixedInvestmentsQuery),
    queryFn: async (context) => {
      const { data } = await httpExecute<{ data: EarnFixedInvestment[] }>(
        { method: 'GET', url: { path: '/v2/smart/fixed-plans/investments' } },
        { scope: apiScopeFromQuery(context) },
      );
      // The answer wraps the list in `data`. It is unwrapped here, so the cache holds the bare
      // array, while the flexible query below keeps its whole page.
      return data;
    },
    // Without a login the query stays disabled, as the list belongs to a user.
    enabled: ({ isLoggedIn }) => isLoggedIn,
  });
}

type FlexFilters = { limit: number; status: EarnFlexInvestmentStatus; ticker?: string };

/**
 * The filters are part of the key, so each combination has its own set of pages. The offset is
 * not, because it differs between pages of the same set.
 */
export function earnFlexInvestmentHistoryQuery(filters: FlexFilters) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(earnFlexInvestmentHistoryQuery, filters),
    queryFn: (context) => {
      // The offset comes from the page parameter, which starts at 0. Spread after the filters, it
      // would win over a field of the same name.
      const searchParams = { ...filters, offset: context.pageParam };
      return httpExecute<Page<EarnFlexInvestment>>(
        { method: 'GET', url: { path: '/v2/smart/flex-plans/investments/history', searchParams } },
        { scope: apiScopeFromQuery(context) },
      );
    },
    initialPageParam: 0,
    getNextPageParam,
    getPreviousPageParam,
    enabled: ({ isLoggedIn }) => isLoggedIn,
  });
}
