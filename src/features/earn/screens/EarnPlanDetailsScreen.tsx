/*
 * Checks the login, then picks the fixed or flexible details by the route's `type`, passing no
 * props to either.
 */
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { ScreenStateNotAuthorized } from '#/shared/designSystem';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { EarnFixedDetailsContent } from '../components/fixed/EarnFixedDetailsContent';
import { EarnFlexDetailsContent } from '../components/flex/EarnFlexDetailsContent';
import { EarnFilterTabs } from '../core/EarnFilterTabs';

/** One of the user's running plans. */
export function EarnPlanDetailsScreen() {
  const { type } = useRoute<'EarnPlanDetails'>().params;
  if (!useIsLoggedIn()) return <ScreenStateNotAuthorized />;
  // Any value other than fixed leads to the flexible details, so a new kind would need a branch of
  // its own.
  return type === EarnFilterTabs.Fixed ? <EarnFixedDetailsContent /> : <EarnFlexDetailsContent />;
}
