import { MarketListSortKey, type MarketListSortSettings } from './MarketListSort';
import { MarketListSubTab, marketListSubTabIsValid } from './MarketListSubTab';
import { MarketListTab } from './MarketListTab';

/** What the user has chosen to see in the market lists. */
export type MarketListView = MarketListSortSettings & {
  subTab: MarketListSubTab;
  /** The kind of market shown among the favourites. */
  favoriteSubTab: MarketListTab;
};

export function marketListViewFirst(subTab: unknown): MarketListView {
  return {
    favoriteSubTab: MarketListTab.Favorite,
    showFundingRate: false,
    subTab: marketListSubTabIsValid(subTab) ? subTab : MarketListSubTab.All,
  };
}

/** Only positions in futures pay funding. */
export function marketListTabHasFundingRates(tab: MarketListTab): boolean {
  return tab !== MarketListTab.Spot && tab !== MarketListTab.Margin;
}

/** The view as a tab can show it: without funding rates it is the change that counts. */
export function marketListViewOn(tab: MarketListTab, view: MarketListView): MarketListView {
  if (marketListTabHasFundingRates(tab)) return view;
  const { sort } = view;
  return {
    ...view,
    showFundingRate: false,
    sort:
      sort?.key === MarketListSortKey.FundingRate
        ? { ...sort, key: MarketListSortKey.Change }
        : sort,
  };
}
