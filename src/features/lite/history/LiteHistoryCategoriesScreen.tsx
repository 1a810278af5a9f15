/*
 * Shows the history as tabs of categories, with a second row of tabs under Convert. The route's
 * params and the tabs both write one target, from which the category, the sub-tab and the name of
 * the list in view are derived on each render. The filters of all lists are kept together above
 * the lists, so they survive a change of tab while the list itself is mounted anew. One category
 * has no such list and gets a page of its own, with the filter button disabled.
 */
import { type ReactElement, useState } from 'react';
import { View } from 'react-native';
import { useCryptoCardAccount } from '#/features/cryptoCard/core/useCryptoCardAccount';
import { HistoryFilterContext } from '#/features/history/core/historyFilterContext';
import { QueryProvider } from '#/shared/api/core/query/QueryProvider';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { cryptoCardNavigateToDashboard } from '#/shared/appMode/cryptoCardNavigation';
import {
  LiteHistoryCategory,
  LiteHistoryConvertSubTab,
  type LiteHistoryTarget,
} from '#/shared/appMode/liteHistoryTarget';
import {
  LoadFailed,
  Screen,
  ScreenStateNotAuthorized,
  SPACE,
  Styles,
  type TabContainerProps,
  TabsSimple,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { featureIsVisible } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { LiteInsetProvider } from '../components/LiteSurfaces';
import {
  LiteCaptureHistoryFilterAction,
  LiteCaptureHistoryFilterSource,
  type LiteHistoryAutoBuyFilters,
  type LiteHistoryCardFilters,
  type LiteHistoryConvertFilters,
  type LiteHistoryEarnFilters,
  type LiteHistoryMoneyFilters,
  liteCaptureHistoryFilterClick,
} from './core/liteHistoryFeedCapture';
import { LiteHistoryProPage } from './LiteHistoryProPage';
import { LiteHistoryFeedSkeleton } from './liteHistoryFeed';
import { LiteHistoryFilterButton } from './liteHistoryFilters';
import {
  LiteHistoryAutoBuyList,
  LiteHistoryCardList,
  LiteHistoryConvertList,
  LiteHistoryEarnList,
  LiteHistoryEmpty,
  type LiteHistoryListProps,
  LiteHistoryMoneyList,
} from './liteHistoryLists';

function liteHistoryCategoryTitle(category: LiteHistoryCategory): string {
  return t(`liteHistory.category.${category}`);
}

function liteHistoryConvertSubTabTitle(subTab: LiteHistoryConvertSubTab): string {
  return t(`liteHistory.convertTab.${subTab}`);
}

type Tabs<Value extends string> = Omit<TabContainerProps<Value>, 'children'>;

/**
 * The caller's props are spread in the middle: they may replace the test ID, but not the values or
 * titles that come after them.
 */
function LiteHistoryCategoryTabs({
  categories,
  ...tabs
}: Tabs<LiteHistoryCategory> & { categories: LiteHistoryCategory[] }) {
  return (
    <TabsSimple
      size="l"
      testID="LiteHistoryCategoryTabs"
      {...tabs}
      tabTestID="LiteHistoryCategory"
      titleOf={(category) => liteHistoryCategoryTitle(category)}
      values={categories}
    />
  );
}

function LiteHistoryConvertTabs({
  convertTabs,
  ...tabs
}: Tabs<LiteHistoryConvertSubTab> & { convertTabs: LiteHistoryConvertSubTab[] }) {
  return (
    <TabsSimple
      testID="LiteHistoryConvertTabs"
      {...tabs}
      tabTestID="LiteHistoryConvertTab"
      titleOf={(subTab) => liteHistoryConvertSubTabTitle(subTab)}
      values={convertTabs}
    />
  );
}

/**
 * The order of the checks matters. A known account ID wins, so a list in view stays through a
 * later refetch or error. Then come loading and a failure that left no account. What remains is a
 * user without a usable account, who is offered the way to the card dashboard.
 */
function CardList(props: LiteHistoryListProps<LiteHistoryCardFilters>) {
  const navigation = useNavigation();
  const { account, isError, isPending, refetch } = useCryptoCardAccount();
  if (account?.accountId) return <LiteHistoryCardList {...props} accountId={account.accountId} />;
  if (isPending) return <LiteHistoryFeedSkeleton />;
  if (isError && !account) return <LoadFailed onRetry={refetch} title={t('history.failed')} />;
  return (
    <LiteHistoryEmpty name="card" onButtonPress={() => cryptoCardNavigateToDashboard(navigation)} />
  );
}

/**
 * Convert here is the sub-tab. The category of the same name is therefore always written out as
 * LiteHistoryCategory.Convert; the short name in its place would be a different enum.
 */
const { AutoBuy, Convert } = LiteHistoryConvertSubTab;
const { Card, Earn, MoneyInOut, Pro } = LiteHistoryCategory;

/** Those of the lists whose panel is open. */
type OpenFilters = {
  /**
   * For each of these keys undefined means that the panel is closed, and an empty object that it
   * is open with nothing chosen yet.
   */
  autoBuy?: LiteHistoryAutoBuyFilters;
  card?: LiteHistoryCardFilters;
  convert?: LiteHistoryConvertFilters;
  earn?: LiteHistoryEarnFilters;
  money?: LiteHistoryMoneyFilters;
};

type ListName = keyof OpenFilters;

/**
 * Gives the key under which a target's list and filters are kept. Convert is dealt with first
 * because it alone splits in two by its sub-tab: with AutoBuy it gives 'autoBuy', otherwise
 * 'convert'. Undefined, for Pro, means there is no list to filter.
 */
function listOf({ category, convertTab }: LiteHistoryTarget): ListName | undefined {
  if (category === LiteHistoryCategory.Convert) {
    return convertTab === AutoBuy ? 'autoBuy' : 'convert';
  }
  const lists = {
    [Card]: 'card',
    [Earn]: 'earn',
    [MoneyInOut]: 'money',
    [Pro]: undefined,
  } as const;
  return lists[category];
}

/**
 * Earn and Card depend on their features; the other three are always there. MoneyInOut has to stay
 * unconditional, since the content falls back to it. The order is that of the tabs.
 */
function useCategories(): LiteHistoryCategory[] {
  const { cryptoCard, earn } = useAppFeatures();
  return [
    MoneyInOut,
    ...(featureIsVisible(earn) ? [Earn] : []),
    LiteHistoryCategory.Convert,
    ...(featureIsVisible(cryptoCard) ? [Card] : []),
    Pro,
  ];
}

function LiteHistoryCategoriesContent() {
  const styles = useStyles(sheet);
  const { params } = useRoute<'LiteHistory'>();
  const categories = useCategories();
  // Starts from the route's params but is then changed by the tabs as well. Without params the
  // spread gives an empty object, and the defaults below apply.
  const [target, setTarget] = useState<Partial<LiteHistoryTarget>>({ ...params });
  const [followed, setFollowed] = useState(params);
  const [open, setOpen] = useState<OpenFilters>({});
  // The open history can be asked for another category.
  if (params !== followed) {
    // State is set during render, so React renders again at once, before the children show the old
    // category. Storing the new params first is what ends the repetition. Params that become
    // undefined are noted too, but leave the chosen tab alone.
    setFollowed(params);
    if (params) setTarget(params);
  }

  // A link may name anything.
  const category = categories.find((each) => each === target.category) ?? MoneyInOut;
  // Anything but AutoBuy counts as Convert, a missing value included. In the same way a category
  // whose feature is hidden isn't found among the tabs and becomes MoneyInOut.
  const convertTab = target.convertTab === AutoBuy ? AutoBuy : Convert;
  const list = listOf({ category, convertTab });
  const isFiltering = list !== undefined && open[list] !== undefined;

  // Opens or closes the panel of the list in view and reports which of the two it was, judged by
  // the state before the press.
  const filtersToggle = () => {
    if (!list) return;
    const { Close, Open } = LiteCaptureHistoryFilterAction;
    const source = LiteCaptureHistoryFilterSource.FilterPanel;
    liteCaptureHistoryFilterClick({ action: isFiltering ? Close : Open, category, source });
    // Closing drops the chosen filters with the panel: { card: {…} } becomes { card: undefined },
    // and opening again starts from an empty object. The other lists keep theirs.
    setOpen({ ...open, [list]: isFiltering ? undefined : {} });
  };
  // The type parameter ties the name to its own filters, so a card list can't be handed the
  // filters of another list.
  const propsOf = <Name extends ListName>(name: Name) => ({
    filters: open[name],
    // Builds on the current state and not on the one from this render, so two changes in quick
    // succession don't undo each other.
    onFiltersChange: (filters: OpenFilters[Name]) =>
      setOpen((current) => ({ ...current, [name]: filters })),
  });
  // Functions rather than elements, so only the list in view has its element created.
  const lists: Record<ListName, () => ReactElement> = {
    autoBuy: () => <LiteHistoryAutoBuyList {...propsOf('autoBuy')} />,
    card: () => <CardList {...propsOf('card')} />,
    convert: () => <LiteHistoryConvertList {...propsOf('convert')} />,
    earn: () => <LiteHistoryEarnList {...propsOf('earn')} />,
    money: () => <LiteHistoryMoneyList {...propsOf('money')} />,
  };

  // QueryProvider is keyed by the list's name, so going from convert to autoBuy replaces the
  // provider and everything under it. Choosing a category passes the current sub-tab along: from
  // AutoBuy to Card and back to Convert, the user is on AutoBuy again.
  return (
    <HistoryFilterContext value="lite">
      <View style={styles.bar}>
        <LiteHistoryCategoryTabs
          categories={categories}
          contentContainerStyle={styles.tabs}
          onValueChange={(value) => setTarget({ category: value, convertTab })}
          selectedValue={category}
          style={styles.fill}
        />
        <LiteHistoryFilterButton disabled={!list} isActive={isFiltering} onPress={filtersToggle} />
      </View>
      {category === LiteHistoryCategory.Convert && (
        <LiteHistoryConvertTabs
          contentContainerStyle={styles.subTabs}
          convertTabs={[Convert, AutoBuy]}
          onValueChange={(value) => setTarget({ category, convertTab: value })}
          selectedValue={convertTab}
          style={styles.still}
        />
      )}
      {/* Pulling down refreshes the list in view. */}
      {list ? <QueryProvider key={list}>{lists[list]()}</QueryProvider> : <LiteHistoryProPage />}
    </HistoryFilterContext>
  );
}

/** What has happened to the user's money, in a few categories and day by day. */
export function LiteHistoryCategoriesScreen() {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  useNavigationOptions(navigation, { headerTitle: t('liteHistory.title') });
  // The content is mounted only for a logged-in user, so its tab and filter state goes away on
  // logging out. The hooks stand above this return and run in both cases, which also gives both
  // the same header title.
  if (!isLoggedIn) {
    return (
      <ScreenStateNotAuthorized
        text={t('history.state.auth.text')}
        title={t('history.state.auth.title')}
      />
    );
  }
  return (
    <Screen style={EDGE_TO_EDGE} testID="LiteHistory">
      <LiteInsetProvider>
        <LiteHistoryCategoriesContent />
      </LiteInsetProvider>
    </Screen>
  );
}

/** The lists keep their own distance from the edges. */
const EDGE_TO_EDGE = { paddingBottom: 0, paddingLeft: 0, paddingRight: 0 };

/**
 * The screen's own side padding is 0, so the safe-area insets are added here. For the tabs they
 * are padding of the scrolled content, not of the row. A basis of 0 with minWidth 0 lets the
 * category tabs shrink to the space beside the filter button.
 */
const sheet = Styles.create(({ insets }) => ({
  bar: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s, paddingRight: insets.right },
  // The row of tabs keeps its own size otherwise.
  fill: { flexBasis: 0, flexGrow: 1, flexShrink: 1, minWidth: 0 },
  tabs: { paddingLeft: insets.left },
  still: { flexGrow: 0, marginTop: SPACE.s },
  subTabs: { paddingLeft: insets.left, paddingRight: insets.right },
}));
