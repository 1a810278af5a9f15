/*
 * Declares the routes for bundles with their params and registers a screen for each. Screens are
 * given as import functions, so a module is loaded only when asked for, and the create and edit
 * steps share modules.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen } from '#/shared/navigation/core/stackScreen';

/**
 * Merges into the shared `Routes` interface and exists only for the type checker. A route added
 * here also has to be registered below under the same name to be reachable.
 */
declare module '#/shared/navigation/core/routes' {
  // In these routes `bundleId` is the id of a plan.
  interface Routes {
    BundlesHome: { initialTab?: 'availablePlans' | 'myPlans' } | undefined;
    BundlesPresetDetail: { presetId: string };
    BundlesPlanDetail: { bundleId: string };
    BundlesCreateStep1: { presetId: string };
    BundlesCreateStep2: { amount: string; presetId: string };
    /**
     * The id may be absent, so the success screen can't count on having a plan to point to.
     */
    BundlesSuccess: { bundleId?: string };
    BundlesEditStep1: { bundleId: string };
    /** Without an amount the plan keeps its own. */
    BundlesEditStep2: { amount?: string; bundleId: string };
  }
}

export const bundlesGroup: NavigationGroup = () => (
  <>
    {routeScreen('BundlesHome', () => import('./screens/BundlesHomeScreen'))}
    {routeScreen('BundlesPresetDetail', () => import('./screens/BundlesPresetDetailScreen'))}
    {routeScreen('BundlesPlanDetail', () => import('./screens/BundlesPlanDetailScreen'))}
    {routeScreen('BundlesCreateStep1', () => import('./screens/createScreens'))}
    {routeScreen('BundlesCreateStep2', () => import('./screens/createScreens'))}
    {routeScreen('BundlesSuccess', () => import('./screens/createScreens'))}
    {routeScreen('BundlesEditStep1', () => import('./screens/editScreens'))}
    {routeScreen('BundlesEditStep2', () => import('./screens/editScreens'))}
  </>
);
