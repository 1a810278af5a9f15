// The list of each category with its filters.
import type { ReactNode } from 'react';
import { convertHistoryQuery } from '#/features/convert/core/api/conversions';
import { cryptoCardTransactionCategoryName } from '#/features/cryptoCard/components/cryptoCardCategories';
import { cryptoCardTransactionListQuery } from '#/features/cryptoCard/core/api/cryptoCardTransactions';
import { cryptoCardNavigateToDashboard } from '#/features/cryptoCard/utils/cryptoCardNavigation';
import { earnNavigateTo } from '#/features/earn/utils/earnNavigation';
import {
  HistoryFilterContainer,
  HistoryFilterCurrency,
  HistoryFilterDate,
  HistoryFilterDateTrade,
} from '#/features/history/components/historyFilters';
import {
  HistoryReportTimePeriod,
  historyDateIntoFilters,
} from '#/features/history/core/historyPeriod';
import {
  HistoryAutoInvestStatus,
  historyAutoInvestQuery,
} from '#/features/history/products/core/historyAutoInvest';
import { CryptoCardTransactionStatus } from '#/shared/api/core/enums/cryptoCardEnums';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import { SPACE, Styles, useStyles } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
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
import {
  liteHistoryMoneyIsPending,
  liteHistoryMoneyKey,
  liteHistoryMoneyQuery,
} from './core/liteHistoryMoney';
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

export type LiteHistoryListProps<Filters> = {
  /** Nothing while the panel is closed. */
  filters: Filters | undefined;
  onFiltersChange: (filters: Filters) => void;
};

const idOf = ({ id }: { id: string }) => id;
const timeOf = ({ createdAt }: { createdAt: number }) => createdAt;

const useCurrencies = () => useQuery(currencyListQuery()).data;

/** Takes a change of the filters, which is reported when its results are there. */
function useFilterChange<Filters, Row>(
  { filters, onFiltersChange }: LiteHistoryListProps<Filters>,
  { error, isFetching, isPending, rows }: LiteHistoryList<Row>,
  capture: (filters: Filters, result: LiteHistoryFilterResult) => void,
) {
  const isEmpty = rows?.length === 0;
  const inputs = { capture, error, filters, isEmpty, isFetching, isPending };
  const submitted = useLiteHistoryCaptureFilterSubmit(inputs);
  return (change: Partial<Filters>) => {
    submitted();
    onFiltersChange({ ...filters, ...change } as Filters);
  };
}

function Panel({ children }: { children: ReactNode }) {
  const styles = useStyles(sheet);
  return <HistoryFilterContainer contentStyle={styles.panel}>{children}</HistoryFilterContainer>;
}

type LiteHistoryEmptyProps = {
  /** What comes after "liteHistory.empty." in the keys of the texts. */
  name: string;
  filters?: object;
  onClear?: () => void;
  onButtonPress: () => void;
};

/** A narrowed list offers to show everything, another one a way to its first record. */
export function LiteHistoryEmpty({ filters, name, onButtonPress, onClear }: LiteHistoryEmptyProps) {
  const { t } = useTranslation();
  const isFiltered = Object.values(filters ?? {}).some((value) => value !== undefined);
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

export function LiteHistoryMoneyList(props: LiteHistoryListProps<LiteHistoryMoneyFilters>) {
  const { filters, onFiltersChange } = props;
  const { t } = useTranslation();
  const currencies = useCurrencies();
  const { direction, period, ticker } = filters ?? {};
  const list = useLiteHistoryList(
    liteHistoryMoneyQuery({ ...historyDateIntoFilters(period), direction, ticker }),
    { isUnfinished: liteHistoryMoneyIsPending, keyOf: liteHistoryMoneyKey },
  );
  const change = useFilterChange(props, list, liteCaptureHistoryMoneyFilterSubmit);
  return (
    <>
      {filters && (
        <Panel>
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
        </Panel>
      )}
      <LiteHistoryFeed
        empty={
          <LiteHistoryEmpty
            filters={filters}
            name="money"
            onButtonPress={liteReceive}
            onClear={() => onFiltersChange({})}
          />
        }
        keyOf={liteHistoryMoneyKey}
        list={list}
        renderItem={(item) => <LiteHistoryMoneyRow currencies={currencies} item={item} />}
        time={timeOf}
      />
    </>
  );
}

export function LiteHistoryEarnList(props: LiteHistoryListProps<LiteHistoryEarnFilters>) {
  const { filters, onFiltersChange } = props;
  const { t } = useTranslation();
  const navigation = useNavigation();
  const currencies = useCurrencies();
  const { direction, period, planKind, ticker } = filters ?? {};
  const list = useLiteHistoryList(
    liteHistoryEarnQuery({ ...historyDateIntoFilters(period), direction, planKind, ticker }),
    { keyOf: idOf },
  );
  const change = useFilterChange(props, list, liteCaptureHistoryEarnFilterSubmit);
  return (
    <>
      {filters && (
        <Panel>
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
        </Panel>
      )}
      <LiteHistoryFeed
        empty={
          <LiteHistoryEmpty
            filters={filters}
            name="earn"
            onButtonPress={() => earnNavigateTo(navigation)}
            onClear={() => onFiltersChange({})}
          />
        }
        keyOf={idOf}
        list={list}
        renderItem={(item) => <LiteHistoryEarnRow currencies={currencies} item={item} />}
        time={timeOf}
      />
    </>
  );
}

/** The exchange finds conversions by one currency: the other one is looked for among them. */
export function LiteHistoryConvertList(props: LiteHistoryListProps<LiteHistoryConvertFilters>) {
  const { filters, onFiltersChange } = props;
  const { t } = useTranslation();
  const navigation = useNavigation();
  const currencies = useCurrencies();
  const { giveTicker, period, receiveTicker } = filters ?? {};
  const list = useLiteHistoryList(
    convertHistoryQuery({
      ...historyDateIntoFilters(period),
      ticker: giveTicker ?? receiveTicker,
    }),
    {
      isKept:
        giveTicker || receiveTicker
          ? (item) =>
              (!giveTicker || item.giveTicker === giveTicker) &&
              (!receiveTicker || item.receiveTicker === receiveTicker)
          : undefined,
      keyOf: idOf,
    },
  );
  const change = useFilterChange(props, list, liteCaptureHistoryConvertFilterSubmit);
  return (
    <>
      {filters && (
        <Panel>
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
        </Panel>
      )}
      <LiteHistoryFeed
        empty={
          <LiteHistoryEmpty
            filters={filters}
            name="convert"
            onButtonPress={() => navigation.navigate('Convert')}
            onClear={() => onFiltersChange({})}
          />
        }
        keyOf={idOf}
        list={list}
        renderItem={(convert) => (
          <LiteHistoryConvertRow convert={convert} currencies={currencies} />
        )}
        time={timeOf}
      />
    </>
  );
}

export function LiteHistoryAutoBuyList(props: LiteHistoryListProps<LiteHistoryAutoBuyFilters>) {
  const { filters, onFiltersChange } = props;
  const navigation = useNavigation();
  const currencies = useCurrencies();
  const { period, ticker } = filters ?? {};
  const list = useLiteHistoryList(
    historyAutoInvestQuery({ ...historyDateIntoFilters(period), ticker, withAllStatuses: true }),
    { isUnfinished: ({ status }) => status === HistoryAutoInvestStatus.Pending, keyOf: idOf },
  );
  const change = useFilterChange(props, list, liteCaptureHistoryAutoBuyFilterSubmit);
  return (
    <>
      {filters && (
        <Panel>
          <HistoryFilterCurrency
            currency={ticker}
            onCurrencySelect={(value) => change({ ticker: value })}
          />
          <HistoryFilterDate date={period} onDateSelect={(value) => change({ period: value })} />
        </Panel>
      )}
      <LiteHistoryFeed
        empty={
          <LiteHistoryEmpty
            filters={filters}
            name="autoBuy"
            onButtonPress={() => liteAutoInvestNavigateToList(navigation)}
            onClear={() => onFiltersChange({})}
          />
        }
        keyOf={idOf}
        list={list}
        renderItem={(item) => <LiteHistoryAutoBuyRow currencies={currencies} item={item} />}
        time={timeOf}
      />
    </>
  );
}

type LiteHistoryCardListProps = LiteHistoryListProps<LiteHistoryCardFilters> & {
  accountId: string;
};

export function LiteHistoryCardList({ accountId, ...props }: LiteHistoryCardListProps) {
  const { filters, onFiltersChange } = props;
  const { t } = useTranslation();
  const navigation = useNavigation();
  const category = filters?.category;
  const list = useLiteHistoryList(cryptoCardTransactionListQuery({ accountId }), {
    isKept: category
      ? (transaction) => liteHistoryCardTransactionsFilter([transaction], category).length > 0
      : undefined,
    isUnfinished: ({ status }) => status === CryptoCardTransactionStatus.Pending,
    keyOf: idOf,
  });
  const change = useFilterChange(props, list, liteCaptureHistoryCardFilterSubmit);
  return (
    <>
      {filters && (
        <Panel>
          <LiteHistoryFilterSelect
            allLabel={t('liteHistory.filter.category.all')}
            fullscreen
            onSelect={(value) => change({ category: value })}
            options={liteHistoryCardCategories().map((value) => ({
              label: cryptoCardTransactionCategoryName(value, t),
              value,
            }))}
            title={t('liteHistory.filter.category.title')}
            value={category}
          />
        </Panel>
      )}
      <LiteHistoryFeed
        empty={
          <LiteHistoryEmpty
            filters={filters}
            name="card"
            onButtonPress={() => cryptoCardNavigateToDashboard(navigation)}
            onClear={() => onFiltersChange({})}
          />
        }
        keyOf={idOf}
        list={list}
        renderItem={(transaction) => <LiteHistoryCardRow transaction={transaction} />}
        time={timeOf}
      />
    </>
  );
}

const sheet = Styles.create(({ insets }) => ({
  panel: { paddingLeft: insets.left, paddingRight: insets.right, paddingTop: SPACE.m },
}));
