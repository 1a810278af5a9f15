// The user's fixed investments, running and finished, as the history lists them.

import type {
  EarnFixedInvestmentResult,
  EarnFixedInvestmentStatus,
  EarnFixedOperationType,
} from '#/shared/api/core/enums/earnEnums';
import { httpReadPages } from '#/shared/api/core/http/httpRead';
import type { HttpRequest, HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { historyPageOptions, historyRecordFind } from '#/shared/api/core/query/historyPaging';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { EarnFixedPayout } from './earnFixedInvestments';

type EarnFixedOperation = {
  type: EarnFixedOperationType;
  amount: string;
  ticker: string;
  at: number;
};

export type EarnFixedHistoryRecord = {
  id: string;
  ticker: string;
  status: EarnFixedInvestmentStatus;
  result?: EarnFixedInvestmentResult | null;
  /** Unix time in seconds. */
  openedDate: number;
  closedDate?: number | null;
  openedAmount: string;
  /** What a closed plan has paid, and what a running one pays over its whole term. */
  interestAmount?: string;
  periodicPayouts: boolean;
  payouts?: EarnFixedPayout[];
  /** What has moved, the oldest first. */
  operations?: EarnFixedOperation[];
  /** `interval` is in minutes; `interestRate` is the percent of the whole term, without the bonus. */
  plan: { interval: number; interestRate: string; tickerForPayment: string };
  bonus?: { amount: string };
};

// Not used yet: for a list of these investments alone.
export function earnFixedInvestmentHistoryQuery(filters: HttpSearchParams) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(earnFixedInvestmentHistoryQuery, filters),
    ...httpReadPages<EarnFixedHistoryRecord>('/v2/smart/fixed-plans/investments/history', filters),
  });
}

function historyEarnFixedList(searchParams: HttpSearchParams): HttpRequest {
  return { method: 'GET', url: { path: '/v2/history/investments', searchParams } };
}

export function historyEarnFixedListQuery(filters: HttpSearchParams) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(historyEarnFixedListQuery, filters),
    ...historyPageOptions<EarnFixedHistoryRecord>(historyEarnFixedList, filters, [], { plan: {} }),
  });
}

export function historyEarnFixedQuery(id: string) {
  return queryConfigMake({
    queryKey: queryKeyMake(historyEarnFixedQuery, id),
    queryFn: (context) =>
      historyRecordFind<EarnFixedHistoryRecord>(historyEarnFixedList, id, context, {
        known: { id, plan: {} },
      }),
  });
}
