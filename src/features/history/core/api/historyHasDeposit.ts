import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import type { HttpRequest, HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import type { Page } from '#/shared/api/core/query/page';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

/** Every movement of the main balance, whichever list it belongs to. */
export function historyGetTransactions(searchParams: HttpSearchParams): HttpRequest {
  return { method: 'GET', url: { path: '/v2/history/transactions', searchParams } };
}

/** Whether money has ever moved on the account. Live balance updates set it without a request. */
export function historyHasDepositQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(historyHasDepositQuery),
    queryFn: async (context) => {
      const { data } = await httpExecute<Page<{ status?: string }>>(
        historyGetTransactions({ limit: 20, offset: 0 }),
        { scope: apiScopeFromQuery(context), isPage: true },
      );
      return data.some(({ status }) => (status ?? 'success') === 'success');
    },
    refetchInterval: false,
    meta: { persist: true },
  });
}
