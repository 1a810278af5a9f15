import { httpReadData } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { CurrencyRates } from './currencyRatesGet';

export function currencyRatesQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(currencyRatesQuery),
    queryFn: (context) => httpReadData<CurrencyRates>(context, '/v2/currencies/rates'),
    enabled: true,
  });
}
