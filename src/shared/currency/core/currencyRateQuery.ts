/*
 * Derives the rate of one pair from the shared table of rates, so that different pairs need no
 * requests of their own.
 */
import { queryConfigSelect } from '#/shared/api/core/query/queryConfigSelect';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { CURRENCY_STABLE } from './currencyConstants';
import { currencyRatesGet } from './currencyRatesGet';
import { currencyRatesQuery } from './currencyRatesQuery';

type Params = { tickerIn: string; tickerOut?: string };

/**
 * The default is read at each call, so a query made after the region's coins are set has the new
 * stable coin, in its key too.
 */
export function currencyRateQuery({ tickerIn, tickerOut = CURRENCY_STABLE }: Params) {
  return queryConfigSelect(currencyRatesQuery(), {
    queryKey: queryKeyMake(currencyRateQuery, { tickerIn, tickerOut }),
    select: (rates) => currencyRatesGet(rates, tickerIn, tickerOut),
  });
}
