import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  type EarnFixedPlan,
  type EarnFixedProfit,
  earnFixedPlanProfitQuery,
} from './api/earnFixedPlans';
import { earnRewardCurrencySettingsQuery } from './api/earnRewardCurrency';
import { earnFixedInterest, fixedSchema } from './earnOpenRules';
import { earnRewardCurrencyForPlan } from './earnRewardCurrency';

type Entered = {
  amount: string;
  /** False while the user is still typing. */
  isSettled: boolean;
  periodicPayouts?: boolean;
  plan: EarnFixedPlan | undefined;
  rewardPick?: string;
  ticker: string;
};

/** What the choices made for a fixed plan come to, as the exchange works it out. */
export function useEarnFixedDraft({
  amount,
  isSettled,
  periodicPayouts,
  plan,
  rewardPick,
  ticker,
}: Entered) {
  const isLoggedIn = useIsLoggedIn();
  const isPeriodic =
    periodicPayouts === true && plan !== undefined && plan.periodicPayoutsAvailable !== false;
  const canAsk =
    isLoggedIn && plan !== undefined && amount !== '' && !fixedSchema({ amount, plan });
  const query = earnFixedPlanProfitQuery({
    amount,
    id: plan?.id ?? '',
    periodicPayouts: isPeriodic,
  });
  const forecast = useQuery(query, {
    enabled: canAsk && isSettled,
    placeholderData: (previous) => previous,
    // Rates and the holder's bonus may have changed since the same amount was last asked about.
    staleTime: 0,
  });
  const settings = useQuery(earnRewardCurrencySettingsQuery());
  const reward = earnRewardCurrencyForPlan(settings.data, plan?.id, ticker);

  const hasFailed = canAsk && (forecast.isError || (settings.isError && !settings.data));
  const isCurrent =
    canAsk &&
    isSettled &&
    forecast.isSuccess &&
    !forecast.isPlaceholderData &&
    !forecast.isFetching &&
    settings.data !== undefined;
  const withInterest = (told: EarnFixedProfit) => ({
    ...told,
    profit: told.profit ?? (plan && earnFixedInterest(amount, plan, told)),
  });
  const lastProfit =
    canAsk && !hasFailed && forecast.data ? withInterest(forecast.data) : undefined;
  const profit = isCurrent ? lastProfit : undefined;
  return {
    /** Of this very amount, plan and flag: the only one that may be confirmed. */
    profit,
    canOpen: canAsk && settings.data !== undefined,
    /** The same, for whoever goes on before it is there. */
    profitRead: async () => profit ?? withInterest(await queryFetch(query)),
    /** Keeps the figures from jumping while the next ones are on their way. */
    lastProfit,
    isLoading: canAsk && !isCurrent && !hasFailed,
    hasFailed,
    error: forecast.error,
    retry: () => Promise.all([forecast.refetch(), settings.refetch()]),
    isPeriodic,
    /** Asked for its terms, the exchange has named none. */
    hasNoPayouts: isPeriodic && profit !== undefined && !profit.periodic,
    reward,
    rewardTicker: reward.isEditable && rewardPick ? rewardPick : reward.ticker,
  };
}
