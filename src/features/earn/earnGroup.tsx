/*
 * Declares the earning screens and the params they take, and registers them with the navigator.
 * Screens are imported lazily. Details, withdrawal and the closing result are registered in any
 * case, the rest only while earning isn't hidden for good. The opening form and its advanced
 * settings pass the same options back and forth through their params.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen, stackScreen } from '#/shared/navigation/core/stackScreen';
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
  earn?: string;
  payoutsCount?: number;
};

/** The plan's `amount` is what has been added. */
export type EarnFlexOpened = { oldAmount: string | undefined; plan: EarnFlexPlan };

/**
 * Merges these routes into the shared map, so their names and params are type-checked wherever
 * that map is used.
 */
declare module '#/shared/navigation/core/routes' {
  interface Routes {
    EarnPlanDetails: { goBack?: boolean; id: string; ticker: string; type: string };
    EarnFlexWithdrawal: { ticker: string };
    EarnClosePlanSuccess: { amount: string; ticker: string; type: EarnFilterTabs };
    EarnFlexAccrual: { ticker: string };
    Earn: { subType?: EarnFilterTabs; type?: 'active' | 'available' } | undefined;
    /**
     * The options are absent until the advanced settings return them; `ticker` is needed from the
     * start, as it identifies the form.
     */
    EarnOpen: FixedOptions & { planId?: string; ticker: string; type?: EarnFilterTabs };
    EarnAdvancedSettings: FixedOptions & { amount: string; planId: string; ticker: string };
    /**
     * `type` tells which of the two results is there, so check it before reading `fixed` or
     * `flex`.
     */
    EarnPlanSuccess:
      | { type: 'fixed'; fixed: EarnFixedOpened }
      | { type: 'flex'; flex: EarnFlexOpened };
    EarnFlexOpenLendingInfo: undefined;
    EarnLanding: undefined;
  }
}

/**
 * The capture module is loaded only when the settings close, so it adds nothing to the loading of
 * this group.
 */
async function settingsCloseReport(ticker: string): Promise<void> {
  const capture = await import('./utils/earnCapture');
  capture.earnCaptureSettingsClick(capture.EarnCaptureSettingsAction.Close, ticker);
}

/** Plans that exist can be followed and closed even where earning is hidden for good. */
export const earnGroup: NavigationGroup = ({ features, t }) => (
  <>
    {routeScreen('EarnPlanDetails', () => import('./screens/EarnPlanDetailsScreen'), {
      headerTitle: t('lendingDetails.heading'),
    })}
    {routeScreen('EarnFlexWithdrawal', () => import('./screens/EarnFlexWithdrawalScreen'), {
      headerTitle: t('screens.earn.v2.withdrawal.heading'),
    })}
    {routeScreen('EarnClosePlanSuccess', () => import('./screens/EarnClosePlanSuccessScreen'))}
    {!featureIsHiddenForever(features.earn) && (
      <>
        {routeScreen('Earn', () => import('./screens/EarnScreen'))}
        {stackScreen({
          name: 'EarnOpen',
          // One form per ticker: the same ticker leads back to the form that is open, another gets
          // its own. The advanced settings must therefore return with the ticker they were given.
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
            // Runs however the screen is left, after saving as well as on going back. The report
            // isn't awaited, so it can't delay the closing.
            beforeRemove: () => void settingsCloseReport(route.params.ticker),
          }),
        })}
        {routeScreen('EarnPlanSuccess', () => import('./screens/EarnPlanSuccessScreen'))}
        {routeScreen(
          'EarnFlexOpenLendingInfo',
          () => import('./screens/EarnFlexOpenLendingInfoScreen'),
          { headerTitle: t('screens.earn.v2.openFlexInfo.heading') },
        )}
        {routeScreen('EarnLanding', () => import('./screens/EarnLandingScreen'), {
          headerTitle: t('home.product.lending'),
        })}
        {routeScreen('EarnFlexAccrual', () => import('./screens/EarnFlexAccrualScreen'))}
      </>
    )}
  </>
);
