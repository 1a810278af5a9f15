// The chips above a list of past things. The list owns their values.
import { use } from 'react';
import { modalLazy, modalPresent } from '#/shared/designSystem';
import { formatMarket } from '#/shared/localization/formatMarket';
import { t } from '#/shared/localization/t';
import { type DateRange, dateRangeFormat } from '#/shared/time/dateRange';
import { dateRangeAsk } from '#/shared/time/dateRangeAsk';
import type { Duration } from '#/shared/time/duration';
import { HistoryFilterContext } from '../core/historyFilterContext';
import { HistoryReportTimePeriod } from '../core/historyPeriod';
import { HistoryFilter, type HistoryFilterProps } from './HistoryFilter';
import { HistoryFilterChoice } from './HistoryFilterChoice';
import type { HistoryFilterMarketKind } from './HistoryFilterMarketModal';

/**
 * Loaded through `import()`, so this code isn't part of what the chips need at first. The inner
 * `then` picks the named export, as `modalLazy` is given the component and not the module.
 */
const FilterCurrencySelectModal = modalLazy(() =>
  import('#/shared/currency/components/FilterCurrencySelectModal').then(
    (m) => m.FilterCurrencySelectModal,
  ),
);
const HistoryFilterDateTradeModal = modalLazy(() =>
  import('./HistoryFilterDateTradeModal').then((m) => m.HistoryFilterDateTradeModal),
);
const HistoryFilterMarketModal = modalLazy(() =>
  import('./HistoryFilterMarketModal').then((m) => m.HistoryFilterMarketModal),
);

/** A report needs a period. */
function useDateEmptyLabel(): string {
  // In a report the empty label asks for a choice, because `HistoryReportModal` gets its button
  // disabled there until a date is set. Elsewhere no date means all dates.
  const isInReport = use(HistoryFilterContext) === 'report';
  return isInReport ? t('filter.row.choose') : t('filter.row.all.dates');
}

/**
 * `onDateSelect` without an argument clears the range.
 */
type HistoryFilterDateProps = { date?: DateRange; onDateSelect: (date?: DateRange) => void };

/**
 * The chip for a single range. Its label is the chosen range, else `placeholder`, else the empty
 * label of the surroundings.
 */
export function HistoryFilterDate({
  date,
  durationMax,
  onDateSelect,
  placeholder,
}: HistoryFilterDateProps & { durationMax?: Duration; placeholder?: string }) {
  // Read on every render, even when a date hides it, since hooks can't be called conditionally.
  const emptyLabel = useDateEmptyLabel();
  return (
    <HistoryFilter
      canClear
      isActive={!!date}
      label={date ? dateRangeFormat(date) : (placeholder ?? emptyLabel)}
      onClearPress={() => onDateSelect()}
      onPress={() => dateRangeAsk({ durationMax, value: date }).then(onDateSelect)}
      testID="HistoryFilterDate"
      title={t('history.type.date')}
    />
  );
}

/**
 * `timePeriod` says which part is listed, and the modal gets it along with the date.
 */
type HistoryFilterDateTradeProps = HistoryFilterDateProps & { timePeriod: HistoryReportTimePeriod };

/** For trades, whose recent and archived part are listed apart. */
export function HistoryFilterDateTrade(props: HistoryFilterDateTradeProps) {
  const { date, onDateSelect, timePeriod } = props;
  // The surroundings are read here and passed on in the payload, so the modal needn't read the
  // context itself.
  const isLite = use(HistoryFilterContext) === 'lite';
  const emptyLabel = useDateEmptyLabel();
  return (
    <HistoryFilter
      canClear
      isActive={!!date}
      label={date ? dateRangeFormat(date) : emptyLabel}
      onClearPress={() => onDateSelect()}
      onPress={() =>
        modalPresent(HistoryFilterDateTradeModal, { date, isLite, timePeriod }).then(onDateSelect)
      }
      testID="HistoryFilterDate"
      title={t('history.type.date')}
    />
  );
}

type HistoryFilterTimePeriodProps = {
  timePeriod: HistoryReportTimePeriod;
  /** The list takes its range away too, which lies in the other part. */
  onTimePeriodSelect: (timePeriod: HistoryReportTimePeriod) => void;
};

/** Turns a list of trades from the recent ones to the archive, and back. */
export function HistoryFilterTimePeriod(props: HistoryFilterTimePeriodProps) {
  // A choice may report no value, and the `period &&` check drops that, so the list always has one
  // of the two-way states. Each value of the enum is offered and needs its own text under
  // `history.timePeriod`.
  return (
    <HistoryFilterChoice
      isRequired
      labelOf={(period) => t(`history.timePeriod.${period}`)}
      onSelect={(period) => period && props.onTimePeriodSelect(period)}
      testID="HistoryFilterTimePeriod"
      title={t('history.timePeriod.title')}
      value={props.timePeriod}
      values={Object.values(HistoryReportTimePeriod)}
    />
  );
}

/**
 * Other chip props can be passed too, but not all take effect; see the order in the component.
 */
type HistoryFilterCurrencyProps = Partial<HistoryFilterProps> & {
  currency?: string;
  onCurrencySelect: (ticker?: string) => void;
  placeholder?: string;
  /** Offers the currencies to choose from; all of them when none is given. */
  SelectModal?: typeof FilterCurrencySelectModal;
};

/**
 * Picks a ticker. `placeholder` replaces the words for all tickers while none is chosen.
 */
export function HistoryFilterCurrency({
  currency,
  onCurrencySelect,
  placeholder,
  SelectModal = FilterCurrencySelectModal,
  ...chip
}: HistoryFilterCurrencyProps) {
  // The order of props is the rule here: `testID` and `title` stand before the spread and can be
  // replaced, while the label, the active state and both handlers come after it and can't.
  return (
    <HistoryFilter
      testID="HistoryFilterCurrency"
      title={t('filter.rows.currency')}
      {...chip}
      canClear
      isActive={!!currency}
      label={currency ?? placeholder ?? t('filter.row.all.tickers')}
      onClearPress={() => onCurrencySelect()}
      onPress={() => modalPresent(SelectModal, currency).then(onCurrencySelect)}
    />
  );
}

/**
 * The chip for a market, which passes names in and out as plain strings.
 */
type HistoryFilterMarketProps = {
  /** Its name. */
  market?: string;
  /**
   * Called with undefined when the market is cleared, so a list takes that as all markets.
   */
  onMarketSelect: (market?: string) => void;
  filter?: HistoryFilterMarketKind;
  /** One market is always chosen. */
  required?: boolean;
};

/**
 * The modal works with an object that holds the market, so the name is wrapped on the way in and
 * unwrapped from `chosen` on the way out. `required` removes the clear button and is passed to the
 * modal as well.
 */
export function HistoryFilterMarket(props: HistoryFilterMarketProps) {
  const { filter, market, onMarketSelect, required } = props;
  return (
    <HistoryFilter
      canClear={!required}
      isActive={!!market}
      label={market ? formatMarket(market) : t('filter.row.all.markets')}
      onClearPress={() => onMarketSelect()}
      onPress={() =>
        modalPresent(HistoryFilterMarketModal, {
          filter,
          required,
          selectedItem: market === undefined ? undefined : { market },
        }).then((chosen) => onMarketSelect(chosen?.market))
      }
      testID="HistoryFilterMarket"
      title={t('filter.rows.market')}
    />
  );
}
