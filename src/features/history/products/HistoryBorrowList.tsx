/*
 * Lists the loans against collateral, filtered by time period, date and currency, with a report to
 * export. The filters live in `HistoryFilteredList`: the chips send partial changes to it, and
 * `searchOf` turns the current filters into the fields used by both the list query and the report.
 * Pressing a loan opens its details screen, which gets just the id and loads the loan by itself.
 */
import type { HistoryBorrow } from '#/features/borrow/core/historyBorrow';
import { formatMoney } from '#/shared/localization/formatAmount';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import type { DateRange } from '#/shared/time/dateRange';
import { HistoryFilteredList } from '../components/HistoryFilteredList';
import {
  HistoryFilterCurrency,
  HistoryFilterDateTrade,
  HistoryFilterTimePeriod,
} from '../components/historyFilters';
import { useHistoryFilterCapture } from '../core/historyFilterContext';
import type { HistoryListProps } from '../core/historyListProps';
import { HistoryReportTimePeriod, historyTradeDateIntoFilters } from '../core/historyPeriod';
import { LiteCaptureHistoryFilter } from '../utils/liteHistoryCapture';
import { historyBorrowQuery } from './core/historyLoans';
import { historyBorrowReason, historyBorrowStatusColor } from './HistoryBorrowStatusBadge';
import { HistoryEarnCell } from './HistoryEarnCell';

/**
 * `timePeriod` is required, unlike the other two, because the date can be turned into request
 * fields only together with it. That is why the list starts with `Recent` and not with an empty
 * object.
 */
type Filters = { currency?: string; date?: DateRange; timePeriod: HistoryReportTimePeriod };

type HistoryBorrowListFilterProps = Filters & {
  onCurrencySelect: (currency?: string) => void;
  onDateSelect: (date?: DateRange) => void;
};

function HistoryBorrowListFilter(props: HistoryBorrowListFilterProps) {
  const { currency, date, onCurrencySelect, onDateSelect, timePeriod } = props;
  // `capture` wraps a handler under the name of its filter. A filter added here should be wrapped
  // the same way, or its use goes unreported.
  const capture = useHistoryFilterCapture();
  return (
    <>
      <HistoryFilterDateTrade
        date={date}
        onDateSelect={capture(LiteCaptureHistoryFilter.Date, onDateSelect)}
        timePeriod={timePeriod}
      />
      <HistoryFilterCurrency
        currency={currency}
        onCurrencySelect={capture(LiteCaptureHistoryFilter.Currency, onCurrencySelect)}
      />
    </>
  );
}

function Borrow({ borrow }: { borrow: HistoryBorrow }) {
  const navigation = useNavigation();
  const { amount, createdAt, id, status, ticker } = borrow;
  // The text is the reason the loan ended, if there is one. `historyBorrowReason` gives an empty
  // string rather than undefined when it has none, so `||` is needed here: `??` would leave the
  // line blank. The missing mark is for a loan without a status.
  return (
    <HistoryEarnCell
      amount={formatMoney(amount, ticker)}
      date={dateFormatSeconds(createdAt)}
      onPress={() => navigation.navigate('HistoryBorrowDetails', { id })}
      status={t(`history.borrowStatus.${status}.title`)}
      statusColor={historyBorrowStatusColor(borrow)}
      testID={`HistoryBorrowCell/${id}`}
      text={historyBorrowReason(borrow) || (status ? t('history.borrow.running') : FORMAT_MISSING)}
    />
  );
}

/**
 * The date is read in the light of `timePeriod`, so both must come from the same set of filters.
 */
const searchOf = ({ currency, date, timePeriod }: Filters) => ({
  ...historyTradeDateIntoFilters(date, timePeriod),
  ticker: currency,
});

/**
 * Choosing another period also clears the date, so a range picked under the old period is not sent
 * with the new one. Currency and date change alone and leave the rest as it was.
 */
const chips = (values: Filters, onChange: (change: Partial<Filters>) => void) => (
  <>
    <HistoryFilterTimePeriod
      onTimePeriodSelect={(timePeriod) => onChange({ date: undefined, timePeriod })}
      timePeriod={values.timePeriod}
    />
    <HistoryBorrowListFilter
      {...values}
      onCurrencySelect={(currency) => onChange({ currency })}
      onDateSelect={(date) => onChange({ date })}
    />
  </>
);

/** The loans against the collateral, running or finished. */
export function HistoryBorrowList(_: HistoryListProps) {
  return (
    <HistoryFilteredList
      chips={chips}
      filtersAtFirst={{ timePeriod: HistoryReportTimePeriod.Recent }}
      query={(filters: Filters) => historyBorrowQuery(searchOf(filters))}
      renderItem={(borrow) => <Borrow borrow={borrow} />}
      report={{
        // `timePeriod` stands before the spread, so a field of that name coming from `searchOf`
        // would replace it. The report names the period itself, on top of the dates worked out
        // from it.
        request: (filters) => ({
          exportType: 'borrow',
          timePeriod: filters.timePeriod,
          ...searchOf(filters),
        }),
        title: t('export.title.borrow'),
      }}
    />
  );
}
