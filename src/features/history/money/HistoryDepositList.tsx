/*
 * Lists deposits and holds the chip filters in its own state, which feeds both the query and the
 * report modal. The same chips function draws the filters above the list and is handed to the
 * modal, and searchOf translates the values for both requests. Pressing a cell opens the deposit's
 * details by id.
 */
import { useState } from 'react';
import { t as translate } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import type { DateRange } from '#/shared/time/dateRange';
import { HistoryListFrame } from '../components/HistoryListFrame';
import { historyReportPresent } from '../components/HistoryReportModal';
import type { HistoryListProps } from '../core/historyListProps';
import { historyDateIntoFilters } from '../core/historyPeriod';
import { historyDepositIsUnfinished, historyDepositListQuery } from './core/historyDeposits';
import type { HistoryDepositStatus } from './core/historyMoneyEnums';
import { HistoryDepositListFilter } from './historyMoneyFilters';
import { HistoryMovementCell } from './historyMovementPieces';

type Filters = { currency?: string; date?: DateRange; status?: HistoryDepositStatus };

/**
 * The single place where chip values become request fields, with `currency` sent as `ticker`. A
 * filter added to the type must be added here too, or it reaches neither list nor report.
 */
const searchOf = ({ currency, date, status }: Filters) => ({
  ...historyDateIntoFilters(date),
  status,
  ticker: currency,
});

function chips(filters: Filters, onChange: (change: Partial<Filters>) => void) {
  return (
    <HistoryDepositListFilter
      {...filters}
      onCurrencySelect={(currency) => onChange({ currency })}
      onDateSelect={(date) => onChange({ date })}
      onStatusSelect={(status) => onChange({ status })}
    />
  );
}

/** All that has come to the main balance without a list of its own. */
export function HistoryDepositList({ search }: HistoryListProps) {
  const navigation = useNavigation();
  // Changes are spread over the present filters: with { currency: 'BTC' } set, choosing a status
  // keeps the currency, and a change to undefined clears just its own key.
  const [filters, setFilters] = useState<Filters>({});
  return (
    <HistoryListFrame
      filters={chips(filters, (change) => setFilters({ ...filters, ...change }))}
      isUnfinished={historyDepositIsUnfinished}
      query={historyDepositListQuery({ ...searchOf(filters), value: search || undefined })}
      renderItem={(deposit) => (
        <HistoryMovementCell
          movement={deposit}
          onPress={() => navigation.navigate('HistoryDepositDetails', { id: deposit.id })}
        />
      )}
      report={() =>
        historyReportPresent({
          chips,
          filters,
          // `values` are the filters that the modal passes in; the list's own are only handed over
          // as `filters` above.
          request: (values) => ({ exportType: 'deposit', ...searchOf(values) }),
          title: translate('export.title.deposit'),
        })
      }
    />
  );
}
