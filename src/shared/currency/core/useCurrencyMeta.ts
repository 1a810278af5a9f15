/*
 * Selects one currency from the cached list, so components that ask for different tickers share a
 * single query.
 */
import { useQuery } from '#/shared/api/core/query/useQuery';
import { currencyCacheGetMeta } from './currencyCache';
import { currencyListQuery } from './currencyListQuery';

/** One currency of the shared list. */
export function useCurrencyMeta(ticker: string | null | undefined) {
  return useQuery(currencyListQuery(), { select: (cache) => currencyCacheGetMeta(cache, ticker) });
}
