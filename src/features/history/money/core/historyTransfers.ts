/*
 * Reads transfers, in pages for the list and one at a time for the details. Both queries use the
 * same request function, so a single transfer is looked up through the list's path. The keys are
 * made from the query function and its argument, which keeps the results for different filters or
 * ids apart in the cache.
 */
import type { HttpRequest, HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { historyPageOptions, historyRecordFind } from '#/shared/api/core/query/historyPaging';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { HistoryTransferDirection } from './historyMoneyEnums';

/** Money that moved between two of the user's balances, or to or from a sub-account. */
export type HistoryTransfer = {
  id: string;
  /**
   * A string, so the digits aren't rounded as a floating-point number could round them.
   */
  amount: string;
  ticker: string;
  /** Unix time in seconds. */
  date: number;
  direction: HistoryTransferDirection;
};

function historyTransferList(searchParams: HttpSearchParams): HttpRequest {
  return { method: 'GET', url: { path: '/v2/history/transfers', searchParams } };
}

export function historyTransferListQuery(filters: HttpSearchParams) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(historyTransferListQuery, filters),
    ...historyPageOptions<HistoryTransfer>(historyTransferList, filters),
  });
}

export function historyTransferQuery(value: string) {
  return queryConfigMake({
    queryKey: queryKeyMake(historyTransferQuery, value),
    // The finder gets the function that builds the request, not a finished request, so the search
    // parameters are left to it.
    queryFn: (context) => historyRecordFind<HistoryTransfer>(historyTransferList, value, context),
  });
}
