import { httpReadList, httpReadPages } from '#/shared/api/core/http/httpRead';
import type { HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { HistoryBonusStatus } from './historyMoneyEnums';

/** A gift in the bonus coin. Times are Unix seconds. */
export type HistoryBonus = {
  id: string;
  ticker: string;
  amount: string;
  /** What has neither expired nor burned. */
  left: string;
  status: HistoryBonusStatus;
  createdAt: number;
  expiresAt: number;
};

const PAGE_SIZE = 20;

export function historyBonusQuery(filters: HttpSearchParams) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(historyBonusQuery, filters),
    ...httpReadPages<HistoryBonus>('/v2/history/bonus-transactions', {
      ...filters,
      limit: PAGE_SIZE,
    }),
  });
}

/** Whether the user can earn a bonus at the moment. */
export function historyBonusHasActiveCampaignQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(historyBonusHasActiveCampaignQuery),
    queryFn: async (context) => {
      const data = await httpReadList(context, '/v2/activities/bonuses/campaigns/active');
      return data.length > 0;
    },
    refetchInterval: false,
  });
}
