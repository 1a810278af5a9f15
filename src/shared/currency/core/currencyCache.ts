import { recordFill } from '#/shared/api/core/answers/recordsWhole';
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
  networks?: Record<string, NetworkSent> | null;
};

type NetworkSent = Partial<Omit<CurrencyNetwork, 'memo'>> & {
  memo?: Partial<CurrencyNetwork['memo']> | null;
};

/** What is said of a currency holds for its networks, too; of memos a network knows better. */
export function currencyNetworkMake(
  code: string,
  network: NetworkSent,
  currency: Omit<CurrencySent, 'networks'>,
): CurrencyNetwork {
  const { memo } = network;
  return {
    ...network,
    addressPattern: network.addressPattern ?? '',
    isDepositable: currency.isDepositable !== false && network.isDepositable !== false,
    isWithdrawal: currency.isWithdrawal !== false && network.isWithdrawal !== false,
    memo: {
      exists: memo?.exists ?? currency.isMemo ?? true,
      required: memo?.required ?? currency.withdrawMemoRequired ?? false,
    },
    name: network.name ?? code,
  };
}

function metaMake(ticker: string, sent: CurrencySent): CurrencyMeta {
  // Networks and memos may stand among the settings of transfers.
  const { networks, ...currency } = recordFill<CurrencySent>(sent, sent.transfers ?? {});
  const { decimal, name, tradeTicker } = currency;
  // Money of a country has providers in place of networks.
  const hasProviders = Object.keys(currency.providers ?? {}).length > 0;
  const isFiat = currency.isFiat ?? (!networks && hasProviders);
  return {
    ...(currency as CurrencyMeta),
    // Arithmetic refuses a count that comes as a text.
    decimal: Number(decimal ?? (isFiat ? 2 : 8)),
    isFiat,
    enabledForConvert: currency.enabledForConvert ?? true,
    isWithdrawalCodeEnabled: currency.isWithdrawalCodeEnabled ?? true,
    name: name ?? ticker,
    ...(networks && {
      networks: Object.fromEntries(
        Object.entries(networks).map(([code, network]) => [
          code,
          currencyNetworkMake(code, network, currency),
        ]),
      ),
    }),
    ticker,
    tradeTicker: tradeTicker ?? ticker,
    tradingEnabled: currency.tradingEnabled ?? true,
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
