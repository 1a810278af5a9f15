import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    AutoInvestDetails: { externalId: string };
    AutoInvestPlanEdit: { externalId: string };
    AutoInvestPlanList: undefined;
    AutoInvestLanding: undefined;
    /** `ticker` is the currency to buy. */
    AutoInvestCreate: { ticker?: string } | undefined;
    AutoInvestSuccess: { externalId: string };
    AutoInvestRecommendedCurrency: undefined;
  }
}

export const autoInvestGroup: NavigationGroup = ({ t }) => (
  <>
    {stackScreen({
      name: 'AutoInvestDetails',
      getComponent: () =>
        import('./screens/AutoInvestDetailsScreen').then((m) => m.AutoInvestDetailsScreen),
      options: NO_TITLE,
    })}
    {stackScreen({
      name: 'AutoInvestPlanEdit',
      getComponent: () =>
        import('./screens/AutoInvestPlanEditScreen').then((m) => m.AutoInvestPlanEditScreen),
      options: { headerTitle: t('autoInvest.planEdit.headerTitle') },
    })}
    {stackScreen({
      name: 'AutoInvestPlanList',
      getComponent: () =>
        import('./screens/AutoInvestPlanListScreen').then((m) => m.AutoInvestPlanListScreen),
      options: NO_TITLE,
    })}
    {stackScreen({
      name: 'AutoInvestLanding',
      getComponent: () =>
        import('./screens/AutoInvestLandingScreen').then((m) => m.AutoInvestLandingScreen),
      options: NO_TITLE,
    })}
    {stackScreen({
      name: 'AutoInvestCreate',
      getComponent: () =>
        import('./screens/AutoInvestCreateScreen').then((m) => m.AutoInvestCreateScreen),
      options: { headerTitle: t('autoInvest.create.headerTitle') },
    })}
    {stackScreen({
      name: 'AutoInvestSuccess',
      getComponent: () =>
        import('./screens/AutoInvestSuccessScreen').then((m) => m.AutoInvestSuccessScreen),
      options: NO_TITLE,
    })}
    {stackScreen({
      name: 'AutoInvestRecommendedCurrency',
      getComponent: () =>
        import('./screens/AutoInvestRecommendedCurrencyScreen').then(
          (m) => m.AutoInvestRecommendedCurrencyScreen,
        ),
      options: { headerTitle: t('autoInvest.historicalPerformance.headerTitle') },
    })}
  </>
);
