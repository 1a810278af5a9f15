// The deposits and the withdrawals that have no list of their own.
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import type { DateRange } from '#/shared/time/dateRange';
import { HistoryFilteredList } from '../components/HistoryFilteredList';
import type { HistoryListProps } from '../core/historyListProps';
import { historyDateIntoFilters } from '../core/historyPeriod';
import { historyDepositListQuery } from './core/historyDeposits';
import type { HistoryDepositStatus, HistoryWithdrawStatus } from './core/historyMoneyEnums';
import { historyWithdrawListQuery } from './core/historyWithdrawals';
import { HistoryMovementCell } from './HistoryMovementDetails';
import { HistoryDepositListFilter, HistoryWithdrawListFilter } from './historyMoneyFilters';

/**
 * Every field is optional, so the empty object that both lists start from is a valid state and
 * means that nothing is filtered.
 */
type Filters<Status> = { currency?: string; date?: DateRange; status?: Status };

/**
 * Turns the chips' state into request parameters. The currency is renamed on the way: { currency:
 * 'BTC' } becomes ticker: 'BTC', next to whatever keys the date yields. The query and the report
 * both use this, which keeps an export in step with the chips.
 */
function searchOf<Status>({ currency, date, status }: Filters<Status>) {
  return { ...historyDateIntoFilters(date), status, ticker: currency };
}

function chipsBind<Status>(
  filters: Filters<Status>,
  onChange: (change: Partial<Filters<Status>>) => void,
) {
  // Spreads the current values for display and splits the single onChange into one handler per
  // chip.
  return {
    ...filters,
    // Each handler sends just its own field. Clearing a chip sends the key with undefined, as in {
    // currency: undefined }, which overwrites the old value when spread over the filters; an empty
    // object would leave it in place.
    onCurrencySelect: (currency?: string) => onChange({ currency }),
    onDateSelect: (date?: DateRange) => onChange({ date }),
    onStatusSelect: (status?: Status) => onChange({ status }),
  };
}

/**
 * The search text travels as value, apart from the chips. An empty search becomes undefined, so it
 * doesn't count as a value to look for.
 */
export function HistoryDepositList({ search }: HistoryListProps) {
  const navigation = useNavigation();
  return (
    <HistoryFilteredList
      chips={(filters: Filters<HistoryDepositStatus>, onChange) => (
        <HistoryDepositListFilter {...chipsBind(filters, onChange)} />
      )}
      filtersAtFirst={{}}
      query={(filters) =>
        historyDepositListQuery({ ...searchOf(filters), value: search || undefined })
      }
      renderItem={(deposit) => (
        <HistoryMovementCell
          movement={deposit}
          onPress={() => navigation.navigate('HistoryDepositDetails', { id: deposit.id })}
        />
      )}
      report={{
        // The report follows the chips only; the search text isn't part of it.
        request: (filters) => ({ exportType: 'deposit', ...searchOf(filters) }),
        title: t('export.title.deposit'),
      }}
    />
  );
}

export function HistoryWithdrawList({ search }: HistoryListProps) {
  const navigation = useNavigation();
  return (
    <HistoryFilteredList
      chips={(filters: Filters<HistoryWithdrawStatus>, onChange) => (
        <HistoryWithdrawListFilter {...chipsBind(filters, onChange)} />
      )}
      filtersAtFirst={{}}
      query={(filters) =>
        historyWithdrawListQuery({ ...searchOf(filters), value: search || undefined })
      }
      renderItem={(withdrawal) => (
        <HistoryMovementCell
          movement={withdrawal}
          onPress={() => navigation.navigate('HistoryWithdrawDetails', { id: withdrawal.id })}
        />
      )}
      report={{
        // The export type is 'withdrawal', whereas the records themselves carry the direction
        // 'withdraw'; the two strings are not interchangeable.
        request: (filters) => ({ exportType: 'withdrawal', ...searchOf(filters) }),
        title: t('export.title.withdraw'),
      }}
    />
  );
}
