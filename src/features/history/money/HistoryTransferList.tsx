/*
 * Lists transfers with filters, a search and an export. HistoryFilteredList hands the current
 * filters to the functions given here, and searchOf turns them into parameters for both the list
 * and the export, so the two narrow by the same fields. An empty search is sent as undefined. A
 * press on a cell passes only the id on, and the details screen finds the transfer by it.
 */
import type { PressableProps } from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import type { DateRange } from '#/shared/time/dateRange';
import { HistoryFilteredList } from '../components/HistoryFilteredList';
import { HistoryMainCell } from '../components/HistoryMainCell';
import type { HistoryListProps } from '../core/historyListProps';
import { historyDateIntoFilters } from '../core/historyPeriod';
import type { HistoryTransferDirection } from './core/historyMoneyEnums';
import { type HistoryTransfer, historyTransferListQuery } from './core/historyTransfers';
import { HistoryTransferListFilter } from './historyMoneyFilters';

type HistoryTransferCellProps = Pick<PressableProps, 'style'> & {
  transfer: HistoryTransfer;
  onPress: (transfer: HistoryTransfer) => void;
};

function HistoryTransferCell({ onPress, style, transfer }: HistoryTransferCellProps) {
  const { amount, date, direction, id, ticker } = transfer;
  return (
    <HistoryMainCell
      amount={formatMoney(amount, ticker)}
      date={dateFormatSeconds(date)}
      id={id}
      onPress={() => onPress(transfer)}
      status={t(`history.transfer.${direction}`)}
      statusColor="text"
      style={style}
      testID={`HistoryTransfer/${id}`}
    />
  );
}

type Filters = { currency?: string; date?: DateRange; direction?: HistoryTransferDirection };

/**
 * The filters say "currency" where the request says "ticker", and the period is spread into fields
 * of its own. With { currency: 'BTC', direction: 'main_to_spot' } the result has ticker 'BTC' and
 * that direction beside the date fields. A filter that isn't set stays as an undefined field.
 */
const searchOf = ({ currency, date, direction }: Filters) => ({
  ...historyDateIntoFilters(date),
  direction,
  ticker: currency,
});

/**
 * Each choice is reported as a change of one field, so whoever holds the filters has to merge it
 * with the others.
 */
function chips(filters: Filters, onChange: (change: Partial<Filters>) => void) {
  return (
    <HistoryTransferListFilter
      {...filters}
      onCurrencySelect={(currency) => onChange({ currency })}
      onDateSelect={(date) => onChange({ date })}
      onDirectionSelect={(direction) => onChange({ direction })}
    />
  );
}

/** What has moved between the user's own balances and sub-accounts. */
export function HistoryTransferList({ search }: HistoryListProps) {
  const navigation = useNavigation();
  return (
    <HistoryFilteredList
      chips={chips}
      filtersAtFirst={{}}
      query={(filters) =>
        historyTransferListQuery({ ...searchOf(filters), value: search || undefined })
      }
      renderItem={(transfer) => (
        <HistoryTransferCell
          onPress={({ id }) => navigation.navigate('HistoryTransferDetails', { id })}
          transfer={transfer}
        />
      )}
      report={{
        // The search text stays out of the export, which is narrowed by the filters alone.
        request: (filters) => ({ exportType: 'transfer', ...searchOf(filters) }),
        title: t('export.title.transfer'),
      }}
    />
  );
}
