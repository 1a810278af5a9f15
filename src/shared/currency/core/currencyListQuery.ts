/*
 * Defines the query for the list of currencies, which is sent again only when it has changed. Each
 * run sends the condition kept with the cached list. An answer replaces the list and its condition
 * together; no answer keeps the cached list as it is.
 */
import { recordsByTickerWhole } from '#/shared/api/core/answers/recordsWhole';
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecuteConditional } from '#/shared/api/core/http/httpExecute';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { captureUnreachable } from '#/shared/capture/core/captureRuntime';
import { type CurrencyCache, type CurrencySent, currencyCacheMake } from './currencyCache';

export function currencyListQuery() {
  const queryKey = queryKeyMake(currencyListQuery);
  return queryConfigMake({
    queryKey,
    queryFn: async (context): Promise<CurrencyCache> => {
      // Read at each run, not when the config is made, so that the condition belongs to the list
      // that would be kept.
      const cached = queryClient.getQueryData<CurrencyCache>(queryKey);
      const answer = await httpExecuteConditional<Record<string, CurrencySent>>(
        { method: 'GET', url: { path: '/v2/currencies/data' } },
        { condition: cached?.condition, scope: apiScopeFromQuery(context) },
      );
      if (answer) {
        const currencies = recordsByTickerWhole(answer.data, []);
        return { ...currencyCacheMake(currencies), condition: answer.condition };
      }
      // Without a cached list no condition is sent, so an empty answer isn't expected then and is
      // reported.
      return cached ?? captureUnreachable('Currencies not modified without cache');
    },
    enabled: true,
    meta: { persist: true },
  });
}
