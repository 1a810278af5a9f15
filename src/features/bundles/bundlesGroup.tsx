import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { StackGroup, stackScreen } from '#/shared/navigation/core/stackScreen';

declare module '#/shared/navigation/core/routes' {
  // In these routes `bundleId` is the id of a plan.
  interface Routes {
    BundlesHome: { initialTab?: 'availablePlans' | 'myPlans' } | undefined;
    BundlesPresetDetail: { presetId: string };
    BundlesPlanDetail: { bundleId: string };
    BundlesCreateStep1: { presetId: string };
    BundlesCreateStep2: { amount: string; presetId: string };
    BundlesSuccess: { bundleId: string };
    BundlesEditStep1: { bundleId: string };
    /** Without an amount the plan keeps its own. */
    BundlesEditStep2: { amount?: string; bundleId: string };
  }
}

export const bundlesGroup: NavigationGroup = () => (
  <StackGroup screenOptions={NO_TITLE}>
    {stackScreen({
      name: 'BundlesHome',
      getComponent: () => import('./screens/BundlesHomeScreen').then((m) => m.BundlesHomeScreen),
    })}
    {stackScreen({
      name: 'BundlesPresetDetail',
      getComponent: () =>
        import('./screens/BundlesPresetDetailScreen').then((m) => m.BundlesPresetDetailScreen),
    })}
    {stackScreen({
      name: 'BundlesPlanDetail',
      getComponent: () =>
        import('./screens/BundlesPlanDetailScreen').then((m) => m.BundlesPlanDetailScreen),
    })}
    {stackScreen({
      name: 'BundlesCreateStep1',
      getComponent: () => import('./screens/createScreens').then((m) => m.BundlesCreateStep1Screen),
    })}
    {stackScreen({
      name: 'BundlesCreateStep2',
      getComponent: () => import('./screens/createScreens').then((m) => m.BundlesCreateStep2Screen),
    })}
    {stackScreen({
      name: 'BundlesSuccess',
      getComponent: () => import('./screens/createScreens').then((m) => m.BundlesSuccessScreen),
    })}
    {stackScreen({
      name: 'BundlesEditStep1',
      getComponent: () => import('./screens/editScreens').then((m) => m.BundlesEditStep1Screen),
    })}
    {stackScreen({
      name: 'BundlesEditStep2',
      getComponent: () => import('./screens/editScreens').then((m) => m.BundlesEditStep2Screen),
    })}
  </StackGroup>
);
