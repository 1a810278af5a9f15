import { useQuery } from '#/shared/api/core/query/useQuery';
import type { EarnFlexInvestment } from './api/earnFlexInvestments';
import { earnFlexPlanQuery } from './api/earnFlexPlans';

/** A position that tells no rate of its own earns what its plan pays. */
export function useEarnFlexRate({ maxRate, ticker }: EarnFlexInvestment): string | undefined {
  const plan = useQuery(earnFlexPlanQuery({ ticker }), { enabled: maxRate == null });
  return maxRate ?? plan.data?.maxRate;
}
