/*
 * Lists the user's codes with chips for currency, date and source, and offers a report on the same
 * filters. HistoryFilteredList calls the query and the report request with its filter values, and
 * both go through searchOf, so they name the filters alike. Pressing a cell opens the details
 * screen by the record's id.
 */
import { codeStatusIntoColor } from '#/features/codes/core/codesEnums';
import { codeAmountFormat } from '#/features/codes/utils/codesAction';
import type { PressableProps } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import type { DateRange } from '#/shared/time/dateRange';
import { HistoryFilteredList } from '../components/HistoryFilteredList';
import { HistoryMainCell } from '../components/HistoryMainCell';
import type { HistoryListProps } from '../core/historyListProps';
import { historyDateIntoFilters } from '../core/historyPeriod';
import { type HistoryCode, historyCodeListQuery } from './core/historyCodes';
import type { HistorySource } from './core/historyMoneyEnums';
import { HistoryCodeListFilter } from './historyMoneyFilters';

type HistoryCodeCellProps = Pick<PressableProps, 'style'> & {
  code: HistoryCode;
  onSelect?: (code: HistoryCode) => void;
};

/**
 * The cell shows the code's text as its id, while the test id uses the record's id. Without
 * onSelect, onPress stays undefined rather than becoming a handler that does nothing.
 */
function HistoryCodeCell({ code: record, onSelect, style }: HistoryCodeCellProps) {
  const { code, date, id, status } = record;
  return (
    <HistoryMainCell
      amount={codeAmountFormat(record)}
      date={dateFormatSeconds(date)}
      id={code}
      onPress={onSelect && (() => onSelect(record))}
      status={t(`history.status.${status}`)}
      statusColor={codeStatusIntoColor(status)}
      style={style}
      testID={`HistoryCode/${id}`}
    />
  );
}

type Filters = { currency?: string; date?: DateRange; source?: HistorySource };

/**
 * Turns chip values into request fields: `currency` goes out as `ticker`, and the date range
 * becomes whatever historyDateIntoFilters makes of it. Filters that aren't set stay as undefined.
 */
const searchOf = ({ currency, date, source }: Filters) => ({
  ...historyDateIntoFilters(date),
  source,
  ticker: currency,
});

/**
 * Each handler reports a change with a single key, so whoever receives it has to merge it into the
 * present filters, not replace them.
 */
function chips(filters: Filters, onChange: (change: Partial<Filters>) => void) {
  return (
    <HistoryCodeListFilter
      {...filters}
      onCurrencySelect={(currency) => onChange({ currency })}
      onDateSelect={(date) => onChange({ date })}
      onSourceSelect={(source) => onChange({ source })}
    />
  );
}

/** Codes that the user has made or activated. */
export function HistoryCodeList({ search }: HistoryListProps) {
  const navigation = useNavigation();
  return (
    <HistoryFilteredList
      chips={chips}
      filtersAtFirst={{}}
      query={(filters) =>
        historyCodeListQuery({ ...searchOf(filters), value: search || undefined })
      }
      renderItem={(code) => (
        <HistoryCodeCell
          code={code}
          onSelect={({ id }) => navigation.navigate('HistoryCodeDetails', { id })}
        />
      )}
      report={{
        // The search text goes into the list query only; the report is requested by the chip
        // filters alone.
        request: (filters) => ({ exportType: 'code', ...searchOf(filters) }),
        title: t('export.title.code'),
      }}
    />
  );
}
