/*
 * Lays out the row of controls above a market list: filters on the left and the sort button on the
 * right. Which filters appear depends on the tab. Nothing is stored here: each control merges its
 * own change into the current view and passes the whole result to onViewChange, so a change of
 * filter leaves the sorting as it was and the reverse.
 */
import { View } from 'react-native';
import { Styles, TabFilter, useStyles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { marketListTabHasSubTabs } from '../../core/list/MarketListSubTab';
import { MarketListTab } from '../../core/list/MarketListTab';
import { type MarketListView, marketListTabHasFundingRates } from '../../core/list/MarketListView';
import { MarketListSortButton } from './MarketListSortButton';
import { MarketListSubTabs } from './MarketListSubTabs';
import { MarketListTabs } from './MarketListTabs';

type MarketListControlsProps = {
  tab: MarketListTab;
  view: MarketListView;
  /**
   * The tab to draw as selected, which comes apart from the view although a choice is written into
   * the view's favoriteSubTab.
   */
  favoriteSubTab: MarketListTab;
  favoriteSubTabs: MarketListTab[];
  onViewChange: (view: MarketListView) => void;
};

/** What a list is narrowed to and how it is sorted. */
export function MarketListControls({
  tab,
  view,
  favoriteSubTab,
  favoriteSubTabs,
  onViewChange,
}: MarketListControlsProps) {
  const styles = useStyles(sheet);
  // The kinds of favourites are offered only from three entries up. With Favorite, which here
  // reads as "all", and Spot alone, both would be the same choice; with Futures added there is
  // something to narrow.
  return (
    <View style={styles.row}>
      <View style={styles.filters}>
        {marketListTabHasSubTabs(tab) && (
          <MarketListSubTabs
            onValueChange={(subTab) => onViewChange({ ...view, subTab })}
            selectedValue={view.subTab}
          />
        )}
        {tab === MarketListTab.Favorite && favoriteSubTabs.length > 2 && (
          <MarketListTabs
            Tab={TabFilter}
            favoriteTabContent={<TabFilter.Title>{t('markets.asset.all')}</TabFilter.Title>}
            onValueChange={(kind) => onViewChange({ ...view, favoriteSubTab: kind })}
            selectedValue={favoriteSubTab}
            size="s"
            tabs={favoriteSubTabs}
            testID="Markets/favoriteTabs"
          />
        )}
      </View>
      <MarketListSortButton
        hasFundingRates={marketListTabHasFundingRates(tab)}
        onChange={(settings) => onViewChange({ ...view, ...settings })}
        settings={view}
      />
    </View>
  );
}

/**
 * The filters take all free width even when empty, which keeps the sort button at the right end,
 * and minWidth 0 lets them shrink before they push it out.
 */
const sheet = Styles.create(({ insets }) => ({
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: 12,
    height: 44,
    paddingLeft: insets.left,
    paddingRight: insets.right,
  },
  filters: { flex: 1, minWidth: 0 },
}));
