/*
 * Registers the auto-invest screens with the app's navigation. The declaration tells the type
 * checker which parameters each route takes, and the group ties the same names to their screens. A
 * new screen needs an entry in both.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen } from '#/shared/navigation/core/stackScreen';

/**
 * Merges with the shared `Routes` interface instead of replacing it, and leaves nothing behind at
 * run time. `undefined` stands for a route without parameters.
 */
declare module '#/shared/navigation/core/routes' {
  interface Routes {
    AutoInvestDetails: { externalId: string };
    AutoInvestPlanEdit: { externalId: string };
    AutoInvestPlanList: undefined;
    AutoInvestLanding: undefined;
    /** `ticker` is the currency to buy. */
    AutoInvestCreate: { ticker?: string } | undefined;
    AutoInvestSuccess: { externalId?: string };
    AutoInvestRecommendedCurrency: undefined;
  }
}

/**
 * Being a function of `t`, the group looks up its titles when it is called, not when the module
 * loads. Each `import()` sits in a function of its own, so naming a screen here doesn't load it
 * yet.
 */
export const autoInvestGroup: NavigationGroup = ({ t }) => (
  <>
    {routeScreen('AutoInvestDetails', () => import('./screens/AutoInvestDetailsScreen'))}
    {routeScreen('AutoInvestPlanEdit', () => import('./screens/AutoInvestPlanEditScreen'), {
      headerTitle: t('autoInvest.planEdit.headerTitle'),
    })}
    {routeScreen('AutoInvestPlanList', () => import('./screens/AutoInvestPlanListScreen'))}
    {routeScreen('AutoInvestLanding', () => import('./screens/AutoInvestLandingScreen'))}
    {routeScreen('AutoInvestCreate', () => import('./screens/AutoInvestCreateScreen'), {
      headerTitle: t('autoInvest.create.headerTitle'),
    })}
    {routeScreen('AutoInvestSuccess', () => import('./screens/AutoInvestSuccessScreen'))}
    {routeScreen(
      'AutoInvestRecommendedCurrency',
      () => import('./screens/AutoInvestRecommendedCurrencyScreen'),
      { headerTitle: t('autoInvest.historicalPerformance.headerTitle') },
    )}
  </>
);
