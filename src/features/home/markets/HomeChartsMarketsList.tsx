/*
 * Lists the active markets that the app's features allow, each as a checkbox row that adds the
 * market to the home charts or removes it. Two queries feed it, the market list and the base info,
 * and no rows are built until the info is there to turn the stored selection into names. The live
 * selection decides the icons, while the one from the first render decides the order. If no row is
 * left, the state of both queries picks between "not found", a retry and a skeleton.
 */
import CircleMinus from 'lucide-react-native/icons/circle-minus';
import CirclePlus from 'lucide-react-native/icons/circle-plus';
import Lock from 'lucide-react-native/icons/lock';
import { type ReactElement, useState } from 'react';
import { View } from 'react-native';
import { accountStore } from '#/features/account/core/accountStore';
import { globalSearchNormalizeString } from '#/features/globalSearch/core/globalSearchNormalizeString';
import { MarketCellSkeleton } from '#/features/markets/components/market/MarketCellSkeleton';
import { MarketIconCompact } from '#/features/markets/components/market/MarketIconCompact';
import { MarketPairName } from '#/features/markets/components/market/MarketPairName';
import { marketListQuery } from '#/features/markets/core/market/api/marketListQuery';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { marketCacheGetValues } from '#/features/markets/core/market/marketCache';
import { marketIntoFeature } from '#/features/markets/core/market/marketTradeMode';
import { marketIsActive } from '#/features/trade/core/marketIsActive';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  BaseFlashList,
  Icon,
  LoadFailed,
  Pressable,
  ResultNotFound,
  ResultSimple,
  SPACE,
  Styles,
  useStore,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { featureIsVisible } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { homeChartsNames, homeChartsToggle, homeMarketBaseInfoQuery } from './homeMarketCharts';

/**
 * Fixed numbers that serve as keys, made once and shared by each render of the skeleton.
 */
const SKELETON_ROWS = Array.from({ length: 15 }, (_, index) => index);

/**
 * Shows what a press would do and not the present state: minus for a selected market, plus for one
 * that can be added.
 */
export function HomeChartsSelectIcon({ isSelected }: { isSelected: boolean }) {
  return isSelected ? (
    <Icon color="accentRed" Icon={CircleMinus} size={22} />
  ) : (
    <Icon color="accentGreen" Icon={CirclePlus} size={22} />
  );
}

type CellProps = {
  disabled: boolean;
  /**
   * Locks the row: it shows a padlock in place of plus or minus, and doesn't react to a press.
   */
  isNewListed: boolean;
  isSelected: boolean;
  market: MarketMeta;
};

function HomeChartsMarketCell({ disabled, isNewListed, isSelected, market }: CellProps) {
  const styles = useStyles(sheet);
  return (
    <Pressable
      accessibilityRole="checkbox"
      aria-checked={isSelected}
      disabled={disabled || isNewListed}
      onPress={() => homeChartsToggle(market.market)}
      style={styles.cell}
      testID={`Market/${market.market}`}
    >
      <MarketIconCompact market={market} size={32} />
      <MarketPairName
        color="textHead"
        containerStyle={{ flex: 1 }}
        market={market}
        numberOfLines={1}
      />
      {isNewListed ? (
        <Icon color="iconSecondary" Icon={Lock} size={20} />
      ) : (
        <HomeChartsSelectIcon isSelected={isSelected} />
      )}
    </Pressable>
  );
}

function MarketListSkeleton() {
  return (
    <View>
      {SKELETON_ROWS.map((row) => (
        <MarketCellSkeleton key={row} />
      ))}
    </View>
  );
}

type HomeChartsMarketsListProps = {
  /**
   * Makes each row deaf to presses but leaves the icons as they are.
   */
  freezeSelection?: boolean;
  header?: ReactElement;
  search?: string;
  /**
   * Puts the markets first that were selected when the list was mounted.
   */
  sortBySelected?: boolean;
};

/** Every market, to add it to the home screen or take it away. */
export function HomeChartsMarketsList({
  freezeSelection = false,
  header,
  search = '',
  sortBySelected,
}: HomeChartsMarketsListProps) {
  const features = useAppFeatures();
  const selection = useStore(accountStore, (state) => state.homeChartsSelectedMarkets);
  // Rows keep their places under the finger.
  const [selectionAtFirst] = useState(selection);
  const cache = useQuery(marketListQuery());
  const info = useQuery(homeMarketBaseInfoQuery());

  // Undefined until the info has arrived, which the code below uses as its sign that the selection
  // can't be told yet.
  const selected = info.data && homeChartsNames(selection, info.data);
  // Built from the first selection, so a market that is toggled now changes its icon but moves
  // only when the list is mounted anew.
  const leading = sortBySelected && info.data ? homeChartsNames(selectionAtFirst, info.data) : [];
  const wanted = globalSearchNormalizeString(search);
  // Sorting works on the array that `filter` has just made, so the source keeps its order. If only
  // b leads, 1 - 0 = 1 puts b first; if both or neither lead, the result is 0 and the stable sort
  // leaves them as they were.
  const markets = marketCacheGetValues(selected && cache.data)
    .filter(
      (each) =>
        marketIsActive(each) &&
        featureIsVisible(marketIntoFeature(each, features)) &&
        globalSearchNormalizeString(each.market).includes(wanted),
    )
    .sort((a, b) => Number(leading.includes(b.market)) - Number(leading.includes(a.market)));

  // The order of the checks matters. Data comes before errors, so a failed refresh that still has
  // older data says "not found" for a search without matches, not "failed". The retry repeats both
  // queries, since either may be the one that failed.
  const empty =
    cache.data && selected ? (
      <ResultSimple Result={ResultNotFound} size="s" title={t('homeCharts.search.empty')} />
    ) : cache.isError || info.isError ? (
      <LoadFailed
        onRetry={() => Promise.all([cache.refetch(), info.refetch()])}
        size="s"
        title={t('markets.failed.title')}
      />
    ) : (
      <MarketListSkeleton />
    );
  return (
    <BaseFlashList
      data={markets}
      keyExtractor={({ market }) => market}
      ListEmptyComponent={empty}
      ListHeaderComponent={header}
      renderItem={({ item }) => (
        <HomeChartsMarketCell
          disabled={freezeSelection}
          isNewListed={item.market === info.data?.last}
          isSelected={!!selected?.includes(item.market)}
          market={item}
        />
      )}
      toBottom
    />
  );
}

const sheet = Styles.create(({ theme }) => ({
  cell: {
    alignItems: 'center',
    borderBottomColor: theme.color.bgLayer3,
    borderBottomWidth: 1,
    flexDirection: 'row',
    gap: SPACE.m,
    height: 52,
  },
}));
