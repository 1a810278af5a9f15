/*
 * Puts together the markets screen: a row of tabs, and a pager with one page per tab that holds
 * the controls and a live list. The chosen tab and view are the state kept here; the lists are
 * derived from them, the search and the loaded data. Controls report changes upwards, which update
 * that state and mark the dynamic market data as stale. Favourites have pages of their own for
 * guests, for an empty list and for a failed load.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { BaseTab, Styles, TabNavigation, TabPager, useStyles } from '#/shared/designSystem';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { TRADE_FAVORITES_SUGGESTED } from '../../core/favorite/tradeFavoriteList';
import { useFavoriteSelection } from '../../core/favorite/useFavoriteSelection';
import {
  MarketListTab,
  marketListTabIntoTradeMode,
  marketListTabIsValid,
} from '../../core/list/MarketListTab';
import {
  type MarketListView,
  marketListViewFirst,
  marketListViewOn,
} from '../../core/list/MarketListView';
import { useMarketLists } from '../../core/list/useMarketLists';
import { marketDynamicListQuery } from '../../core/market/api/marketDynamicListQuery';
import type { MarketMeta } from '../../core/market/MarketMeta';
import { marketIntoTradeMode } from '../../core/market/marketTradeMode';
import { TradeMode } from '../../core/market/TradeMode';
import { EditFavoriteMarketsButton } from '../favorite/EditFavoriteMarketsButton';
import { MarketFavoriteEmptyList } from '../favorite/MarketFavoriteEmptyList';
import type { MarketListComponent } from './MarketList';
import { MarketListControls } from './MarketListControls';
import { MarketListFailed } from './MarketListFailed';
import { MarketListNothing } from './MarketListNothing';
import { MarketListPage } from './MarketListPage';
import { MarketListTabs } from './MarketListTabs';

type MarketsScreenContentProps = {
  List?: MarketListComponent;
  tabs: MarketListTab[];
  /** The tab and the kind of pair to begin with, as links name them. */
  params?: { type?: unknown; subType?: unknown };
  search?: string;
  onlySpot?: boolean;
  /** Told the market and the mode in which its tab trades it. */
  onSelect: (market: MarketMeta, assetType: TradeMode) => void;
  /** Told when the user leaves for a new price alert. */
  onDidSelectAlert?: () => void;
};

/**
 * A valid type that is among the tabs wins, even Favorite for a guest, who may open that tab on
 * purpose. Otherwise, with Favorite and Spot as tabs, a logged-in user starts on Favorite and a
 * guest on Spot. Spot is also the answer when no tab fits.
 */
function tabFirst(tabs: MarketListTab[], type: unknown, isLoggedIn: boolean): MarketListTab {
  if (marketListTabIsValid(type) && tabs.includes(type)) return type;
  // A guest has no favourites to begin with.
  const first = tabs.find((tab) => isLoggedIn || tab !== MarketListTab.Favorite);
  return first ?? MarketListTab.Spot;
}

/** Markets by kind, sorted, searched and live. */
export function MarketsScreenContent({
  List,
  tabs,
  params,
  search = '',
  onlySpot,
  onSelect,
  onDidSelectAlert,
}: MarketsScreenContentProps) {
  const styles = useStyles(sheet);
  const isLoggedIn = useIsLoggedIn();
  // The link's type counts only on the first render; later changes of params don't move the user
  // to another tab.
  const [tabChosen, tabSet] = useState(() => tabFirst(tabs, params?.type, isLoggedIn));
  // Checked again on each render, because the tabs may change and no longer hold the chosen one.
  // While the choice stays valid it is returned as it is, so logging in doesn't switch the tab.
  const tab = tabFirst(tabs, tabChosen, isLoggedIn);
  const [chosen, chosenSet] = useState(() => marketListViewFirst(params?.subType));
  // The view in effect is the chosen one as it applies to the current tab. Controls spread this
  // derived view into their changes, so that is also what gets stored on the next change.
  const view = marketListViewOn(tab, chosen);
  // Another list is sorted by the figures of now.
  const setTab = (next: MarketListTab) => {
    tabSet(next);
    void queryInvalidate(marketDynamicListQuery());
  };
  // Serves filters and sorting alike, so any change of the view also asks for fresh figures.
  const setView = (next: MarketListView) => {
    chosenSet(next);
    void queryInvalidate(marketDynamicListQuery());
  };
  const lists = useMarketLists({ onlySpot, search, tabs, view });
  // Held here and not in the empty list, and called whichever tab is open, so the ticks survive
  // while pages come and go.
  const suggestions = useFavoriteSelection(TRADE_FAVORITES_SUGGESTED);
  const navigation = useNavigation();
  const alertCreate = ({ market }: MarketMeta, type: TradeMode) => {
    onDidSelectAlert?.();
    navigation.navigate('AlertCreate', { market, type });
  };
  const edit = () => navigation.navigate('FavoriteMarkets');
  // A string compares by content. The array itself would be new on each render, and the list would
  // jump to its top each time instead of only when the view or the search changes.
  const topKey = JSON.stringify([view, search]);

  // Stands below all the hooks, since returning earlier would change how many of them run between
  // renders. This failure replaces the tabs as well.
  if (lists.isFailed) return <MarketListFailed onRetry={lists.retry} />;

  const pageRender = (value: MarketListTab) => {
    const isFavorites = value === MarketListTab.Favorite;
    // While the names are still loading, the size is undefined and not 0, so a logged-in user
    // doesn't see the empty page flash up before the favourites arrive.
    if (isFavorites && (!isLoggedIn || lists.favoriteNames?.size === 0)) {
      return <MarketFavoriteEmptyList List={List} suggestions={suggestions} />;
    }
    // Only the favourites page gives way here; the other tabs go on showing their markets.
    if (isFavorites && lists.isFavoritesFailed) return <MarketListFailed onRetry={lists.retry} />;
    const mode = marketListTabIntoTradeMode(value);
    // A tab with a mode of its own applies it to all its markets. Without one the mode is worked
    // out from each market, so a mixed list opens each in a fitting mode.
    const modeOf = (market: MarketMeta) => mode ?? marketIntoTradeMode(market, TradeMode.Spot);
    // The favourites page passes no markets until the names are known, which makes the list show
    // its skeleton. Its rows get no favourite mark, as all of them are favourites, and it alone
    // has the edit button below. Moving a row to the top is offered only without a sort, because a
    // sort would hide the user's own order.
    return (
      <>
        <MarketListControls
          favoriteSubTab={lists.favoriteSubTab}
          favoriteSubTabs={lists.favoriteSubTabs}
          onViewChange={setView}
          tab={value}
          view={view}
        />
        <MarketListPage
          List={List}
          empty={<MarketListNothing />}
          favoriteNames={isFavorites ? undefined : lists.favoriteNames}
          footer={isFavorites ? <EditFavoriteMarketsButton onPress={edit} /> : undefined}
          markets={isFavorites && !lists.favoriteNames ? undefined : lists.markets?.[value]}
          onPress={(market) => onSelect(market, modeOf(market))}
          onSelectAlert={(market) => alertCreate(market, modeOf(market))}
          showFundingRate={view.showFundingRate}
          showMoveToTop={isFavorites && !view.sort}
          testID={`Markets/list/${value}`}
          topKey={topKey}
        />
      </>
    );
  };

  // The tab row and the pager share one value and one setter, so a press on a tab and a swipe
  // between pages have the same effect and stay in step.
  return (
    <View style={styles.content}>
      <MarketListTabs
        Tab={TabNavigation}
        onValueChange={setTab}
        selectedValue={tab}
        style={styles.tabs}
        tabs={tabs}
      />
      <TabPager onValueChange={setTab} selectedValue={tab}>
        {tabs.map((value) => (
          <BaseTab key={value} tab={value}>
            {pageRender(value)}
          </BaseTab>
        ))}
      </TabPager>
    </View>
  );
}

const sheet = Styles.create(({ insets, theme }) => ({
  content: { backgroundColor: theme.color.bgLayer1, flex: 1 },
  tabs: { marginLeft: insets.left, marginRight: insets.right },
}));
