/*
 * Decides which sections the main tab shows by merging what is known now with a record kept in the
 * query cache. The hook reads the record, merges the two and returns the outcome, and an effect
 * writes it back when it differs. That effect fills the record, not a request.
 */
import { useEffect } from 'react';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { DURATION_INFINITY } from '#/shared/time/duration';

type LiteMainSectionsData = {
  hasAutoInvest: boolean;
  hasEarn: boolean;
  hasPopular: boolean;
  hasQuickSend: boolean;
  hasTransactions: boolean;
  transactionCount: number;
};

const NONE: LiteMainSectionsData = {
  hasAutoInvest: false,
  hasEarn: false,
  hasPopular: false,
  hasQuickSend: false,
  hasTransactions: false,
  transactionCount: 0,
};

/** The sections that the main tab showed last: a start lays them out before their data is there. */
function liteMainSectionsDataQuery() {
  return queryConfigMake<LiteMainSectionsData>({
    queryKey: queryKeyMake(liteMainSectionsDataQuery),
    queryFn: () => {
      throw new Error('liteMainSectionsDataQuery is populated locally');
    },
    enabled: false,
    staleTime: DURATION_INFINITY,
    meta: { persist: true },
  });
}

/**
 * Null and undefined both mean "not known yet", whereas false and 0 are answers. A count of 0
 * replaces a remembered 5, but null keeps the 5.
 */
type Known = { [Field in keyof LiteMainSectionsData]?: LiteMainSectionsData[Field] | null };

/** What is known by now, and what was last known of the rest. */
function liteMainSectionsMerge(
  known: Known,
  last: LiteMainSectionsData = NONE,
): LiteMainSectionsData {
  const merged = Object.entries(last).map(([field, value]) => [
    field,
    known[field as keyof Known] ?? value,
  ]);
  return Object.fromEntries(merged);
}

export function useLiteMainSectionsVisibility(known: Known) {
  const { data: last } = useQuery(liteMainSectionsDataQuery());
  const sections = liteMainSectionsMerge(known, last);
  const isNews =
    !last ||
    Object.entries(sections).some(([field, value]) => last[field as keyof Known] !== value);

  // `sections` is a new object on each render, so without the `isNews` check every write would
  // cause a render that writes again.
  useEffect(() => {
    if (isNews) queryUpdate(liteMainSectionsDataQuery(), sections);
  }, [isNews, sections]);

  return {
    autoInvest: sections.hasAutoInvest,
    earn: sections.hasEarn,
    popular: sections.hasPopular,
    quickSend: sections.hasQuickSend,
    transactions: sections.hasTransactions,
    transactionCount: sections.transactionCount,
  };
}
