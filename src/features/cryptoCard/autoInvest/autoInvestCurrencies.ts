/*
 * Builds the list of currencies offered for a plan from the cached currencies, the user's balances
 * and the tickers to leave out.
 */
import { hasBalance } from '#/shared/currency/balance/balanceAmount';
import { type CurrencyCache, currencyCacheGetValues } from '#/shared/currency/core/currencyCache';
import { currencyIsEnabledForConvert } from '#/shared/currency/core/currencyMeta';

/** The currencies that a plan can use; those that the user holds come first. */
export function cryptoCardAutoInvestGiveCurrencies(
  cache: CurrencyCache | undefined,
  balances: Record<string, { amount?: string }> | undefined,
  excluded: string[],
): { asset: string; name: string }[] {
  // Without a cache the list is empty.
  const rows = (cache ? currencyCacheGetValues(cache) : [])
    .filter((meta) => currencyIsEnabledForConvert(meta) && !excluded.includes(meta.ticker))
    .map(({ name, ticker }) => ({ asset: ticker, name }));
  // Both filters keep the cache's order: A, B, C with only C held becomes C, A, B.
  const isHeld = ({ asset }: { asset: string }) => hasBalance(balances?.[asset]?.amount);
  return [...rows.filter(isHeld), ...rows.filter((row) => !isHeld(row))];
}
