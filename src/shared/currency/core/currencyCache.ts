import type { HttpCondition } from '#/shared/api/core/http/httpCondition';
import { recordGet } from '#/shared/other/core/recordGet';
import type { CurrencyMeta, CurrencyNetwork } from './currencyMeta';

export type CurrencyCache = {
  data: Record<string, CurrencyMeta>;
  /** Trade ticker to ticker, where they differ. */
  aliases: Record<string, string>;
  /** Validator of the last full answer. */
  condition?: HttpCondition;
};

/** A currency as it is sent. What isn't ruled out can be done with it. */
export type CurrencySent = Partial<Omit<CurrencyMeta, 'networks' | 'ticker'>> & {
  networks?: Record<string, Partial<CurrencyNetwork>> | null;
};

function metaMake(ticker: string, { networks, ...currency }: CurrencySent): CurrencyMeta {
  const { decimal, isMemo, name, tradeTicker, withdrawMemoRequired } = currency;
  // Money of a country has providers in place of networks.
  const hasProviders = Object.keys(currency.providers ?? {}).length > 0;
  const isFiat = currency.isFiat ?? (!networks && hasProviders);
  const memo = { exists: isMemo ?? true, required: withdrawMemoRequired ?? false };
  return {
    ...(currency as CurrencyMeta),
    // Arithmetic refuses a count that comes as a text.
    decimal: Number(decimal ?? (isFiat ? 2 : 8)),
    isFiat,
    enabledForConvert: currency.enabledForConvert ?? true,
    isWithdrawalCodeEnabled: currency.isWithdrawalCodeEnabled ?? true,
    name: name ?? ticker,
    ticker,
    tradeTicker: tradeTicker ?? ticker,
    tradingEnabled: currency.tradingEnabled ?? true,
    ...(networks && {
      networks: Object.fromEntries(
        Object.entries(networks).map(([code, network]) => [
          code,
          {
            ...(network as CurrencyNetwork),
            addressPattern: network.addressPattern ?? '',
            isDepositable: network.isDepositable ?? true,
            isWithdrawal: network.isWithdrawal ?? true,
            memo: network.memo ?? memo,
            name: network.name ?? code,
          },
        ]),
      ),
    }),
  };
}

export function currencyCacheMake(
  currencies: Record<string, CurrencySent>,
): Pick<CurrencyCache, 'aliases' | 'data'> {
  const aliases: CurrencyCache['aliases'] = {};
  const data: CurrencyCache['data'] = {};
  for (const [ticker, currency] of Object.entries(currencies)) {
    const meta = metaMake(ticker, currency);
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
