import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';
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
    EarnOpen: FixedOptions & { planId?: string; ticker: string; type?: EarnFilterTabs };
    EarnAdvancedSettings: FixedOptions & { amount: string; planId: string; ticker: string };
    EarnPlanSuccess:
      | { type: 'fixed'; fixed: EarnFixedOpened }
      | { type: 'flex'; flex: EarnFlexOpened };
    EarnFlexOpenLendingInfo: undefined;
    EarnLanding: undefined;
  }
}

async function settingsCloseReport(ticker: string): Promise<void> {
  const capture = await import('./utils/earnCapture');
  capture.earnCaptureSettingsClick(capture.EarnCaptureSettingsAction.Close, ticker);
}

/** Plans that exist can be followed and closed even where earning is hidden for good. */
export const earnGroup: NavigationGroup = ({ features, t }) => (
  <>
    {stackScreen({
      name: 'EarnPlanDetails',
      getComponent: () =>
        import('./screens/EarnPlanDetailsScreen').then((m) => m.EarnPlanDetailsScreen),
      options: { headerTitle: t('lendingDetails.heading') },
    })}
    {stackScreen({
      name: 'EarnFlexWithdrawal',
      getComponent: () =>
        import('./screens/EarnFlexWithdrawalScreen').then((m) => m.EarnFlexWithdrawalScreen),
      options: { headerTitle: t('screens.earn.v2.withdrawal.heading') },
    })}
    {stackScreen({
      name: 'EarnClosePlanSuccess',
      getComponent: () =>
        import('./screens/EarnClosePlanSuccessScreen').then((m) => m.EarnClosePlanSuccessScreen),
      options: NO_TITLE,
    })}
    {!featureIsHiddenForever(features.earn) && (
      <>
        {stackScreen({
          name: 'Earn',
          getComponent: () => import('./screens/EarnScreen').then((m) => m.EarnScreen),
          options: NO_TITLE,
        })}
        {stackScreen({
          name: 'EarnOpen',
          getId: ({ params }) => params.ticker,
          getComponent: () => import('./screens/EarnOpenScreen').then((m) => m.EarnOpenScreen),
          options: { headerTitle: t('screens.earn.v2.open.heading') },
        })}
        {stackScreen({
          name: 'EarnAdvancedSettings',
          getComponent: () =>
            import('./screens/EarnAdvancedSettingsScreen').then(
              (m) => m.EarnAdvancedSettingsScreen,
            ),
          options: { headerTitle: t('earn.advancedSettings.heading') },
          listeners: ({ route }: { route: { params: { ticker: string } } }) => ({
            beforeRemove: () => void settingsCloseReport(route.params.ticker),
          }),
        })}
        {stackScreen({
          name: 'EarnPlanSuccess',
          getComponent: () =>
            import('./screens/EarnPlanSuccessScreen').then((m) => m.EarnPlanSuccessScreen),
          options: NO_TITLE,
        })}
        {stackScreen({
          name: 'EarnFlexOpenLendingInfo',
          getComponent: () =>
            import('./screens/EarnFlexOpenLendingInfoScreen').then(
              (m) => m.EarnFlexOpenLendingInfoScreen,
            ),
          options: { headerTitle: t('screens.earn.v2.openFlexInfo.heading') },
        })}
        {stackScreen({
          name: 'EarnLanding',
          getComponent: () =>
            import('./screens/EarnLandingScreen').then((m) => m.EarnLandingScreen),
          options: { headerTitle: t('home.product.lending') },
        })}
        {stackScreen({
          name: 'EarnFlexAccrual',
          getComponent: () =>
            import('./screens/EarnFlexAccrualScreen').then((m) => m.EarnFlexAccrualScreen),
          options: NO_TITLE,
        })}
      </>
    )}
  </>
);
