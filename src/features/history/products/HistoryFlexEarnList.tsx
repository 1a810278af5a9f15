import { useState } from 'react';
import { earnFlexInvestmentHistoryQuery } from '#/features/earn/core/api/earnFlexInvestments';
import { EarnFilterTabs } from '#/features/earn/core/EarnFilterTabs';
import { HistoryEarnFixedStatus } from '#/features/earn/core/earnEnums';
import { EarnFlexInvestmentStatus } from '#/shared/api/core/enums/earnEnums';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { HistoryListFrame } from '../components/HistoryListFrame';
import type { HistoryListProps } from '../core/historyListProps';
import { HistoryEarnFlexCell } from './HistoryEarnCell';
import {
  type HistoryEarnFilters,
  HistoryEarnListFilter,
  historyEarnFiltersIntoSearch,
  historyEarnReportPresent,
} from './historyEarnFilters';

const { Active, Closed } = EarnFlexInvestmentStatus;

const STATUSES = {
  [HistoryEarnFixedStatus.Active]: Active,
  [HistoryEarnFixedStatus.Closed]: Closed,
};

/** Flexible plans number their statuses. */
function searchOf(filters: HistoryEarnFilters) {
  const { status, ...search } = historyEarnFiltersIntoSearch(filters);
  return { ...search, status: status && STATUSES[status] };
}

/** The plans without a term. Interest comes to the running ones. */
export function HistoryFlexEarnList({ search }: HistoryListProps) {
  const navigation = useNavigation();
  const [filters, setFilters] = useState<HistoryEarnFilters>({});
  return (
    <HistoryListFrame
      filters={
        <HistoryEarnListFilter
          filters={filters}
          onChange={(change) => setFilters({ ...filters, ...change })}
        />
      }
      isUnfinished={({ status }) => status === Active}
      query={earnFlexInvestmentHistoryQuery({
        limit: 20,
        ...searchOf(filters),
        value: search || undefined,
      })}
      renderItem={(investment) => (
        <HistoryEarnFlexCell
          investment={investment}
          onPress={({ id, ticker }) =>
            navigation.navigate('HistoryEarnDetails', { id, ticker, type: EarnFilterTabs.Flex })
          }
        />
      )}
      report={() => historyEarnReportPresent('flexEarn', filters, searchOf)}
    />
  );
}
