// The frame that all views of the balance tab share.
import type { ReactElement, ReactNode } from 'react';
import { View } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { balanceStore, balanceStoreActions } from '#/shared/currency/balance/balanceStore';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { currencyRatesQuery } from '#/shared/currency/core/currencyRatesQuery';
import {
  BaseFlashList,
  type BaseFlashListProps,
  BinaryControlSimple,
  Checkbox,
  FieldInputSearch,
  Loader,
  ResultSimple,
  SPACE,
  Styles,
  Text,
  useStore,
  useStyles,
} from '#/shared/designSystem';
import { ActionRow } from '#/shared/designSystem/components/button/ActionButton';
import { t } from '#/shared/localization/t';
import { BalanceViewType } from '../../core/balanceView';
import { useCurrencyBalance } from '../../core/useCurrencyBalance';
import { BalanceBotsUnavailable } from '../BalanceBotsUnavailable';
import { BalanceSum } from '../BalanceSum';

function BotsUnavailableLine() {
  const styles = useStyles(sheet);
  // Drawn below the total to say that the bots' share is unavailable. The stable currency is only
  // the unit in which the balance is asked for; just the flag is read here.
  if (!useCurrencyBalance(BalanceViewType.Bots, CURRENCY_STABLE).isUnavailable) return null;
  return (
    <View style={styles.line}>
      <Text variant="body-s">{t('balance.sum.bots')}</Text>
      <BalanceBotsUnavailable testID="BalanceBotsUnavailable" variant="body-s" />
    </View>
  );
}

type BalanceTotalSectionProps = {
  type: BalanceViewType;
  /** The action buttons. */
  children: ReactNode;
};

/** What a view is worth, and what can be done with it. */
export function BalanceTotalSection({ children, type }: BalanceTotalSectionProps) {
  const styles = useStyles(sheet);
  // The message about the rates needs both a failure and no data. If rates from an earlier request
  // are still there, a failed refresh stays silent.
  const rates = useQuery(currencyRatesQuery());
  return (
    <>
      <View style={styles.sum}>
        <BalanceSum type={type} />
        {!rates.data && rates.isError && (
          <Text color="accentOrange" testID="BalanceRatesFailed" variant="body-s">
            {t('balance.list.ratesFailed')}
          </Text>
        )}
        {type === BalanceViewType.Total && <BotsUnavailableLine />}
      </View>
      <ActionRow style={styles.actions}>{children}</ActionRow>
    </>
  );
}

type FiltersSectionProps = {
  /**
   * Owned by the tab, which also filters by it; the field only shows it and reports changes.
   */
  search: string;
  onSearchChange: (search: string) => void;
  withHideZero?: boolean;
};

/**
 * Search text and the zero filter live in different places: the text belongs to one tab and comes
 * in as a prop, while the checkbox reads and writes the balance store, so its state is common to
 * all views that show it.
 */
export function FiltersSection({ onSearchChange, search, withHideZero }: FiltersSectionProps) {
  const styles = useStyles(sheet);
  const hideZero = useStore(balanceStore, (state) => state.hideZero);
  return (
    <View style={styles.filters}>
      <FieldInputSearch
        onChangeText={onSearchChange}
        placeholder={t('balance.list.search')}
        style={styles.search}
        testID="BalanceSearch"
        value={search}
      />
      {withHideZero && (
        <BinaryControlSimple
          Control={Checkbox}
          onValueChange={balanceStoreActions().setHideZero}
          testID="BalanceHideZero"
          text={t('balance.list.hideZero')}
          value={hideZero}
        />
      )}
    </View>
  );
}

type BalanceListProps<Row> = Pick<
  BaseFlashListProps<Row>,
  'keyExtractor' | 'onEndReached' | 'renderItem'
> & {
  /** Absent until they have loaded. */
  rows: Row[] | undefined;
  /** Shown in place of the rows when they can't be loaded. */
  failure: ReactElement | false;
  /** Shown when there are no rows, unless a search is the reason. */
  empty: ReactElement;
  /**
   * Doesn't filter anything here: the rows arrive filtered. It only decides which text an empty
   * list gets.
   */
  search: string;
  /** What stands above the rows and scrolls with them. */
  children: ReactNode;
};

/**
 * Whether rows are given decides what is seen. Undefined rows show the failure, or a loader if
 * there is none; an empty array shows the empty or not-found text; otherwise the rows are drawn. A
 * failure that comes while rows are present is therefore not shown, and older rows stay on screen.
 * A caller must pass undefined, not an empty array, while it is loading, or the user would be told
 * that there is nothing.
 */
export function BalanceList<Row>({
  children,
  empty,
  failure,
  rows,
  search,
  ...list
}: BalanceListProps<Row>) {
  const styles = useStyles(sheet);
  // A search of spaces counts as no search, as it does for the tabs that trim it before filtering.
  const nothing = search.trim() ? <ResultSimple title={t('balance.list.notFound')} /> : empty;
  // The children go in as the list's header, so the search field and the buttons remain in place
  // while the rows are loading, failed or empty.
  return (
    <BaseFlashList
      {...list}
      contentContainerStyle={styles.content}
      data={rows}
      ListEmptyComponent={
        <View style={styles.state}>
          {rows ? nothing : failure || <Loader size={32} style={styles.loader} />}
        </View>
      }
      ListHeaderComponent={<View style={styles.header}>{children}</View>}
      withRefresh
    />
  );
}

/** Rows have a padding of their own, which shows when one is tinted. */
const ROW_PADDING = SPACE.m;

/**
 * The content is widened by the row padding on both sides, and the header and the state block add
 * it back. With an inset of 20 and a row padding of 12, say, a row begins at 8 and its text at 20,
 * where the header's text begins too. A change to one of these paddings has to be made in the
 * others as well.
 */
const sheet = Styles.create(({ insets }) => ({
  content: {
    paddingBottom: SPACE.xxxl + SPACE.l,
    paddingLeft: insets.left - ROW_PADDING,
    paddingRight: insets.right - ROW_PADDING,
  },
  header: { gap: SPACE.l, paddingBottom: SPACE.s, paddingHorizontal: ROW_PADDING },
  sum: { gap: SPACE.xs, paddingBottom: SPACE.xs, paddingTop: SPACE.l },
  // The first square lines up with the texts above it.
  actions: { justifyContent: 'flex-start', marginHorizontal: -SPACE.m },
  line: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s },
  filters: { alignItems: 'center', flexDirection: 'row', gap: SPACE.l, marginTop: SPACE.xs },
  search: { flex: 1 },
  state: { paddingHorizontal: ROW_PADDING, paddingVertical: SPACE.xl },
  loader: { alignSelf: 'center', marginTop: SPACE.xl },
}));
