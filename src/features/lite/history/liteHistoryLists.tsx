// The list of each category with its filters.
import type { ReactElement, ReactNode } from 'react';
import { convertHistoryQuery } from '#/features/convert/core/api/conversions';
import { cryptoCardTransactionCategoryName } from '#/features/cryptoCard/components/cryptoCardCategories';
import { cryptoCardTransactionListQuery } from '#/features/cryptoCard/core/api/cryptoCardTransactions';
import { earnNavigateTo } from '#/features/earn/utils/earnNavigation';
import { HistoryFilterContainer } from '#/features/history/components/HistoryFilter';
import {
  HistoryFilterCurrency,
  HistoryFilterDate,
  HistoryFilterDateTrade,
} from '#/features/history/components/historyFilters';
import {
  HistoryReportTimePeriod,
  historyDateIntoFilters,
} from '#/features/history/core/historyPeriod';
import { historyAutoInvestQuery } from '#/features/history/products/core/historyAutoInvest';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { cryptoCardNavigateToDashboard } from '#/shared/appMode/cryptoCardNavigation';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import { SPACE, Styles, useStyles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { liteAutoInvestNavigateToList } from '../utils/liteAutoInvestNavigateToList';
import { liteReceive } from '../utils/liteReceive';
import {
  liteHistoryCardCategories,
  liteHistoryCardTransactionsFilter,
} from './core/liteHistoryCard';
import { liteHistoryEarnQuery } from './core/liteHistoryEarn';
import {
  LiteHistoryDirection,
  LiteHistoryEarnDirectionFilter,
  LiteHistoryEarnPlanKind,
} from './core/liteHistoryEnums';
import {
  type LiteHistoryAutoBuyFilters,
  type LiteHistoryCardFilters,
  type LiteHistoryConvertFilters,
  type LiteHistoryEarnFilters,
  type LiteHistoryFilterResult,
  type LiteHistoryMoneyFilters,
  liteCaptureHistoryAutoBuyFilterSubmit,
  liteCaptureHistoryCardFilterSubmit,
  liteCaptureHistoryConvertFilterSubmit,
  liteCaptureHistoryEarnFilterSubmit,
  liteCaptureHistoryMoneyFilterSubmit,
} from './core/liteHistoryFeedCapture';
import { liteHistoryMoneyKey, liteHistoryMoneyQuery } from './core/liteHistoryMoney';
import {
  LiteHistoryEmptyState,
  LiteHistoryFeed,
  type LiteHistoryList,
  useLiteHistoryList,
} from './liteHistoryFeed';
import { LiteHistoryFilterSelect, useLiteHistoryCaptureFilterSubmit } from './liteHistoryFilters';
import {
  LiteHistoryAutoBuyRow,
  LiteHistoryCardRow,
  LiteHistoryConvertRow,
  LiteHistoryEarnRow,
  LiteHistoryMoneyRow,
} from './liteHistoryRows';

/**
 * The owner holds the filters, and a list hands back a whole new object instead of changing the
 * one it got.
 */
export type LiteHistoryListProps<Filters> = {
  /** Nothing while the panel is closed. */
  filters: Filters | undefined;
  onFiltersChange: (filters: Filters) => void;
};

/**
 * Functions of the module keep one identity across renders, which inline ones in the components
 * wouldn't.
 */
const idOf = ({ id }: { id: string }) => id;
const timeOf = ({ createdAt }: { createdAt: number }) => createdAt;

/**
 * Undefined until the currencies are loaded, which the rows accept.
 */
const useCurrencies = () => useQuery(currencyListQuery()).data;

/** Takes a change of the filters, which is reported when its results are there. */
function useFilterChange<Filters, Row>(
  { filters, onFiltersChange }: LiteHistoryListProps<Filters>,
  { error, isFetching, isPending, rows }: LiteHistoryList<Row>,
  capture: (filters: Filters, result: LiteHistoryFilterResult) => void,
) {
  // Rows that haven't arrived compare undefined with 0, which is false, so a list without data yet
  // doesn't count as empty.
  const isEmpty = rows?.length === 0;
  const inputs = { capture, error, filters, isEmpty, isFetching, isPending };
  const submitted = useLiteHistoryCaptureFilterSubmit(inputs);
  return (change: Partial<Filters>) => {
    // The submit is marked first, so the render caused by the change already finds it waiting.
    submitted();
    // Merges one chip into the rest: { ticker: 'BTC' } with a change of period keeps both.
    // Clearing a chip leaves its key behind, as in { ticker: undefined }. The result is a new
    // object even when the same value is picked again, so the effect that reports sees changed
    // filters.
    onFiltersChange({ ...filters, ...change } as Filters);
  };
}

type LiteHistoryEmptyProps = {
  /** What comes after "liteHistory.empty." in the keys of the texts. */
  name: string;
  /**
   * Left undefined while the panel is closed, which reads as not narrowed.
   */
  filters?: object;
  /**
   * Without it a narrowed list falls back to onButtonPress, though under the texts for a filtered
   * one.
   */
  onClear?: () => void;
  onButtonPress: () => void;
};

/** A narrowed list offers to show everything, another one a way to its first record. */
export function LiteHistoryEmpty({ filters, name, onButtonPress, onClear }: LiteHistoryEmptyProps) {
  // Values are checked and not keys, because a cleared chip leaves its key: { ticker: undefined }
  // isn't narrowed, { ticker: 'BTC' } is.
  const isFiltered = Object.values(filters ?? {}).some((value) => value !== undefined);
  // For money the title is liteHistory.empty.money.title, and liteHistory.empty.filtered.title
  // once narrowed. A new name therefore needs a title, a text and a button among the translations.
  const key = isFiltered ? 'filtered' : name;
  return (
    <LiteHistoryEmptyState
      buttonText={t(`liteHistory.empty.${key}.button`)}
      onButtonPress={(isFiltered && onClear) || onButtonPress}
      text={t(`liteHistory.empty.${key}.text`)}
      title={t(`liteHistory.empty.${key}.title`)}
    />
  );
}

type FilteredFeedProps<Filters, Row> = LiteHistoryListProps<Filters> & {
  /** The chips of the panel. */
  children: ReactNode;
  keyOf: (row: Row) => string;
  list: LiteHistoryList<Row>;
  /** Names the words for a list without records. */
  name: string;
  onEmptyPress: () => void;
  renderItem: (row: Row) => ReactElement;
};

/**
 * Puts the chips above the feed of one category. Rows must have createdAt, because timeOf is what
 * the feed gets to read their time.
 */
function FilteredFeed<Filters extends object, Row extends { createdAt: number }>(
  props: FilteredFeedProps<Filters, Row>,
) {
  // What is taken out here serves the panel and the empty state, and feed keeps keyOf, list and
  // renderItem for the spread below. Clearing sends {} and not undefined, so the filters stay
  // defined and the panel open. It also goes past useFilterChange, so it marks no submit to
  // report.
  const { children, filters, name, onEmptyPress, onFiltersChange, ...feed } = props;
  const styles = useStyles(sheet);
  return (
    <>
      {filters && (
        <HistoryFilterContainer contentStyle={styles.panel}>{children}</HistoryFilterContainer>
      )}
      <LiteHistoryFeed
        {...feed}
        empty={
          <LiteHistoryEmpty
            filters={filters}
            name={name}
            onButtonPress={onEmptyPress}
            onClear={() => onFiltersChange({} as Filters)}
          />
        }
        time={timeOf}
      />
    </>
  );
}

/**
 * The lists here share one path: filters go into the query, the state of the list goes into
 * useFilterChange, and the chips call the function it returns. The change leaves through
 * onFiltersChange and comes back as new filters, and so as a new query.
 */
export function LiteHistoryMoneyList(props: LiteHistoryListProps<LiteHistoryMoneyFilters>) {
  const { filters } = props;
  const currencies = useCurrencies();
  // A closed panel has no filters, so these are undefined and the query isn't narrowed.
  const { direction, period, ticker } = filters ?? {};
  const list = useLiteHistoryList(
    liteHistoryMoneyQuery({ ...historyDateIntoFilters(period), direction, ticker }),
  );
  // The capture function is an import with one identity. An inline one would differ on each render
  // and make the reporting effect run again every time.
  const change = useFilterChange(props, list, liteCaptureHistoryMoneyFilterSubmit);
  return (
    <FilteredFeed
      {...props}
      keyOf={liteHistoryMoneyKey}
      list={list}
      name="money"
      onEmptyPress={liteReceive}
      renderItem={(item) => <LiteHistoryMoneyRow currencies={currencies} item={item} />}
    >
      <LiteHistoryFilterSelect
        allLabel={t('liteHistory.filter.direction.all')}
        onSelect={(value) => change({ direction: value })}
        options={Object.values(LiteHistoryDirection).map((value) => ({
          label: t(`liteHistory.filter.direction.${value}`),
          value,
        }))}
        title={t('liteHistory.filter.direction.title')}
        value={direction}
      />
      <HistoryFilterCurrency
        currency={ticker}
        onCurrencySelect={(value) => change({ ticker: value })}
      />
      <HistoryFilterDate date={period} onDateSelect={(value) => change({ period: value })} />
    </FilteredFeed>
  );
}

/**
 * Directions come from an enum of their own with texts under earnDirection, while the plan options
 * reuse the texts that the rows show as subtitles.
 */
export function LiteHistoryEarnList(props: LiteHistoryListProps<LiteHistoryEarnFilters>) {
  const { filters } = props;
  // Serves the button of the empty state; the rows take the navigation themselves.
  const navigation = useNavigation();
  const currencies = useCurrencies();
  const { direction, period, planKind, ticker } = filters ?? {};
  // The narrowing is left to the query: no predicate for rows is passed, unlike for conversions
  // and the card.
  const list = useLiteHistoryList(
    liteHistoryEarnQuery({ ...historyDateIntoFilters(period), direction, planKind, ticker }),
  );
  // Needs the error, the loading flags and the rows of the list, so it has to follow the query
  // above.
  const change = useFilterChange(props, list, liteCaptureHistoryEarnFilterSubmit);
  return (
    <FilteredFeed
      {...props}
      keyOf={idOf}
      list={list}
      name="earn"
      onEmptyPress={() => earnNavigateTo(navigation)}
      renderItem={(item) => <LiteHistoryEarnRow currencies={currencies} item={item} />}
    >
      <LiteHistoryFilterSelect
        allLabel={t('liteHistory.filter.direction.all')}
        onSelect={(value) => change({ direction: value })}
        options={Object.values(LiteHistoryEarnDirectionFilter).map((value) => ({
          label: t(`liteHistory.filter.earnDirection.${value}`),
          value,
        }))}
        title={t('liteHistory.filter.direction.title')}
        value={direction}
      />
      <LiteHistoryFilterSelect
        allLabel={t('liteHistory.filter.plan.all')}
        onSelect={(value) => change({ planKind: value })}
        options={Object.values(LiteHistoryEarnPlanKind).map((value) => ({
          label: t(`liteHistory.earn.plan.${value}`),
          value,
        }))}
        title={t('liteHistory.filter.plan.title')}
        value={planKind}
      />
      <HistoryFilterCurrency
        currency={ticker}
        onCurrencySelect={(value) => change({ ticker: value })}
      />
      <HistoryFilterDate date={period} onDateSelect={(value) => change({ period: value })} />
    </FilteredFeed>
  );
}

/** The exchange finds conversions by one currency: the other one is looked for among them. */
export function LiteHistoryConvertList(props: LiteHistoryListProps<LiteHistoryConvertFilters>) {
  const { filters } = props;
  const navigation = useNavigation();
  const currencies = useCurrencies();
  // The two sides are kept apart, so a currency can be asked for as given, as received, or one for
  // each side.
  const { giveTicker, period, receiveTicker } = filters ?? {};
  // One ticker fits the query, and the given one goes first. With BTC given and ETH received it
  // asks for BTC, and the predicate keeps rows whose giveTicker is BTC and receiveTicker is ETH.
  // With ETH received alone it asks for ETH, and the predicate is still needed, since the query
  // isn't told which side is meant. With neither chosen there is no predicate.
  const list = useLiteHistoryList(
    convertHistoryQuery({
      ...historyDateIntoFilters(period),
      ticker: giveTicker ?? receiveTicker,
    }),
    giveTicker || receiveTicker
      ? (item) =>
          (!giveTicker || item.giveTicker === giveTicker) &&
          (!receiveTicker || item.receiveTicker === receiveTicker)
      : undefined,
  );
  // The chips send one side at a time: change({ receiveTicker: 'ETH' }) keeps a giveTicker picked
  // before, so the two sides add up.
  const change = useFilterChange(props, list, liteCaptureHistoryConvertFilterSubmit);
  return (
    <FilteredFeed
      {...props}
      keyOf={idOf}
      list={list}
      name="convert"
      onEmptyPress={() => navigation.navigate('Convert')}
      renderItem={(convert) => <LiteHistoryConvertRow convert={convert} currencies={currencies} />}
    >
      <HistoryFilterCurrency
        currency={giveTicker}
        onCurrencySelect={(value) => change({ giveTicker: value })}
        placeholder={t('liteHistory.filter.give')}
        testID="LiteHistoryFilterGive"
        title={t('liteHistory.filter.give')}
      />
      <HistoryFilterCurrency
        currency={receiveTicker}
        onCurrencySelect={(value) => change({ receiveTicker: value })}
        placeholder={t('liteHistory.filter.receive')}
        testID="LiteHistoryFilterReceive"
        title={t('liteHistory.filter.receive')}
      />
      <HistoryFilterDateTrade
        date={period}
        onDateSelect={(value) => change({ period: value })}
        timePeriod={HistoryReportTimePeriod.Recent}
      />
    </FilteredFeed>
  );
}

export function LiteHistoryAutoBuyList(props: LiteHistoryListProps<LiteHistoryAutoBuyFilters>) {
  const { filters } = props;
  const navigation = useNavigation();
  const currencies = useCurrencies();
  const { period, ticker } = filters ?? {};
  // Asks for purchases of other statuses than completed too, which is why their row has to deal
  // with ones that bought nothing.
  const list = useLiteHistoryList(
    historyAutoInvestQuery({ ...historyDateIntoFilters(period), ticker, withAllStatuses: true }),
  );
  const change = useFilterChange(props, list, liteCaptureHistoryAutoBuyFilterSubmit);
  return (
    <FilteredFeed
      {...props}
      keyOf={idOf}
      list={list}
      name="autoBuy"
      onEmptyPress={() => liteAutoInvestNavigateToList(navigation)}
      renderItem={(item) => <LiteHistoryAutoBuyRow currencies={currencies} item={item} />}
    >
      <HistoryFilterCurrency
        currency={ticker}
        onCurrencySelect={(value) => change({ ticker: value })}
      />
      <HistoryFilterDate date={period} onDateSelect={(value) => change({ period: value })} />
    </FilteredFeed>
  );
}

type LiteHistoryCardListProps = LiteHistoryListProps<LiteHistoryCardFilters> & {
  /**
   * Goes into the query, so another account means another list.
   */
  accountId: string;
};

/**
 * The accountId is taken out before the props are spread, since FilteredFeed hands what it doesn't
 * take out itself on to the feed.
 */
export function LiteHistoryCardList({ accountId, ...props }: LiteHistoryCardListProps) {
  const { filters } = props;
  const navigation = useNavigation();
  // Undefined both with the panel closed and with no category chosen, and either way the list
  // isn't narrowed.
  const category = filters?.category;
  // The query is given the account and not the category, so the narrowing is done on rows. The
  // shared filter works on a list, so the transaction is wrapped in one: a result of length 1
  // keeps it and an empty one drops it.
  const list = useLiteHistoryList(
    cryptoCardTransactionListQuery({ accountId }),
    category
      ? (transaction) => liteHistoryCardTransactionsFilter([transaction], category).length > 0
      : undefined,
  );
  const change = useFilterChange(props, list, liteCaptureHistoryCardFilterSubmit);
  return (
    <FilteredFeed
      {...props}
      keyOf={idOf}
      list={list}
      name="card"
      onEmptyPress={() => cryptoCardNavigateToDashboard(navigation)}
      renderItem={(transaction) => <LiteHistoryCardRow transaction={transaction} />}
    >
      <LiteHistoryFilterSelect
        allLabel={t('liteHistory.filter.category.all')}
        fullscreen
        onSelect={(value) => change({ category: value })}
        options={liteHistoryCardCategories().map((value) => ({
          label: cryptoCardTransactionCategoryName(value),
          value,
        }))}
        title={t('liteHistory.filter.category.title')}
        value={category}
      />
    </FilteredFeed>
  );
}

/**
 * The side insets keep the chips clear of the screen's cutouts, and are 0 where there are none.
 */
const sheet = Styles.create(({ insets }) => ({
  panel: { paddingLeft: insets.left, paddingRight: insets.right, paddingTop: SPACE.m },
}));
