/*
 * Lists withdrawals with filters, a search and an export. The component keeps the filters in its
 * own state: the chips change them, and the next render builds the list's query from the new ones.
 * The export starts from the same filters and gets the same chips and searchOf, so what is chosen
 * there turns into parameters in the same way.
 */
import { useState } from 'react';
import { t as translate } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import type { DateRange } from '#/shared/time/dateRange';
import { HistoryListFrame } from '../components/HistoryListFrame';
import { historyReportPresent } from '../components/HistoryReportModal';
import type { HistoryListProps } from '../core/historyListProps';
import { historyDateIntoFilters } from '../core/historyPeriod';
import type { HistoryWithdrawStatus } from './core/historyMoneyEnums';
import { historyMovementIsUnfinished } from './core/historyMovements';
import { historyWithdrawListQuery } from './core/historyWithdrawals';
import { HistoryWithdrawListFilter } from './historyMoneyFilters';
import { HistoryMovementCell } from './historyMovementPieces';

type Filters = { currency?: string; date?: DateRange; status?: HistoryWithdrawStatus };

const searchOf = ({ currency, date, status }: Filters) => ({
  ...historyDateIntoFilters(date),
  status,
  ticker: currency,
});

/**
 * A plain function of the filters and a callback, without any state of the screen, because the
 * report modal draws the same chips over values of its own.
 */
function chips(filters: Filters, onChange: (change: Partial<Filters>) => void) {
  return (
    <HistoryWithdrawListFilter
      {...filters}
      onCurrencySelect={(currency) => onChange({ currency })}
      onDateSelect={(date) => onChange({ date })}
      onStatusSelect={(status) => onChange({ status })}
    />
  );
}

/** All that has left the main balance without a list of its own. */
export function HistoryWithdrawList({ search }: HistoryListProps) {
  const navigation = useNavigation();
  // Starts with nothing filtered. Changes are spread over the old filters: { currency: 'BTC' } and
  // then { status: 'pending' } keeps both, while a change to { currency: undefined } clears the
  // currency, since the key is there and overrides the old one.
  const [filters, setFilters] = useState<Filters>({});
  return (
    <HistoryListFrame
      filters={chips(filters, (change) => setFilters({ ...filters, ...change }))}
      isUnfinished={historyMovementIsUnfinished}
      query={historyWithdrawListQuery({ ...searchOf(filters), value: search || undefined })}
      renderItem={(withdrawal) => (
        <HistoryMovementCell
          movement={withdrawal}
          onPress={() => navigation.navigate('HistoryWithdrawDetails', { id: withdrawal.id })}
        />
      )}
      report={() =>
        historyReportPresent({
          chips,
          filters,
          // Works on the values it is given and not on the screen's filters, which may differ by
          // then. The search text isn't part of the export.
          request: (values) => ({ exportType: 'withdrawal', ...searchOf(values) }),
          title: translate('export.title.withdraw'),
        })
      }
    />
  );
}
