import { analyticsTotalPnlQuery } from '#/features/analytics/core/api/analyticsQueries';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { LiteBalanceDynamicBadge } from '../balance/LiteBalanceDynamicBadge';

/** What the user's funds have gained or lost since the day began. */
function useLiteBalanceDynamic() {
  return useQuery(analyticsTotalPnlQuery({ type: 'total' }), { select: ([today]) => today });
}

/** Nothing is better than a badge that waits for ever. */
export function LiteMainToday() {
  const { data, isError } = useLiteBalanceDynamic();
  return data || !isError ? <LiteBalanceDynamicBadge dynamic={data} /> : null;
}
