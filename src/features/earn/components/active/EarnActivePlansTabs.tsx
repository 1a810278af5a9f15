/*
 * Draws a tab for each available kind of running plan, with the number of its plans beside the
 * title. The selection comes from the props, and the counts from the same queries that fill the
 * list of plans.
 */
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { type TabContainerProps, TabFilter } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { earnFixedInvestmentsQuery } from '../../core/api/earnFixedInvestments';
import {
  EARN_FLEX_ACTIVE_FIRST,
  earnFlexInvestmentHistoryQuery,
} from '../../core/api/earnFlexInvestments';
import type { EarnFilterTabs } from '../../core/EarnFilterTabs';
import { earnFilterTabsAvailable, earnFilterTabsHasMultiple } from '../../core/earnPlanKinds';

/** Switches between the kinds of running plans, and tells how many there are of each. */
export function EarnActivePlansTabs(props: TabContainerProps<EarnFilterTabs>) {
  const fixed = useQuery(earnFixedInvestmentsQuery()).data;
  const flex = useQueryInfinite(earnFlexInvestmentHistoryQuery(EARN_FLEX_ACTIVE_FIRST)).data;
  // The return stands after the query hooks because React needs the same hooks in the same order
  // on each render.
  if (!earnFilterTabsHasMultiple()) return null;
  // Flexible plans are counted over the loaded pages only: pages of 20 and 5 give 25, even if more
  // follow. Missing data counts as 0, which shows no counter.
  const counts = { fixed: fixed?.length ?? 0, flex: flex ? pagesFlat(flex).length : 0 };
  return (
    <TabFilter.Container testID="EarnActivePlansTabs" {...props}>
      {earnFilterTabsAvailable().map((kind) => (
        <TabFilter key={kind} value={kind}>
          <TabFilter.Title>{t(`earn.v2.plans.${kind}`)}</TabFilter.Title>
          {counts[kind] > 0 && <TabFilter.Counter count={counts[kind]} maxDigits={1} />}
        </TabFilter>
      ))}
    </TabFilter.Container>
  );
}
