// Which kind of plan a list shows.

import { useState } from 'react';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { useOnce } from '#/shared/designSystem';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { earnFixedInvestmentsQuery } from '../core/api/earnFixedInvestments';
import {
  EARN_FLEX_ACTIVE_FIRST,
  earnFlexInvestmentHistoryQuery,
} from '../core/api/earnFlexInvestments';
import { EarnFilterTabs } from '../core/EarnFilterTabs';
import { earnFilterTabFromSubType, earnFilterTabIsAvailable } from '../core/earnPlanKinds';
import { earnCapturePlanTypeSelect } from './earnCapture';

/** The user's choice, until the route asks for a kind. */
export function useEarnKindSelection() {
  const navigation = useNavigation();
  const subType = useRoute<'Earn'>().params?.subType;
  const [selectedTab, select] = useState(() => earnFilterTabFromSubType(subType));
  const [lastAsked, setLastAsked] = useState(subType);
  // State is set during render, so React renders again with the new kind at once. `lastAsked` has
  // to change here too, or the condition would stay true and the render would repeat without end.
  if (subType !== lastAsked) {
    setLastAsked(subType);
    // Clearing the param, as `setSelectedTab` does, is a change as well, but it must not undo the
    // user's choice.
    if (subType) select(earnFilterTabFromSubType(subType));
  }
  const setSelectedTab = (kind: EarnFilterTabs) => {
    select(kind);
    // Otherwise the route couldn't ask for the same kind again.
    if (subType) navigation.setParams({ subType: undefined });
  };
  return { selectedTab, setSelectedTab, subType };
}

/**
 * Starts the active plans on the fixed kind if the user has no others, unless the route has asked
 * for a kind.
 */
export function useEarnActivePlansTab() {
  const { selectedTab, setSelectedTab, subType } = useEarnKindSelection();
  const fixed = useQuery(earnFixedInvestmentsQuery()).data;
  const flex = useQueryInfinite(earnFlexInvestmentHistoryQuery(EARN_FLEX_ACTIVE_FIRST)).data;

  useOnce(() => {
    if (subType) return true;
    // `flex` must have loaded and be empty; data that is still absent doesn't count as having no
    // plans.
    const hasOnlyFixed = Boolean(fixed?.length && flex && pagesFlat(flex).length === 0);
    if (!hasOnlyFixed || !earnFilterTabIsAvailable(EarnFilterTabs.Fixed)) return false;
    // Bypasses `onValueChange`, so this automatic switch isn't captured as the user's selection.
    setSelectedTab(EarnFilterTabs.Fixed);
    return true;
  });

  const onValueChange = (item: EarnFilterTabs) => {
    earnCapturePlanTypeSelect({ item, place: 'active' });
    setSelectedTab(item);
  };
  return { onValueChange, selectedTab };
}
