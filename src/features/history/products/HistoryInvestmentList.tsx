/*
 * Lists the fixed-term plans with filter chips, a text search and an export. The chips' filters go
 * through the same conversion for the list and for the export, so both select alike, while the
 * search text reaches only the list. Each row shows the deposit, the term and the gain, and opens
 * the details screen shared with the flexible plans.
 */
import {
  type EarnFixedHistoryRecord,
  historyEarnFixedListQuery,
} from '#/features/earn/core/api/earnFixedHistory';
import { EarnFilterTabs } from '#/features/earn/core/EarnFilterTabs';
import { earnGainFormat, earnPeriodFormat } from '#/features/earn/utils/earnFormat';
import { EarnFixedInvestmentStatus } from '#/shared/api/core/enums/earnEnums';
import { OwnAmount } from '#/shared/currency/balance/OwnAmount';
import type { Color } from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { HistoryFilteredList } from '../components/HistoryFilteredList';
import type { HistoryListProps } from '../core/historyListProps';
import { HistoryEarnCell } from './HistoryEarnCell';
import { historyEarnChips, historyEarnFiltersIntoSearch } from './historyEarnFilters';

/**
 * A status without an entry yields undefined, and the cell is then given no colour.
 */
const COLORS: Partial<Record<string, Color>> = {
  [EarnFixedInvestmentStatus.Active]: 'accentBlue',
  [EarnFixedInvestmentStatus.Closed]: 'buttonBuy',
};

function Investment({ investment }: { investment: EarnFixedHistoryRecord }) {
  const navigation = useNavigation();
  // The wording takes `result` where there is one, but the colour follows the status alone, as on
  // the details page. Two closed plans can thus read differently in the same colour.
  const { id, interestAmount, openedAmount, openedDate, plan, result, ticker } = investment;
  const type = EarnFilterTabs.Fixed;
  return (
    <HistoryEarnCell
      amount={formatMoney(openedAmount, ticker)}
      date={dateFormatSeconds(openedDate)}
      onPress={() => navigation.navigate('HistoryEarnDetails', { id, ticker, type })}
      status={t(`history.earnFixed.status.${result ?? investment.status}`)}
      statusColor={COLORS[investment.status]}
      testID={`HistoryEarnCell/${id}`}
      text={
        <>
          {`${earnPeriodFormat(plan.interval)} · `}
          <OwnAmount>{earnGainFormat(interestAmount, ticker)}</OwnAmount>
        </>
      }
    />
  );
}

/** The plans with a fixed term, running or closed. */
export function HistoryInvestmentList({ search }: HistoryListProps) {
  // The filters start empty, so at first all statuses are asked for. An empty search becomes
  // undefined, which keeps a blank value out of the parameters.
  return (
    <HistoryFilteredList
      chips={historyEarnChips}
      filtersAtFirst={{}}
      query={(filters) =>
        historyEarnFixedListQuery({
          ...historyEarnFiltersIntoSearch(filters),
          value: search || undefined,
        })
      }
      renderItem={(investment) => <Investment investment={investment} />}
      report={{
        // The filters need no translation of the status here, unlike in the list of flexible
        // plans, because the chips already use the statuses of the fixed ones.
        request: (filters) => ({
          exportType: 'investment',
          ...historyEarnFiltersIntoSearch(filters),
        }),
        title: t('export.title.investment'),
      }}
    />
  );
}
