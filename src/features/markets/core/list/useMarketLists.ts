import type { MarketMeta } from '#/features/trade/core/market/MarketMeta';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import { currencyRatesQuery } from '#/shared/currency/core/currencyRatesQuery';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { tradeFavoriteListQuery } from '../favorite/tradeFavoriteListQuery';
import { MarketListSortKey } from './MarketListSort';
import type { MarketListTab } from './MarketListTab';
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

export type MarketLists = {
  /** Absent while the markets load. */
  markets: Record<MarketListTab, MarketMeta[]> | undefined;
  favoriteNames: ReadonlySet<string> | undefined;
  /** The kinds of market among the favourites. */
  favoriteSubTabs: MarketListTab[];
  isFailed: boolean;
  retry: () => Promise<unknown>;
};

/** The markets of each tab as the user wants to see them. */
export function useMarketLists({ tabs, view, search, onlySpot }: Options): MarketLists {
  const features = useAppFeatures();
  const { cache: marketList, figures, isFailed, retry } = useMarketData();
  const { data: currencies } = useQuery(currencyListQuery());
  const { data: favorites } = useQuery(tradeFavoriteListQuery());
  const { favoriteSubTab, sort, subTab } = view;
  const { data: rates } = useQuery(currencyRatesQuery(), {
    enabled: sort?.key === MarketListSortKey.Price,
  });

  const sorted = marketListSorted(marketList, figures, sort, rates);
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
  return {
    favoriteNames: favorites && new Set(favorites.map(({ market }) => market)),
    favoriteSubTabs: marketListFavoriteSubTabs(tabs, favorites, marketList, features),
    isFailed,
    markets: marketList && markets,
    retry,
  };
}
