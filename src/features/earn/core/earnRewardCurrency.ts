import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { Decimal } from '#/shared/other/decimal';
import {
  type EarnRewardCurrencyLimits,
  type EarnRewardCurrencySetting,
  earnRewardCurrencyClearMutation,
  earnRewardCurrencySetMutation,
  earnRewardCurrencySettingsQuery,
} from './api/earnRewardCurrency';

export type EarnRewardCurrency = { defaultTicker: string; isEditable: boolean; ticker: string };

export function earnRewardCurrencyForPlan(
  settings: EarnRewardCurrencySetting[] | undefined,
  planId: string | undefined,
  planTicker: string,
): EarnRewardCurrency {
  const setting = planId ? settings?.find((each) => each.planId === planId) : undefined;
  const defaultTicker = setting?.defaultCurrencyTicker ?? planTicker;
  return {
    defaultTicker,
    isEditable: setting?.editable !== false,
    ticker: setting?.rewardCurrencyTicker ?? defaultTicker,
  };
}

/** `rate` is what one unit of the amount is worth in the currency of the limits; 0 if unknown. */
export function earnRewardCurrencyIsWithinLimits(
  amount: string,
  rate: Decimal.Value,
  limits: EarnRewardCurrencyLimits | undefined,
): boolean {
  if (!limits || !amount || new Decimal(rate).isZero()) return true;
  const worth = new Decimal(amount).times(rate);
  return !worth.lt(limits.minAmount) && !worth.gt(limits.maxAmount);
}

/** Stores the user's pick for a plan, if it is a change. The disclaimer must have been accepted. */
export async function earnRewardCurrencySave(
  planId: string,
  reward: EarnRewardCurrency,
  pick: string,
): Promise<void> {
  if (pick === reward.ticker) return;
  if (pick === reward.defaultTicker) {
    return mutationExecute(earnRewardCurrencyClearMutation(), { planId });
  }
  const choice = { disclaimerAccepted: true, planId, rewardCurrencyTicker: pick };
  return mutationExecute(earnRewardCurrencySetMutation(), choice);
}

export function useEarnRewardCurrencyTicker() {
  const { data: settings } = useQuery(earnRewardCurrencySettingsQuery());
  return {
    /** Nothing while the plan pays in its own reward currency. */
    earnRewardCurrencyTickerGet: (investment: { planId: string; ticker: string }) => {
      const reward = earnRewardCurrencyForPlan(settings, investment.planId, investment.ticker);
      return reward.ticker === reward.defaultTicker ? undefined : reward.ticker;
    },
  };
}
