import { useQuery } from '#/shared/api/core/query/useQuery';
import { currencyRatesQuery } from './currencyRatesQuery';

const INTERVAL = 2_000;

/** The rates of all currencies, asked for again and again while the screen is in front. */
export function useCurrencyRatesLive() {
  return useQuery(currencyRatesQuery(), { refetchInterval: INTERVAL });
}
