// The chips above the lists of money.

import { t } from '#/shared/localization/t';
import type { DateRange } from '#/shared/time/dateRange';
import { HistoryFilterChoice } from '../components/HistoryFilterChoice';
import { HistoryFilterCurrency, HistoryFilterDate } from '../components/historyFilters';
import { useHistoryFilterCapture } from '../core/historyFilterContext';
import {
  LiteCaptureHistoryFilter,
  liteCaptureHistoryBonusStatusValue,
} from '../utils/liteHistoryCapture';
import {
  HistoryBonusStatus,
  HistoryDepositStatus,
  HistorySource,
  HistoryTransferDirection,
  HistoryWithdrawStatus,
} from './core/historyMoneyEnums';

/**
 * Generic, so that each chip accepts only the members of its own enum. Both the value and the
 * handler's argument are optional: no status stands for no choice, which is what the "all" entry
 * means.
 */
type StatusFilterProps<Status> = {
  status?: Status;
  onStatusSelect: (status?: Status) => void;
};

/**
 * Takes its choices from the enum itself, so a member added to HistoryDepositStatus shows up here
 * with no further change. No labelOf is passed, which leaves the wording of each choice to
 * HistoryFilterChoice.
 */
function HistoryFilterDepositStatus(props: StatusFilterProps<HistoryDepositStatus>) {
  return (
    <HistoryFilterChoice
      allLabel={t('filter.row.all.status')}
      onSelect={props.onStatusSelect}
      testID="HistoryFilterDepositStatus"
      title={t('filters.rows.status')}
      value={props.status}
      values={Object.values(HistoryDepositStatus)}
    />
  );
}

/**
 * Separate from the deposit chip because the two enums differ; it has its own testID but shares
 * the title and the "all" label.
 */
function HistoryFilterWithdrawStatus(props: StatusFilterProps<HistoryWithdrawStatus>) {
  return (
    <HistoryFilterChoice
      allLabel={t('filter.row.all.status')}
      onSelect={props.onStatusSelect}
      testID="HistoryFilterWithdrawStatus"
      title={t('filters.rows.status')}
      value={props.status}
      values={Object.values(HistoryWithdrawStatus)}
    />
  );
}

/** The chips that most lists begin with. */
export function HistoryPeriodAndCurrency(props: PeriodAndCurrencyProps) {
  const { currency, date, onCurrencySelect, onDateSelect } = props;
  // The chips get the handlers that capture returns, not the ones from the props. Handing
  // onDateSelect or onCurrencySelect straight to a chip would still filter the list but would
  // bypass the capture.
  const capture = useHistoryFilterCapture();
  return (
    <>
      <HistoryFilterDate
        date={date}
        onDateSelect={capture(LiteCaptureHistoryFilter.Date, onDateSelect)}
      />
      <HistoryFilterCurrency
        currency={currency}
        onCurrencySelect={capture(LiteCaptureHistoryFilter.Currency, onCurrencySelect)}
      />
    </>
  );
}

/**
 * The values are optional but the handlers are not: a list may start with nothing chosen, yet it
 * has to accept a choice from both chips.
 */
type PeriodAndCurrencyProps = {
  currency?: string;
  date?: DateRange;
  onCurrencySelect: (ticker?: string) => void;
  onDateSelect: (date?: DateRange) => void;
};

/**
 * Takes out the status pair and passes the rest on to HistoryPeriodAndCurrency. That component
 * already wraps the date and currency handlers, so wrapping them here too would capture one choice
 * twice.
 */
export function HistoryDepositListFilter({
  onStatusSelect,
  status,
  ...others
}: PeriodAndCurrencyProps & StatusFilterProps<HistoryDepositStatus>) {
  const capture = useHistoryFilterCapture();
  return (
    <>
      <HistoryPeriodAndCurrency {...others} />
      <HistoryFilterDepositStatus
        onStatusSelect={capture(LiteCaptureHistoryFilter.DepositStatus, onStatusSelect)}
        status={status}
      />
    </>
  );
}

/**
 * Splits its props as the deposit filter does, but captures under WithdrawStatus, which keeps the
 * two kinds of choice apart.
 */
export function HistoryWithdrawListFilter({
  onStatusSelect,
  status,
  ...others
}: PeriodAndCurrencyProps & StatusFilterProps<HistoryWithdrawStatus>) {
  const capture = useHistoryFilterCapture();
  return (
    <>
      <HistoryPeriodAndCurrency {...others} />
      <HistoryFilterWithdrawStatus
        onStatusSelect={capture(LiteCaptureHistoryFilter.WithdrawStatus, onStatusSelect)}
        status={status}
      />
    </>
  );
}

type DirectionFilterProps = {
  direction?: HistoryTransferDirection;
  onDirectionSelect: (direction?: HistoryTransferDirection) => void;
};

/**
 * The label key is derived from the direction by swapping words: a value 'spot' asks for
 * 'filter.row.trade' and 'margin' for 'filter.row.collateral'. Each replace changes only the first
 * match. Only the label is affected; onSelect still deals in the enum's own values.
 */
function HistoryFilterTransferDirection(props: DirectionFilterProps) {
  return (
    <HistoryFilterChoice
      allLabel={t('filter.row.all.direction')}
      labelOf={(direction) =>
        t(`filter.row.${direction.replace('margin', 'collateral').replace('spot', 'trade')}`)
      }
      onSelect={props.onDirectionSelect}
      testID="HistoryFilterTransferDirection"
      title={t('filter.rows.direction')}
      value={props.direction}
      values={Object.values(HistoryTransferDirection)}
    />
  );
}

/**
 * Needs only the direction wrapped here, for the same reason as in the deposit filter: the other
 * two handlers are wrapped further down.
 */
export function HistoryTransferListFilter({
  direction,
  onDirectionSelect,
  ...others
}: PeriodAndCurrencyProps & DirectionFilterProps) {
  const capture = useHistoryFilterCapture();
  return (
    <>
      <HistoryPeriodAndCurrency {...others} />
      <HistoryFilterTransferDirection
        direction={direction}
        onDirectionSelect={capture(LiteCaptureHistoryFilter.TransferDirection, onDirectionSelect)}
      />
    </>
  );
}

type SourceFilterProps = {
  source?: HistorySource;
  onSourceSelect: (source?: HistorySource) => void;
};

/**
 * The choices are listed by hand, so a new member of HistorySource doesn't appear until it is
 * added here. Web is labelled through 'filter.row.desktop', while the value that is selected stays
 * HistorySource.Web.
 */
function HistoryFilterCodeSource({ onSourceSelect, source }: SourceFilterProps) {
  return (
    <HistoryFilterChoice
      allLabel={t('filter.row.all.source')}
      labelOf={(value) => t(`filter.row.${value === HistorySource.Web ? 'desktop' : value}`)}
      onSelect={onSourceSelect}
      testID="HistoryFilterCodeSource"
      title={t('filter.rows.source')}
      value={source}
      values={[HistorySource.Web, HistorySource.Api, HistorySource.Mobile]}
    />
  );
}

/** Where a code was made is nothing that is reported. */
export function HistoryCodeListFilter({
  onSourceSelect,
  source,
  ...others
}: PeriodAndCurrencyProps & SourceFilterProps) {
  // Only onSourceSelect goes to its chip unwrapped. A date or a currency chosen here is still
  // captured, inside HistoryPeriodAndCurrency.
  return (
    <>
      <HistoryPeriodAndCurrency {...others} />
      <HistoryFilterCodeSource onSourceSelect={onSourceSelect} source={source} />
    </>
  );
}

/**
 * Reads its labels from 'history.bonusStatus', not from the 'filter.row' keys that the direction
 * and source chips use, so a new bonus status needs its text there.
 */
function HistoryFilterBonusStatus(props: StatusFilterProps<HistoryBonusStatus>) {
  return (
    <HistoryFilterChoice
      allLabel={t('history.bonusStatus.all.status')}
      labelOf={(status) => t(`history.bonusStatus.item.${status}`)}
      onSelect={props.onStatusSelect}
      testID="HistoryFilterBonusStatus"
      title={t('filters.rows.status')}
      value={props.status}
      values={Object.values(HistoryBonusStatus)}
    />
  );
}

type BonusFilterProps = {
  date?: DateRange;
  onDateSelect: (date?: DateRange) => void;
  status?: HistoryBonusStatus;
  onStatusChange: (status?: HistoryBonusStatus) => void;
};

/**
 * Mounts the date chip directly, since a bonus list has no currency to filter by and
 * HistoryPeriodAndCurrency would bring that chip along. The status handler is called
 * onStatusChange in these props and becomes onStatusSelect on the chip. Its capture is the only
 * one here that takes a third argument, the function for the bonus status value.
 */
export function HistoryBonusListFilter(props: BonusFilterProps) {
  const { date, onDateSelect, onStatusChange, status } = props;
  const capture = useHistoryFilterCapture();
  return (
    <>
      <HistoryFilterDate
        date={date}
        onDateSelect={capture(LiteCaptureHistoryFilter.Date, onDateSelect)}
      />
      <HistoryFilterBonusStatus
        onStatusSelect={capture(
          LiteCaptureHistoryFilter.BonusStatus,
          onStatusChange,
          liteCaptureHistoryBonusStatusValue,
        )}
        status={status}
      />
    </>
  );
}
