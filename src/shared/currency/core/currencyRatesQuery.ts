/*
 * Defines the query for the whole table of rates. Its key has no parameters, so whoever uses it,
 * directly or through currencyRateQuery, shares one cached table.
 */
import { httpRead } from '#/shared/api/core/http/httpRead';
import { CURRENCY_RATES_PATH } from '#/shared/api/core/http/startReadPaths';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { CurrencyRates } from './currencyRatesGet';

export function currencyRatesQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(currencyRatesQuery),
    queryFn: (context) => httpRead<CurrencyRates>(context, CURRENCY_RATES_PATH),
    enabled: true,
  });
}
