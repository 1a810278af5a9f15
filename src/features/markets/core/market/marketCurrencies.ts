/*
 * Looks up both tickers of a market in the currency cache and combines the answers: for conversion
 * both currencies have to be enabled, while for a delisting the first one found is enough.
 */
import { type CurrencyCache, currencyCacheGetMeta } from '#/shared/currency/core/currencyCache';
import {
  type CurrencyDelistMeta,
  currencyDelistMetaMake,
  currencyIsEnabledForConvert,
} from '#/shared/currency/core/currencyMeta';
import type { MarketMeta } from './MarketMeta';

type MarketPair = Pick<MarketMeta, 'moneyTicker' | 'stockTicker'>;

export function marketIsEnabledForConvert(
  { moneyTicker, stockTicker }: MarketPair,
  currencies: CurrencyCache | null | undefined,
): boolean {
  return [stockTicker, moneyTicker].every((ticker) => {
    const meta = currencyCacheGetMeta(currencies, ticker);
    // A ticker without a record counts as not convertible, so one unknown currency makes the whole
    // market false.
    return meta !== undefined && currencyIsEnabledForConvert(meta);
  });
}

/** The delisting of one of the market's currencies, the traded one first. */
export function marketIntoCurrencyDelistMeta(
  { moneyTicker, stockTicker }: MarketPair,
  currencies: CurrencyCache | null | undefined,
): CurrencyDelistMeta | undefined {
  const delist = (ticker: string) =>
    currencyDelistMetaMake(ticker, currencyCacheGetMeta(currencies, ticker));
  // The quote currency is looked up only if the traded one gives no delisting.
  return delist(stockTicker) ?? delist(moneyTicker);
}
