/*
 * Builds the query configs that load withdrawals, as a paged list and as a single record. Both go
 * through the same request builder, so they read one endpoint, and both give the paging helpers
 * the direction 'withdraw'.
 */
import type { HttpRequest, HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { historyPageOptions, historyRecordFind } from '#/shared/api/core/query/historyPaging';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { type HistoryWithdrawStatus, HistoryWithdrawType } from './historyMoneyEnums';
import type { HistoryMovement } from './historyMovements';

export type HistoryWithdraw = HistoryMovement & {
  status: HistoryWithdrawStatus;
  /** Absent for money that went to an address or a bank. */
  type?: HistoryWithdrawType;
};

function historyWithdrawList(searchParams: HttpSearchParams): HttpRequest {
  return { method: 'GET', url: { path: '/v2/history/withdrawals', searchParams } };
}

/**
 * The filters go into the key as well as into the request; a filter that was sent but left out of
 * the key would let two different lists share one cache entry.
 */
export function historyWithdrawListQuery(filters: HttpSearchParams) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(historyWithdrawListQuery, filters),
    ...historyPageOptions<HistoryWithdraw>(historyWithdrawList, filters, [], {
      direction: 'withdraw',
    }),
  });
}

/**
 * Finds one record through the list request, with its id and direction passed along as already
 * known.
 */
export function historyWithdrawQuery(value: string) {
  return queryConfigMake({
    queryKey: queryKeyMake(historyWithdrawQuery, value),
    queryFn: (context) =>
      historyRecordFind<HistoryWithdraw>(historyWithdrawList, value, context, {
        known: { direction: 'withdraw', id: value },
      }),
  });
}

/** Whether it paid with, or for, the payment card. */
export function historyWithdrawIsFromCryptoCard({ type }: Pick<HistoryWithdraw, 'type'>): boolean {
  return type === HistoryWithdrawType.CryptoCard;
}
