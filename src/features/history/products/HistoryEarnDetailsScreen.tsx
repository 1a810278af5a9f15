/*
 * Chooses between the fixed and the flexible details of an earn plan. The type in the route
 * decides when it is given; otherwise the id is looked up among the fixed plans first.
 */
import { historyEarnFixedQuery } from '#/features/earn/core/api/earnFixedHistory';
import { EarnFilterTabs } from '#/features/earn/core/EarnFilterTabs';
import { historyIsNotFound } from '#/shared/api/core/query/historyPaging';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { ScreenStateAbsent } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { HistoryEarnFixedDetailsContent } from './HistoryEarnFixedDetailsContent';
import { HistoryEarnFlexDetailsContent } from './HistoryEarnFlexDetailsContent';

/** Only an id that no fixed plan has leads to the flexible one: it can be closed from there. */
function HistoryEarnDynamicDetailsContent({ id }: { id: string }) {
  // Data is checked before the error, so a plan already loaded stays on screen if a later refetch
  // fails. Errors other than "not found" do not lead to the flexible plan but to the state below,
  // which is given `refetch`.
  const { data, error, isError, refetch } = useQuery(historyEarnFixedQuery(id));
  if (data) return <HistoryEarnFixedDetailsContent />;
  if (historyIsNotFound(error)) return <HistoryEarnFlexDetailsContent />;
  return <ScreenStateAbsent queries={[{ isError, refetch }]} title={t('historyDetails.failed')} />;
}

/** One plan, fixed or flexible, running or closed. */
export function HistoryEarnDetailsScreen() {
  const { id = '', type } = useRoute<'HistoryEarnDetails'>().params;
  const isLoggedIn = useIsLoggedIn();
  if (type === EarnFilterTabs.Flex) return <HistoryEarnFlexDetailsContent />;
  // A logged-out user without the flexible type ends here, so the lookup by id is not started for
  // them.
  if (type === EarnFilterTabs.Fixed || !isLoggedIn) return <HistoryEarnFixedDetailsContent />;
  return type === undefined ? <HistoryEarnDynamicDetailsContent id={id} /> : null;
}
