import { analyticsTotalPnlQuery } from '#/features/analytics/core/api/analyticsQueries';
import { useQuery } from '#/shared/api/core/query/useQuery';

/** What the user's funds have gained or lost since the day began. */
export function useLiteBalanceDynamic() {
  return useQuery(analyticsTotalPnlQuery({ type: 'total' }), { select: ([today]) => today });
}
