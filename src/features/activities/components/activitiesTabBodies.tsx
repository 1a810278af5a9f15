// The pages of the activities: each lists what runs of one product.
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { BorrowActiveItem } from '#/features/borrow/components/BorrowActiveItem';
import { borrowActiveListQuery } from '#/features/borrow/core/api/borrowActive';
import { BorrowTab } from '#/features/borrow/core/borrowEnums';
import { BotStatusGroup } from '#/features/bots/core/api/botList';
import { ActivitiesBotsEmpty } from '#/features/bots/list/ActivitiesBotsEmpty';
import { BotMainListCell } from '#/features/bots/list/BotMainListCell';
import { useBotsFollowed } from '#/features/bots/list/useBotsFollowed';
import { EarnActivePlansList } from '#/features/earn/components/active/EarnActivePlansList';
import { EarnActivePlansTabs } from '#/features/earn/components/active/EarnActivePlansTabs';
import { EarnFilterTabs } from '#/features/earn/core/EarnFilterTabs';
import { earnFilterTabDefault } from '#/features/earn/core/earnPlanKinds';
import { HistoryFilterMarket } from '#/features/history/components/historyFilters';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import type { TradeTab } from '#/features/markets/core/market/TradeTab';
import { useMarketMeta } from '#/features/markets/core/market/useMarketMeta';
import { TradeOrderListAll } from '#/features/trade/components/openOrder/TradeOrderListAll';
import { TradeOrderListCategoryFilter } from '#/features/trade/components/openOrder/TradeOrderListCategoryFilter';
import { TradeOrderListConditional } from '#/features/trade/components/openOrder/TradeOrderListConditional';
import { TradeOrderListTpsl } from '#/features/trade/components/openOrder/TradeOrderListTpsl';
import { TradePositions } from '#/features/trade/components/position/TradePositions';
import { TradeOrderCategory } from '#/features/trade/core/openOrder/TradeOrderCategory';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import {
  BaseScrollView,
  ButtonSecondary,
  ButtonSimple,
  LoadFailed,
  pageNextAsk,
  SPACE,
  Styles,
  useInsets,
} from '#/shared/designSystem';
import {
  ActivitiesEmpty,
  ActivitiesListTab,
} from '#/shared/designSystem/components/scroll/ActivitiesListTab';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { featureIsEnabled, featureIsVisible } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { activitiesCollateralTradeTab, activitiesOrdersTradeTab } from '../core/activitiesTabs';
import { ActivitiesFilterBar, ActivitiesHistoryFooter } from './ActivitiesStrips';

/**
 * Gives a function that goes back to the `Tabs` route and shows `Trade` in the given mode, so the
 * activities aren't left open beneath it.
 */
function useTradeOpen() {
  const navigation = useNavigation();
  return (mode: TradeTab) => navigation.popTo('Tabs', { params: { mode }, screen: 'Trade' });
}

/** Scrolls a list of trading, whose rows keep clear of the screen's sides here. */
function TradeScroll({ children }: { children: ReactNode }) {
  const { bottom, left, right } = useInsets();
  // Goes on the content, not on the scroll view: rows may pass through the bottom inset while
  // scrolling, yet the last one can be scrolled clear of it.
  const padding = { paddingBottom: bottom, paddingLeft: left, paddingRight: right };
  return (
    <BaseScrollView contentContainerStyle={[styles.scroll, padding]} withRefresh>
      {children}
    </BaseScrollView>
  );
}

/**
 * Stands in for an empty order list and offers up to two ways on. The deposit button needs its
 * feature to be visible, the trade button needs a tab to lead to.
 */
function ActivitiesOrdersEmpty({ kind }: { kind: TradeMode }) {
  const navigation = useNavigation();
  const features = useAppFeatures();
  const tradeOpen = useTradeOpen();
  // Spot gives the spot tab. Any other kind gives margin if enabled, else futures if enabled, else
  // `undefined`, and then the button is left out.
  const tab = activitiesOrdersTradeTab(kind, features);
  return (
    <ActivitiesEmpty
      text={t('activities.orders.empty.description')}
      title={t('activities.orders.empty.title')}
    >
      {featureIsVisible(features.deposit) && (
        <ButtonSimple
          Button={ButtonSecondary}
          onPress={() => navigation.navigate('DepositSelect')}
          testID="Activities/Orders/Deposit"
          text={t('activities.orders.empty.deposit')}
        />
      )}
      {tab && (
        <ButtonSimple
          onPress={() => tradeOpen(tab)}
          testID="Activities/Orders/GoToTrade"
          text={t('activities.orders.empty.goToTrade')}
        />
      )}
    </ActivitiesEmpty>
  );
}

/**
 * Uses the same `TradeOrderListAll` as the collateral page, told apart by `isOnCollateral`. Its
 * empty state leads to spot trading.
 */
export function ActivitiesOrdersTab() {
  return (
    <TradeScroll>
      <TradeOrderListAll
        allowsMarketChange
        Empty={<ActivitiesOrdersEmpty kind={TradeMode.Spot} />}
        isOnCollateral={false}
      />
    </TradeScroll>
  );
}

/**
 * The list components are swapped for one another below, so each has to accept the same props. The
 * lookup has no fallback, so a new category needs its entry here.
 */
const COLLATERAL_LISTS = {
  [TradeOrderCategory.All]: TradeOrderListAll,
  [TradeOrderCategory.Conditional]: TradeOrderListConditional,
  [TradeOrderCategory.Tpsl]: TradeOrderListTpsl,
};

type ActivitiesCollateralFiltersProps = {
  category: TradeOrderCategory;
  onCategoryChange: (category: TradeOrderCategory) => void;
  market?: string;
  /**
   * Called without a name to lift the market filter.
   */
  onMarketChange: (market?: string) => void;
};

/**
 * Holds no state: the chosen values come from the page and each change goes back to it, so the bar
 * and the list can't disagree.
 */
function ActivitiesCollateralFilters(props: ActivitiesCollateralFiltersProps) {
  const { category, market, onCategoryChange, onMarketChange } = props;
  return (
    <ActivitiesFilterBar>
      <View style={styles.filters}>
        <TradeOrderListCategoryFilter
          category={category}
          onCategorySelect={onCategoryChange}
          style={{ flexShrink: 1 }}
        />
        <HistoryFilterMarket filter="collateral" market={market} onMarketSelect={onMarketChange} />
      </View>
    </ActivitiesFilterBar>
  );
}

/** The orders of margin and futures trading. */
export function ActivitiesCollateralOrdersTab() {
  const [category, setCategory] = useState<TradeOrderCategory>(TradeOrderCategory.All);
  // Only the name is kept; `undefined` stands for all markets.
  const [marketName, setMarketName] = useState<string>();
  // The list wants the market's data, not its name, so it is looked up here. It may be `undefined`
  // until it has loaded.
  const market = useMarketMeta(marketName).data;
  const List = COLLATERAL_LISTS[category];
  // The list's `key` joins both filters, so changing either mounts it anew. Going from one market
  // to another keeps the same component, and without the key its inner state would carry over.
  // `market` is passed only while a name is chosen, so nothing the lookup holds can narrow the
  // list once the filter is lifted.
  return (
    <View style={{ flex: 1 }}>
      <ActivitiesCollateralFilters
        category={category}
        market={marketName}
        onCategoryChange={setCategory}
        onMarketChange={setMarketName}
      />
      <TradeScroll>
        <List
          key={`${category}/${marketName}`}
          allowsMarketChange
          Empty={<ActivitiesOrdersEmpty kind={TradeMode.Margin} />}
          isOnCollateral
          market={marketName ? market : undefined}
        />
      </TradeScroll>
    </View>
  );
}

function ActivitiesPositionsEmpty() {
  const tradeOpen = useTradeOpen();
  // Margin comes before futures. With neither enabled the text stands without a button, though the
  // page itself may be shown, since that takes only a visible feature.
  const tab = activitiesCollateralTradeTab(useAppFeatures());
  return (
    <ActivitiesEmpty
      text={t('activities.positions.empty.description')}
      title={t('activities.positions.empty.title')}
    >
      {tab && (
        <ButtonSimple
          onPress={() => tradeOpen(tab)}
          testID="Activities/Positions/OpenPosition"
          text={t('activities.positions.empty.openPosition')}
        />
      )}
    </ActivitiesEmpty>
  );
}

/**
 * Scrolling and insets come from `TradeScroll`; the positions bring only their rows and, when
 * there are none, the empty state.
 */
export function ActivitiesPositionsTab() {
  return (
    <TradeScroll>
      <TradePositions allowsMarketChange Empty={<ActivitiesPositionsEmpty />} />
    </TradeScroll>
  );
}

function ActivitiesBorrowsEmpty() {
  const navigation = useNavigation();
  // `useAppFeatures` is the first operand of its condition, so it runs on every render, as a hook
  // must. Placed after another `&&` it could be skipped.
  return (
    <ActivitiesEmpty
      text={t('activities.borrows.empty.description')}
      title={t('activities.borrows.empty.title')}
    >
      {featureIsEnabled(useAppFeatures().borrow) && (
        <ButtonSimple
          onPress={() => navigation.navigate('Borrow', { tab: BorrowTab.New })}
          testID="Activities/Borrows/GoToBorrow"
          text={t('activities.borrows.empty.goToBorrow')}
        />
      )}
    </ActivitiesEmpty>
  );
}

export function ActivitiesBorrowsTab() {
  const navigation = useNavigation();
  const { data: loans, isError, refetch } = useQueryRealtime(borrowActiveListQuery());
  // Failure takes over the page only when there is nothing to show: loans loaded earlier stay on
  // screen if a later request fails. It has to be checked before the list, which would take absent
  // data for loading.
  if (!loans && isError) {
    return (
      <LoadFailed
        onRetry={refetch}
        style={styles.state}
        text={t('borrow.active.failedText')}
        title={t('borrow.active.failed')}
      />
    );
  }
  // The list gets an empty array both while loading and when there are no loans. `isLoading` tells
  // the two apart, so the empty state doesn't flash up early.
  return (
    <ActivitiesListTab
      data={loans ?? []}
      empty={<ActivitiesBorrowsEmpty />}
      isLoading={!loans}
      noHorizontalPadding
      renderItem={({ item }) => (
        <BorrowActiveItem
          borrow={item}
          onPress={({ asset }) => navigation.navigate('BorrowActiveDetails', { ticker: asset })}
        />
      )}
    />
  );
}

export function ActivitiesLendingTab() {
  // The function itself is passed, so React calls it once on mount; a later change of region
  // doesn't move the selected tab.
  const [kind, setKind] = useState(earnFilterTabDefault);
  // One `kind` drives the tabs, the list and the footer. With flexible plans selected the history
  // opens on `flexEarn`, with any other tab on `investment`.
  return (
    <View style={{ flex: 1 }}>
      <ActivitiesFilterBar>
        <EarnActivePlansTabs onValueChange={setKind} selectedValue={kind} />
      </ActivitiesFilterBar>
      <View style={{ flex: 1 }}>
        <EarnActivePlansList selectedTab={kind} />
      </View>
      <ActivitiesHistoryFooter
        history={{
          subTab: kind === EarnFilterTabs.Flex ? 'flexEarn' : 'investment',
          tab: 'main',
        }}
      />
    </View>
  );
}

export function ActivitiesBotsTab() {
  // The list is told to leave out its horizontal padding, so each cell adds the side insets as
  // margins.
  const { left, right } = useInsets();
  const list = useBotsFollowed(BotStatusGroup.Active);
  // As with the loans, pages already loaded outlive a failed request.
  if (!list.data && list.isError) {
    return <LoadFailed onRetry={list.refetch} style={styles.state} title={t('bots.main.failed')} />;
  }
  // Bots arrive in pages, which are joined into one array; reaching the end asks for the next.
  // Keys are bot ids, so a row keeps its identity as pages are added or bots drop out.
  return (
    <ActivitiesListTab
      data={list.data ? pagesFlat(list.data) : []}
      empty={<ActivitiesBotsEmpty />}
      isLoading={!list.data}
      keyExtractor={({ id }) => id}
      noHorizontalPadding
      onEndReached={() => pageNextAsk(list)}
      renderItem={({ item }) => (
        <View style={{ marginBottom: SPACE.s, marginLeft: left, marginRight: right }}>
          <BotMainListCell bot={item} />
        </View>
      )}
    />
  );
}

/**
 * Needs neither theme nor insets, so it is a plain object used without `useStyles`. `flexGrow`
 * lets short content fill the height, which gives an empty state the whole page.
 */
const styles = Styles.create({
  scroll: { flexGrow: 1 },
  filters: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: SPACE.s,
    justifyContent: 'space-between',
  },
  state: { marginTop: SPACE.xxxl },
});
