/*
 * Lists the flexible plans with filter chips, a text search and an export. The chosen filters pass
 * through one translation that serves both the list query and the export request, so the two agree
 * on what they select; the search text goes to the list alone. Pressing a row opens the details
 * screen shared with the fixed plans, and the type sent along tells it which kind to show.
 */
import { earnFlexInvestmentHistoryQuery } from '#/features/earn/core/api/earnFlexInvestments';
import { EarnFilterTabs } from '#/features/earn/core/EarnFilterTabs';
import {
  EarnFixedInvestmentStatus,
  EarnFlexInvestmentStatus,
} from '#/shared/api/core/enums/earnEnums';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { HistoryFilteredList } from '../components/HistoryFilteredList';
import type { HistoryListProps } from '../core/historyListProps';
import { HistoryEarnFlexCell } from './HistoryEarnCell';
import {
  type HistoryEarnFilters,
  historyEarnChips,
  historyEarnFiltersIntoSearch,
} from './historyEarnFilters';

const { Active, Closed } = EarnFlexInvestmentStatus;

/**
 * The chips are shared with the fixed plans and give their statuses, which are exchanged here for
 * the flexible ones. A status added to the chips needs an entry too.
 */
const STATUSES = {
  [EarnFixedInvestmentStatus.Active]: Active,
  [EarnFixedInvestmentStatus.Closed]: Closed,
};

/** Flexible plans number their statuses. */
function searchOf(filters: HistoryEarnFilters) {
  // The status is taken out first so that the fixed plans' value can't slip through with the rest.
  // With no status chosen it stays undefined.
  const { status, ...search } = historyEarnFiltersIntoSearch(filters);
  return { ...search, status: status && STATUSES[status] };
}

/** The plans without a term. Interest comes to the running ones. */
export function HistoryFlexEarnList({ search }: HistoryListProps) {
  const navigation = useNavigation();
  return (
    <HistoryFilteredList
      chips={historyEarnChips}
      filtersAtFirst={{}}
      query={(filters: HistoryEarnFilters) =>
        earnFlexInvestmentHistoryQuery({
          limit: 20,
          ...searchOf(filters),
          value: search || undefined,
        })
      }
      renderItem={(investment) => (
        <HistoryEarnFlexCell
          investment={investment}
          onPress={({ id, ticker }) =>
            navigation.navigate('HistoryEarnDetails', { id, ticker, type: EarnFilterTabs.Flex })
          }
        />
      )}
      report={{
        request: (filters) => ({ exportType: 'flexEarn', ...searchOf(filters) }),
        title: t('export.title.flexEarn'),
      }}
    />
  );
}
