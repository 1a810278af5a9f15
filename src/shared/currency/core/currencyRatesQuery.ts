import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { CurrencyRates } from './currencyRatesGet';

export function currencyRatesQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(currencyRatesQuery),
    queryFn: async () => {
      const { data } = await httpExecute<{ data: CurrencyRates }>({
        method: 'GET',
        url: { path: '/v2/currencies/rates' },
      });
      return data;
    },
    enabled: true,
  });
}
