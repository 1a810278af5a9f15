/*
 * Deals one ordered list of markets out to the tabs, in a single pass that keeps the given order
 * within each tab. Each market is looked up in the cache by name, held against the search and then
 * against the rules of each tab. Favourites come out of that pass too when they follow the
 * sorting; in the user's own order they are built afterwards from the favourites themselves. The
 * choice of kinds to narrow them to rests on the same cache and features.
 */
import type { CurrencyCache } from '#/shared/currency/core/currencyCache';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import type { FeatureMap } from '#/shared/other/features/FeatureMap';
import { featureIsHidden } from '#/shared/other/features/featureStatus';
import type { TradeFavorite } from '../favorite/tradeFavoriteList';
import type { MarketMeta } from '../market/MarketMeta';
import { type MarketCache, marketCacheGetMeta } from '../market/marketCache';
import { marketMetaMatchesSearch } from '../market/marketMetaMatchesSearch';
import { marketIntoFeature } from '../market/marketTradeMode';
import {
  type MarketListSubTab,
  marketListTabHasSubTabs,
  marketMatchesListSubTab,
} from './MarketListSubTab';
import { MarketListTab, marketMatchesListTab } from './MarketListTab';

type Maybe<T> = T | null | undefined;

/** What orders the favourites: the user, or the sorting that holds for all tabs. */
export const MarketListFavoriteMode = { Sorted: 'sorted', UserPriority: 'userPriority' } as const;
export type MarketListFavoriteMode = EnumValue<typeof MarketListFavoriteMode>;

export type MarketListTabOptions = {
  currencies: Maybe<CurrencyCache>;
  favoriteMode: MarketListFavoriteMode;
  favorites: Maybe<TradeFavorite[]>;
  /** The kind of market shown among the favourites. */
  favoriteSubTab: MarketListTab;
  features: FeatureMap;
  marketList: Maybe<MarketCache>;
  /**
   * Narrows the favourites only; the other tabs stay as they are.
   */
  onlySpot?: boolean;
  search: string;
  subTab: MarketListSubTab;
  tabs: MarketListTab[];
};

/** The markets of each tab, in the order in which they are given. */
export function marketListTabMarkets(
  markets: MarketMeta[],
  options: MarketListTabOptions,
): Record<MarketListTab, MarketMeta[]> {
  const { currencies, favoriteMode, favoriteSubTab, features, marketList } = options;
  const { onlySpot = false, search, subTab, tabs } = options;
  const favorites = options.favorites ?? [];
  const favoriteNames = new Set(favorites.map(({ market }) => market));
  const isUserPriority = favoriteMode === MarketListFavoriteMode.UserPriority;
  // A tab that wasn't asked for keeps its empty list, so a lookup by tab finds an array.
  const lists: Record<MarketListTab, MarketMeta[]> = {
    [MarketListTab.Favorite]: [],
    [MarketListTab.Spot]: [],
    [MarketListTab.Margin]: [],
    [MarketListTab.Futures]: [],
    [MarketListTab.TradFi]: [],
  };

  // The markets tested here are favourites already, hence `true`. With Favorite as the sub tab
  // each kind passes.
  const isShownFavorite = (market: MarketMeta) =>
    marketMatchesListTab(market, favoriteSubTab, true) &&
    !featureIsHidden(marketIntoFeature(market, features)) &&
    (!onlySpot || marketMatchesListTab(market, MarketListTab.Spot, true));

  for (const { market: name } of markets) {
    const market = marketCacheGetMeta(marketList, name);
    if (!market || !marketMetaMatchesSearch(market, search)) continue;
    const isFavorite = favoriteNames.has(name);
    for (const tab of tabs) {
      // A hidden feature keeps a market out of the favourites, not out of its own tab. In the
      // user's order the favourites get nothing here, or the block below would have to throw it
      // away.
      const isListed =
        marketMatchesListTab(market, tab, isFavorite) &&
        (tab !== MarketListTab.Favorite || (!isUserPriority && isShownFavorite(market))) &&
        (!marketListTabHasSubTabs(tab) || marketMatchesListSubTab(market, subTab, currencies));
      if (isListed) lists[tab].push(market);
    }
  }

  // The order of the `favorites` array counts, and `priority` isn't read. XAU_PERP, BTC_PERP,
  // BTC_USDT with TradFi hidden become BTC_PERP, BTC_USDT.
  if (isUserPriority && tabs.includes(MarketListTab.Favorite)) {
    lists[MarketListTab.Favorite] = favorites
      .map(({ market }) => marketCacheGetMeta(marketList, market))
      .filter((market) => market !== undefined)
      .filter((market) => isShownFavorite(market) && marketMetaMatchesSearch(market, search));
  }
  return lists;
}

/** The kinds of market that the favourites can be narrowed to; always "all favourites". */
export function marketListFavoriteSubTabs(
  tabs: MarketListTab[],
  favorites: Maybe<TradeFavorite[]>,
  marketCache: Maybe<MarketCache>,
  features: FeatureMap,
): MarketListTab[] {
  // The search and the chosen kind play no part, so typing doesn't change which kinds are offered.
  const markets = (favorites ?? [])
    .map(({ market }) => marketCacheGetMeta(marketCache, market))
    .filter((market) => market !== undefined)
    .filter((market) => !featureIsHidden(marketIntoFeature(market, features)));
  return tabs.filter(
    (tab) =>
      tab === MarketListTab.Favorite ||
      markets.some((market) => marketMatchesListTab(market, tab, true)),
  );
}
