// The chips above the lists of fixed and flexible plans.
import { EarnFixedInvestmentStatus } from '#/shared/api/core/enums/earnEnums';
import { t } from '#/shared/localization/t';
import type { DateRange } from '#/shared/time/dateRange';
import { HistoryFilterChoice } from '../components/HistoryFilterChoice';
import { useHistoryFilterCapture } from '../core/historyFilterContext';
import { historyDateIntoFilters } from '../core/historyPeriod';
import { HistoryPeriodAndCurrency } from '../money/historyMoneyFilters';
import { LiteCaptureHistoryFilter } from '../utils/liteHistoryCapture';

/**
 * An absent field means that the user has not narrowed the list by it.
 */
export type HistoryEarnFilters = {
  currency?: string;
  date?: DateRange;
  status?: EarnFixedInvestmentStatus;
};

type HistoryFilterEarnStatusProps = {
  status?: EarnFixedInvestmentStatus;
  onStatusSelect: (status?: EarnFixedInvestmentStatus) => void;
};

/**
 * The choices come straight from the enum, so a status added there appears here by itself and
 * needs its own text under history.earnFixed.status.
 */
function HistoryFilterEarnStatus({ onStatusSelect, status }: HistoryFilterEarnStatusProps) {
  return (
    <HistoryFilterChoice
      allLabel={t('filter.row.all.status')}
      labelOf={(choice) => t(`history.earnFixed.status.${choice}`)}
      onSelect={onStatusSelect}
      testID="HistoryFilterEarnStatus"
      title={t('filters.rows.status')}
      value={status}
      values={Object.values(EarnFixedInvestmentStatus)}
    />
  );
}

type HistoryEarnListFilterProps = {
  filters: HistoryEarnFilters;
  onChange: (change: Partial<HistoryEarnFilters>) => void;
};

/**
 * Each chip reports only its own field, so whoever owns the filters has to merge the change into
 * them; replacing them would lose the other choices. Only the status is wrapped in capture here,
 * while the period and the currency go to HistoryPeriodAndCurrency with plain callbacks.
 */
function HistoryEarnListFilter({ filters, onChange }: HistoryEarnListFilterProps) {
  const capture = useHistoryFilterCapture();
  const { currency, date, status } = filters;
  return (
    <>
      <HistoryPeriodAndCurrency
        currency={currency}
        date={date}
        onCurrencySelect={(value) => onChange({ currency: value })}
        onDateSelect={(value) => onChange({ date: value })}
      />
      <HistoryFilterEarnStatus
        onStatusSelect={capture(
          LiteCaptureHistoryFilter.EarnStatus,
          (value?: EarnFixedInvestmentStatus) => onChange({ status: value }),
        )}
        status={status}
      />
    </>
  );
}

/**
 * A plain function for callers that want chips from filters and a callback. It calls no hook
 * itself: the hook runs inside HistoryEarnListFilter once React renders the element.
 */
export const historyEarnChips = (
  filters: HistoryEarnFilters,
  onChange: HistoryEarnListFilterProps['onChange'],
) => <HistoryEarnListFilter filters={filters} onChange={onChange} />;

/** What the lists and their reports ask the exchange for. */
export function historyEarnFiltersIntoSearch({ currency, date, status }: HistoryEarnFilters) {
  // The currency is called ticker in the request, so a choice of BTC leaves as ticker: 'BTC'.
  // Choices not made stay undefined.
  return { ...historyDateIntoFilters(date), status, ticker: currency };
}
