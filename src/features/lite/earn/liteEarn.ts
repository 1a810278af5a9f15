// What the earn tab knows of the user's plans.
import { earnFixedInvestmentsQuery } from '#/features/earn/core/api/earnFixedInvestments';
import {
  EARN_FLEX_ACTIVE_ALL,
  earnFlexInvestmentHistoryQuery,
} from '#/features/earn/core/api/earnFlexInvestments';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { DURATION_INFINITY } from '#/shared/time/duration';

/** Whether the tab showed plans last: a start lays it out before its data is there. */
export function liteEarnDataQuery() {
  return queryConfigMake<{ hasPlans: boolean }>({
    queryKey: queryKeyMake(liteEarnDataQuery),
    queryFn: () => {
      throw new Error('liteEarnDataQuery is populated locally');
    },
    enabled: false,
    staleTime: DURATION_INFINITY,
    meta: { persist: true },
  });
}

/** The best rate on the stable coin, as the summaries hold it. */
export function liteEarnMaxApr(summaries: Record<string, { maxRate: string }>): string | undefined {
  return summaries[CURRENCY_STABLE]?.maxRate;
}

/** The user's running plans of both kinds. */
export function useLiteEarnPlans() {
  const fixed = useQuery(earnFixedInvestmentsQuery());
  const flex = useQueryInfinite(earnFlexInvestmentHistoryQuery(EARN_FLEX_ACTIVE_ALL));
  const flexPlans = flex.data && pagesFlat(flex.data);
  const hasAny = !!fixed.data?.length || !!flexPlans?.length;
  return {
    fixed: fixed.data,
    flex: flexPlans,
    /** Absent until one is found, or until it is certain that there is none. */
    hasPlans: hasAny || (fixed.data && flexPlans ? false : undefined),
    isFailed: [fixed, flex].some(({ data, isError }) => !data && isError),
    refetch: () => Promise.all([fixed.refetch(), flex.refetch()]),
  };
}
