// The chips above the lists of fixed and flexible plans, and the reports of those lists.
import { HistoryEarnFixedStatus } from '#/features/earn/core/earnEnums';
import { LiteCaptureHistoryFilter } from '#/features/lite/utils/analytics/liteHistoryCapture';
import { t as translate } from '#/shared/localization/t';
import { useTranslation } from '#/shared/localization/useTranslation';
import type { DateRange } from '#/shared/time/dateRange';
import { historyReportPresent } from '../components/HistoryReportModal';
import { HistoryFilterChoice } from '../components/historyFilters';
import type { HistoryExportRequest } from '../core/api/historyExports';
import { useHistoryFilterCapture } from '../core/historyFilterContext';
import { historyDateIntoFilters } from '../core/historyPeriod';
import { HistoryPeriodAndCurrency } from '../money/historyMoneyFilters';

export type HistoryEarnFilters = {
  currency?: string;
  date?: DateRange;
  status?: HistoryEarnFixedStatus;
};

type HistoryFilterEarnStatusProps = {
  status?: HistoryEarnFixedStatus;
  onStatusSelect: (status?: HistoryEarnFixedStatus) => void;
};

function HistoryFilterEarnStatus({ onStatusSelect, status }: HistoryFilterEarnStatusProps) {
  const { t } = useTranslation();
  return (
    <HistoryFilterChoice
      allLabel={t('filter.row.all.status')}
      labelOf={(choice) => t(`history.earnFixed.status.${choice}`)}
      onSelect={onStatusSelect}
      testID="HistoryFilterEarnStatus"
      title={t('filters.rows.status')}
      value={status}
      values={Object.values(HistoryEarnFixedStatus)}
    />
  );
}

type HistoryEarnListFilterProps = {
  filters: HistoryEarnFilters;
  onChange: (change: Partial<HistoryEarnFilters>) => void;
};

export function HistoryEarnListFilter({ filters, onChange }: HistoryEarnListFilterProps) {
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
          (value?: HistoryEarnFixedStatus) => onChange({ status: value }),
        )}
        status={status}
      />
    </>
  );
}

/** What the lists and their reports ask the exchange for. */
export function historyEarnFiltersIntoSearch({ currency, date, status }: HistoryEarnFilters) {
  return { ...historyDateIntoFilters(date), status, ticker: currency };
}

export function historyEarnReportPresent(
  exportType: 'investment' | 'flexEarn',
  filters: HistoryEarnFilters,
  searchOf: (filters: HistoryEarnFilters) => Omit<HistoryExportRequest, 'exportType'>,
): void {
  historyReportPresent({
    chips: (values: HistoryEarnFilters, onChange) => (
      <HistoryEarnListFilter filters={values} onChange={onChange} />
    ),
    filters,
    request: (values) => ({ exportType, ...searchOf(values) }),
    title: translate(`export.title.${exportType}`),
  });
}
