import type { CurrencyRates } from '#/shared/currency/core/currencyRatesGet';
import type { MarketMeta } from '../market/MarketMeta';
import { type MarketCache, marketCacheGetValues } from '../market/marketCache';
import {
  type MarketDynamic,
  type MarketDynamicMap,
  marketDynamicCacheGet,
} from '../market/marketDynamic';
import { type MarketListSort, MarketListSortKey } from './MarketListSort';

type Maybe<T> = T | null | undefined;

/** What one unit of the currency that a market is paid with is worth; "0" when that isn't known. */
function rateForMarket(
  rates: CurrencyRates,
  { moneyTicker }: Pick<MarketMeta, 'moneyTicker'>,
): string {
  return String(rates[moneyTicker] ?? '0');
}

/** A market that has just opened may have no change or volume yet. */
function figureRead(figure: Maybe<string>): number | undefined {
  return figure == null ? undefined : Number(figure);
}

function sortValue(
  key: Maybe<MarketListSortKey>,
  market: MarketMeta,
  figures: MarketDynamic,
  rates: Maybe<CurrencyRates>,
): number | undefined {
  switch (key) {
    case MarketListSortKey.Change:
      return figureRead(figures.dynamic);
    case MarketListSortKey.FundingRate:
      return Number(figures.fundingRate ?? 0);
    case MarketListSortKey.Name:
      return 0;
    case MarketListSortKey.Price:
      return rates ? Number(figures.price) * Number(rateForMarket(rates, market)) : 0;
    case MarketListSortKey.Volume:
      return figureRead(figures.volume);
    default:
      return undefined;
  }
}

let collator: Intl.Collator | undefined;

/** The collator is made when names are first sorted: a slow phone works on it for 50 ms. */
function namesCompare(one: string, other: string): number {
  collator ??= new Intl.Collator('en', { numeric: true, sensitivity: 'base' });
  return collator.compare(one, other);
}

/** All markets in the order asked for; those without figures come last, in the exchange's order. */
export function marketListSorted(
  cache: Maybe<MarketCache>,
  map: Maybe<MarketDynamicMap>,
  sort: Maybe<MarketListSort>,
  rates?: Maybe<CurrencyRates>,
): MarketMeta[] {
  const markets = marketCacheGetValues(cache);
  if (!sort) return markets;

  const { key, direction } = sort;
  const entries = markets.map((market) => {
    const figures = marketDynamicCacheGet(map, market.market);
    return { market, value: figures && sortValue(key, market, figures, rates) };
  });
  entries.sort((first, second) => {
    if (first.value == null || second.value == null) {
      return Number(first.value == null) - Number(second.value == null);
    }
    const difference =
      key === MarketListSortKey.Name
        ? namesCompare(second.market.market, first.market.market)
        : first.value - second.value;
    return difference * direction;
  });
  return entries.map(({ market }) => market);
}
