import type { HttpCondition } from '#/shared/api/core/http/httpCondition';
import { recordGet } from '#/shared/other/core/recordGet';
import type { CurrencyMeta } from './currencyMeta';

export type CurrencyCache = {
  data: Record<string, CurrencyMeta>;
  /** Trade ticker to ticker, where they differ. */
  aliases: Record<string, string>;
  /** Validator of the last full answer. */
  condition?: HttpCondition;
};

export function currencyCacheMake(
  currencies: Record<string, Omit<CurrencyMeta, 'ticker'>>,
): Pick<CurrencyCache, 'aliases' | 'data'> {
  const aliases: CurrencyCache['aliases'] = {};
  const data: CurrencyCache['data'] = {};
  for (const [ticker, currency] of Object.entries(currencies)) {
    // Arithmetic refuses a count that comes as a text.
    const meta = { ...currency, decimal: Number(currency.decimal), ticker };
    if (meta.tradeTicker !== ticker) aliases[meta.tradeTicker] = ticker;
    data[ticker] = meta;
  }
  return { aliases, data };
}

export function currencyCacheGetMeta(
  cache: CurrencyCache | null | undefined,
  ticker: string | null | undefined,
): CurrencyMeta | undefined {
  return cache && ticker ? recordGet(cache.data, ticker) : undefined;
}

// Not used yet: for places that know a currency by its name in markets.
export function currencyCacheGetMetaTrade(
  cache: CurrencyCache | null | undefined,
  tradeTicker: string | null | undefined,
): CurrencyMeta | undefined {
  return cache && tradeTicker
    ? currencyCacheGetMeta(cache, currencyCacheTickerFromTrade(cache, tradeTicker))
    : undefined;
}

export function currencyCacheTickerFromTrade(cache: CurrencyCache, tradeTicker: string): string {
  return recordGet(cache.aliases, tradeTicker) ?? tradeTicker;
}

// Not used yet: for lists of all currencies by ticker.
export function currencyCacheGetNames(cache: CurrencyCache): string[] {
  return Object.keys(cache.data);
}

export function currencyCacheGetValues(cache: CurrencyCache): CurrencyMeta[] {
  return Object.values(cache.data);
}
