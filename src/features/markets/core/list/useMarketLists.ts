/*
 * Puts together what the market screen lists: the markets and their figures are sorted once, then
 * divided among the tabs with the search, the favourites and the account's features applied.
 * Favourites load and fail apart from the markets, so that a failure of one doesn't hide the
 * other.
 */
import { useQuery } from '#/shared/api/core/query/useQuery';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import { currencyRatesQuery } from '#/shared/currency/core/currencyRatesQuery';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { tradeFavoriteListQuery } from '../favorite/tradeFavoriteListQuery';
import type { MarketMeta } from '../market/MarketMeta';
import { MarketListSortKey } from './MarketListSort';
import { MarketListTab } from './MarketListTab';
import type { MarketListView } from './MarketListView';
import { marketListSorted } from './marketListSorted';
import {
  MarketListFavoriteMode,
  marketListFavoriteSubTabs,
  marketListTabMarkets,
} from './marketListTabMarkets';
import { useMarketData } from './useMarketData';

type Options = {
  tabs: MarketListTab[];
  view: MarketListView;
  search: string;
  onlySpot?: boolean;
};

type MarketLists = {
  /** Absent while the markets load. */
  markets: Record<MarketListTab, MarketMeta[]> | undefined;
  /**
   * Undefined until the favourites are there, which differs from an empty set.
   */
  favoriteNames: ReadonlySet<string> | undefined;
  /** The kinds of market among the favourites. */
  favoriteSubTabs: MarketListTab[];
  /**
   * One of `favoriteSubTabs`, or the plain favourites tab.
   */
  favoriteSubTab: MarketListTab;
  /**
   * Only when there are no favourites to show: a failed refetch over older ones doesn't count.
   */
  isFavoritesFailed: boolean;
  isFailed: boolean;
  retry: () => Promise<unknown>;
};

/** The markets of each tab as the user wants to see them. */
export function useMarketLists({ tabs, view, search, onlySpot }: Options): MarketLists {
  const features = useAppFeatures();
  const { cache: marketList, figures, isFailed, retry } = useMarketData();
  const { data: currencies } = useQuery(currencyListQuery());
  const favoriteList = useQuery(tradeFavoriteListQuery());
  const { data: favorites } = favoriteList;
  const { sort, subTab } = view;
  // Rates matter to the order only when sorting by price, so other sorts don't ask for them.
  const { data: rates } = useQuery(currencyRatesQuery(), {
    enabled: sort?.key === MarketListSortKey.Price,
  });

  const favoriteSubTabs = marketListFavoriteSubTabs(tabs, favorites, marketList, features);
  // The last favourite of the chosen kind may have gone.
  const favoriteSubTab = favoriteSubTabs.includes(view.favoriteSubTab)
    ? view.favoriteSubTab
    : MarketListTab.Favorite;
  const sorted = marketListSorted(marketList, figures, sort, rates);
  // Without a sort the favourites keep the user's own order. The unsorted `marketList` goes along
  // with the sorted one.
  const markets = marketListTabMarkets(sorted, {
    currencies,
    favoriteMode: sort ? MarketListFavoriteMode.Sorted : MarketListFavoriteMode.UserPriority,
    favorites,
    favoriteSubTab,
    features,
    marketList,
    onlySpot,
    search,
    subTab,
    tabs,
  });
  // `markets` stays undefined until the list has loaded, whatever the tabs were given before that.
  return {
    favoriteNames: favorites && new Set(favorites.map(({ market }) => market)),
    favoriteSubTab,
    favoriteSubTabs,
    isFailed,
    isFavoritesFailed: favoriteList.isError && !favorites,
    markets: marketList && markets,
    // Markets and figures are both asked for again, the favourites only if they failed; otherwise
    // `false` stands in the array, which `Promise.all` passes through.
    retry: () => Promise.all([retry(), favoriteList.isError && favoriteList.refetch()]),
  };
}
