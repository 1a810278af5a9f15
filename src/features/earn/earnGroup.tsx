import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import type { EarnFixedPlan, EarnRateBand } from './core/api/earnFixedPlans';
import type { EarnFlexPlan } from './core/api/earnFlexPlans';
import type { EarnFilterTabs } from './core/EarnFilterTabs';

/** What the advanced settings hand back to the opening form. */
type FixedOptions = { periodicPayouts?: boolean; rewardPick?: string };

export type EarnFixedOpened = EarnFixedPlan & {
  allocatedBands: EarnRateBand[];
  amount: string;
  blendedApr: string | null;
  earn: string;
  payoutsCount?: number;
};

/** The plan's `amount` is what has been added. */
export type EarnFlexOpened = { oldAmount: string | undefined; plan: EarnFlexPlan };

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    EarnPlanDetails: { goBack?: boolean; id: string; ticker: string; type: string };
    EarnFlexWithdrawal: { ticker: string };
    EarnClosePlanSuccess: { amount: string; ticker: string; type: EarnFilterTabs };
    EarnFlexAccrual: { ticker: string };
    Earn: { subType?: EarnFilterTabs; type?: 'active' | 'available' } | undefined;
    EarnOpen: FixedOptions & { ticker: string; type?: EarnFilterTabs };
    EarnAdvancedSettings: FixedOptions & { amount: string; planId: string; ticker: string };
    EarnPlanSuccess:
      | { type: 'fixed'; fixed: EarnFixedOpened }
      | { type: 'flex'; flex: EarnFlexOpened };
    EarnFlexOpenLendingInfo: undefined;
    EarnLanding: undefined;
  }
}

export const earnGroup: NavigationGroup = () => null;
