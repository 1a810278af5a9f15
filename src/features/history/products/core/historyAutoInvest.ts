// The purchases of all auto-invest plans.
import type { AutoInvestPlanHistoryEntry } from '#/features/autoInvest/core/api/autoInvestPlans';
import type { AutoInvestInterval } from '#/features/autoInvest/core/autoInvestEnums';
import type { HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { historyPageOptions } from '#/shared/api/core/query/historyPaging';
import { getPreviousPageParam } from '#/shared/api/core/query/page';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { EnumValue } from '#/shared/other/core/EnumValue';

export const HistoryAutoInvestStatus = {
  Cancelled: 'cancelled',
  Completed: 'completed',
  Pending: 'pending',
} as const;
export type HistoryAutoInvestStatus = EnumValue<typeof HistoryAutoInvestStatus>;

/**
 * The entry's own status is removed before the new one is added. A plain intersection would demand
 * a value that fits both types at once.
 */
export type HistoryAutoInvest = Omit<AutoInvestPlanHistoryEntry, 'status'> & {
  status: HistoryAutoInvestStatus;
  planId: string;
  interval: AutoInvestInterval;
};

type Filters = HttpSearchParams & {
  /** The failed purchases too. */
  withAllStatuses?: boolean;
};

/**
 * The key holds the parameters as the caller gave them, so each set of filters has its own cached
 * pages.
 */
export function historyAutoInvestQuery(params: Filters) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(historyAutoInvestQuery, params),
    ...historyPageOptions<HistoryAutoInvest>((paging) => {
      // The flag travels as 1 or not at all: both false and a missing value become undefined.
      const withAllStatuses = params.withAllStatuses ? 1 : undefined;
      // The order matters: `withAllStatuses` comes last to replace the boolean spread from
      // `params`, and the paging overrides a parameter of the same name.
      const searchParams = { ...params, ...paging, withAllStatuses };
      return { method: 'GET', url: { path: '/v2/history/auto-invest', searchParams } };
    }),
    getPreviousPageParam,
  });
}
