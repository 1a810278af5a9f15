/*
 * Narrows the spot tab by the kinds of currency in a pair. Both currencies of the pair are looked
 * up in the currency cache, and one that fits is enough for Fiat or Stable. Crypto asks instead
 * that neither is fiat, so the kinds overlap.
 */
import { type CurrencyCache, currencyCacheGetMeta } from '#/shared/currency/core/currencyCache';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import type { MarketMeta } from '../market/MarketMeta';
import { MarketListTab } from './MarketListTab';

/** Which kind of currency a market's pair has, as links name it. */
export const MarketListSubTab = {
  All: 'all',
  Crypto: 'crypto',
  Fiat: 'fiat',
  Stable: 'stable',
} as const;
export type MarketListSubTab = EnumValue<typeof MarketListSubTab>;

/**
 * Compares with the values, not the keys: 'crypto' passes and 'Crypto' doesn't.
 */
export function marketListSubTabIsValid(value: unknown): value is MarketListSubTab {
  return Object.values<unknown>(MarketListSubTab).includes(value);
}

/** Futures are all settled in the stable coin, and so are nearly all margin markets. */
export function marketListTabHasSubTabs(tab: MarketListTab): boolean {
  return tab === MarketListTab.Spot;
}

export function marketMatchesListSubTab(
  { moneyTicker, stockTicker }: Pick<MarketMeta, 'moneyTicker' | 'stockTicker'>,
  subTab: MarketListSubTab,
  currencies: CurrencyCache | null | undefined,
): boolean {
  const pair = [stockTicker, moneyTicker].map((ticker) => currencyCacheGetMeta(currencies, ticker));
  switch (subTab) {
    // BTC_USDT belongs here as well as under Stable. A currency without metadata doesn't count as
    // fiat, so its pair stays here too.
    case MarketListSubTab.Crypto:
      return !pair.some((currency) => currency?.isFiat);
    case MarketListSubTab.Fiat:
      return pair.some((currency) => currency?.isFiat);
    case MarketListSubTab.Stable:
      return pair.some((currency) => currency?.isStable);
    default:
      return true;
  }
}
