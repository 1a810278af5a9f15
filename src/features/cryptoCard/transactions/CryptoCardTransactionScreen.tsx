/*
 * Shows an account's card payments grouped by day, with a period filter, a report order and a way
 * to the statistics. The gate supplies the account id, and the chosen period is one piece of state
 * in `Transactions` that the header button, the report and the list read. The list turns the
 * loaded pages into date rows and payments; since a last day that may go on is held back, it can
 * have loaded data and yet no rows, which shapes both its paging and its empty state.
 */
import ChartPie from 'lucide-react-native/icons/chart-pie';
import FileText from 'lucide-react-native/icons/file-text';
import X from 'lucide-react-native/icons/x';
import { useState } from 'react';
import { View } from 'react-native';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import {
  BaseFlashList,
  ButtonIcon,
  ButtonPlainPrimary,
  ButtonPlainSecondary,
  LoadAbsent,
  PageFooter,
  pageNextAsk,
  Screen,
  SPACE,
  Styles,
  toastSuccessShow,
  usePagesSeek,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { NavigationHeader } from '#/shared/navigation/components/NavigationHeader';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import type { DateRange } from '#/shared/time/dateRange';
import { dateRangeAsk } from '#/shared/time/dateRangeAsk';
import { CryptoCard3DSPendingRows } from '../approvals/CryptoCard3DSPendingRows';
import { useCryptoCardPending3DS } from '../approvals/useCryptoCardPending3DS';
import {
  cryptoCardTransactionListQuery,
  cryptoCardTransactionReportMutation,
} from '../core/api/cryptoCardTransactions';
import {
  CryptoCardCaptureAnalyticsClickLocation,
  cryptoCardCaptureStatisticsClick,
} from '../core/cryptoCardCapture';
import { cryptoCardStartOfMonth } from '../core/cryptoCardTransactionRules';
import { CryptoCardHistoryGate } from './CryptoCardHistoryGate';
import { CryptoCardChip, CryptoCardPeriodButton, cryptoCardPeriodOf } from './period';
import {
  type CryptoCardTransactionListEntry,
  cryptoCardTransactionListMake,
  cryptoCardTransactionListEntryIsDate as isDate,
} from './transactionList';
import {
  CryptoCardTransactionCell,
  CryptoCardTransactionCellDate,
  CryptoCardTransactionEmpty,
} from './transactionRows';
import { useCryptoCardSpendingFollow } from './useCryptoCardSpendingFollow';

/** Fewer rows may not fill a screen, and then no scrolling would ask for the day that is held back. */
const ROWS_MIN = 30;

/**
 * An undefined `dateRange` means no limit in time: `cryptoCardPeriodOf` turns it into an empty
 * filter.
 */
type OfPeriod = { accountId: string; dateRange: DateRange | undefined };

/**
 * The header given to the gate has no statistics button, because the period which that button
 * hands on is state of `Transactions`, below the gate.
 */
export function CryptoCardTransactionScreen() {
  const { params } = useRoute<'CryptoCardTransaction'>();
  return (
    <CryptoCardHistoryGate
      currency={params?.currency}
      header={<NavigationHeader title={t('cryptoCard.dashboard.transaction.title')} />}
    >
      {(accountId) => <Transactions accountId={accountId} />}
    </CryptoCardHistoryGate>
  );
}

/**
 * Holds the period, undefined at first, so the list starts unfiltered. The two hooks after the
 * state are called for their effects alone, their results being ignored, so removing them as
 * unused would change behaviour.
 */
function Transactions({ accountId }: { accountId: string }) {
  const [dateRange, setDateRange] = useState<DateRange>();
  useCryptoCardPending3DS();
  useCryptoCardSpendingFollow();
  return (
    <Screen testID="CryptoCardTransaction">
      <NavigationHeader
        right={<CryptoCardTransactionHeaderRight dateRange={dateRange} />}
        title={t('cryptoCard.dashboard.transaction.title')}
      />
      <View style={styles.bar}>
        <View style={styles.period}>
          <CryptoCardPeriodButton onSelect={setDateRange} value={dateRange} />
          {dateRange && (
            <ButtonIcon
              accessibilityLabel={t('cryptoCard.transaction.period.clear')}
              Button={ButtonPlainSecondary}
              Icon={X}
              onPress={() => setDateRange(undefined)}
              size="s"
              testID="PeriodClear"
            />
          )}
        </View>
        <ReportButton accountId={accountId} dateRange={dateRange} />
      </View>
      <Screen.ContentView>
        {/* Another period starts at its top. */}
        <List key={JSON.stringify(dateRange)} accountId={accountId} dateRange={dateRange} />
      </Screen.ContentView>
    </Screen>
  );
}

function CryptoCardTransactionHeaderRight({ dateRange }: Pick<OfPeriod, 'dateRange'>) {
  const navigation = useNavigation();
  const open = () => {
    // The location tells this click apart from clicks on statistics elsewhere.
    cryptoCardCaptureStatisticsClick({
      location: CryptoCardCaptureAnalyticsClickLocation.TransactionList,
    });
    // An undefined range goes along as it is. The statistics screen then falls back to
    // `cryptoCardStartOfMonth()`, so its totals may cover less time than the list the user came
    // from.
    navigation.navigate('CryptoCardTransactionStatistics', { dateRange });
  };
  return (
    <ButtonIcon
      accessibilityLabel={t('cryptoCard.statistics.title')}
      Button={ButtonPlainPrimary}
      Icon={ChartPie}
      onPress={open}
      testID="TransactionStatistics"
    />
  );
}

/**
 * Orders a report for a period the user confirms first. That period goes to the report alone; the
 * list's filter stays as it was.
 */
function ReportButton({ accountId, dateRange }: OfPeriod) {
  const order = useAction(
    async () => {
      // The dialog opens on the list's period, or on `cryptoCardStartOfMonth()` where none is set.
      // If this promise rejects, nothing below runs and no report is ordered.
      const range = await dateRangeAsk({
        buttonText: t('cryptoCard.transaction.report.send'),
        dateRangeText: t('cryptoCard.transaction.report.period'),
        value: dateRange ?? cryptoCardStartOfMonth(),
      });
      // Uses the same conversion as the list, so a report for the same range also takes in its
      // whole last day.
      await mutationExecute(cryptoCardTransactionReportMutation(), {
        accountId,
        ...cryptoCardPeriodOf(range),
      });
      // Reached only once the mutation has resolved; a rejection skips the toast and passes to
      // `useAction`.
      toastSuccessShow(t('cryptoCard.transaction.report.sent'));
    },
    { whereToLook: t('cryptoCard.transaction.report.whereToLook') },
  );
  return (
    <CryptoCardChip
      Icon={FileText}
      loading={order.isPending}
      onPress={() => order.run()}
      testID="Report"
      text={t('cryptoCard.transaction.report.button')}
    />
  );
}

/**
 * Stands outside `List` so that the list gets the same function at each render.
 */
function entryRender({ item }: { item: CryptoCardTransactionListEntry }) {
  return isDate(item) ? (
    <CryptoCardTransactionCellDate data={item} />
  ) : (
    <CryptoCardTransactionCell data={item} />
  );
}

/**
 * Loads the period's payments page by page. The caller's `key` remounts it for another period, so
 * no scroll position is carried over.
 */
function List({ accountId, dateRange }: OfPeriod) {
  const list = useQueryInfinite(
    cryptoCardTransactionListQuery({ accountId, ...cryptoCardPeriodOf(dateRange) }),
  );
  const { data } = list;
  const entries = cryptoCardTransactionListMake(data);
  // Counts date rows too. If all loaded payments fall on one day and more pages follow, that day
  // is held back and `entries` is empty: 0 is below 30, so seeking goes on without a scroll.
  usePagesSeek(list, entries.length < ROWS_MIN);

  // No rows doesn't yet mean no payments, so the empty message also needs loaded data and no next
  // page; until then `LoadAbsent` stands in with the query's state. The footer needs at least one
  // row, so it doesn't appear together with either of them. Date keys get a prefix to keep them
  // apart from transaction ids.
  return (
    <BaseFlashList
      data={entries}
      getItemType={(entry) => (isDate(entry) ? 'date' : 'transaction')}
      keyExtractor={(entry) => (isDate(entry) ? `date/${entry.createdAt}` : entry.id)}
      ListEmptyComponent={
        data && !list.hasNextPage ? (
          <CryptoCardTransactionEmpty style={styles.empty} />
        ) : (
          <LoadAbsent height={128} query={list} title={t('cryptoCard.transaction.failed')} />
        )
      }
      ListFooterComponent={entries.length > 0 ? <PageFooter list={list} /> : null}
      ListHeaderComponent={<CryptoCard3DSPendingRows />}
      onEndReached={() => pageNextAsk(list)}
      onEndReachedThreshold={3}
      renderItem={entryRender}
      testID="CryptoCardTransactionList"
      toBottom
      withRefresh
    />
  );
}

/**
 * `period` may shrink, so a long range text gives way to the report button beside it.
 */
const styles = Styles.create({
  bar: {
    flexDirection: 'row',
    gap: SPACE.s,
    justifyContent: 'space-between',
    paddingBottom: SPACE.s,
  },
  period: { flexDirection: 'row', flexShrink: 1, gap: SPACE.xs },
  empty: { marginTop: 48 },
});
