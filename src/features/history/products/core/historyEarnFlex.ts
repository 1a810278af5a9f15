/*
 * Finds one flexible plan in the history of investments. With an id it looks for that very record
 * first, and only when that is reported as not found does it take the record found by the
 * currency. Without an id the first step is skipped.
 */
import type { EarnFlexInvestment } from '#/features/earn/core/api/earnFlexInvestments';
import type { HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import {
  type HistoryListRequest,
  historyIsNotFound,
  historyRecordFind,
} from '#/shared/api/core/query/historyPaging';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

const request: HistoryListRequest = (searchParams: HttpSearchParams) => ({
  method: 'GET',
  url: { path: '/v2/smart/flex-plans/investments/history', searchParams },
});

/** The flexible plan of a position's id, or else the latest one of the currency. */
export function historyEarnFlexQuery({ id, ticker }: { id?: string; ticker: string }) {
  return queryConfigMake({
    queryKey: queryKeyMake(historyEarnFlexQuery, { id, ticker }),
    queryFn: async (context) => {
      const known = { id, ticker };
      if (id) {
        try {
          return await historyRecordFind<EarnFlexInvestment>(request, id, context, { known });
        } catch (error) {
          // Other failures go up to the caller. Swallowing them would show another plan whenever
          // the connection drops.
          if (!historyIsNotFound(error as Error)) throw error;
        }
      }
      const requestLatest: HistoryListRequest = ({ limit, offset }) =>
        request({ limit, offset, ticker });
      return historyRecordFind<EarnFlexInvestment>(requestLatest, ticker, context, {
        // What is sought here is the currency, so records are matched by their ticker instead of
        // an id.
        keyOf: (plan) => plan.ticker,
        known,
      });
    },
  });
}
