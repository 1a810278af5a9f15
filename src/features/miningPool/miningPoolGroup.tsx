/*
 * Declares the mining pool's routes with their parameters and registers a screen for each of them.
 * Screens are given as functions that import them, so their code is loaded on demand. A route
 * needs both an entry in `Routes` and a `routeScreen` line under the same name.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';

type Owned = { accountName: string };
/** With `linkId`, the account is seen through that watcher link. */
type Shown = { accountName?: string; linkId?: string };

/**
 * Merges these routes into the app's shared `Routes` interface, so that navigation to them is
 * type-checked elsewhere too.
 */
declare module '#/shared/navigation/core/routes' {
  interface Routes {
    MiningPoolLanding: { referralCode?: string } | undefined;
    MiningPoolBlockHistory: undefined;
    MiningPoolDashboard: Shown | undefined;
    MiningPoolAccounts: Shown | undefined;
    MiningPoolAccountInfo: Owned;
    /** With `linkId`, that link is edited. */
    MiningPoolLinkCreate: Owned & { linkId?: string };
    MiningPoolSettings: Owned;
    MiningPoolRewardCurrency: Owned;
    MiningPoolPayoutDestination: Owned;
    MiningPoolReferral: undefined;
    MiningPoolRewards: Shown | undefined;
    /**
     * `status` is a plain string here, and a link's query can also supply it; nothing at this
     * point ensures that it is a known worker status.
     */
    MiningPoolWorkers: (Shown & { status?: string }) | undefined;
    MiningPoolWorkerPerformance: Shown & { workerName: string };
  }
}

/**
 * Several routes share each of these three imports, as one module holds more than one screen.
 */
const lists = () => import('./screens/listScreens');
const settings = () => import('./screens/settingsScreens');
const workers = () => import('./screens/workerScreens');

/**
 * When the feature is hidden forever, none of the routes is registered, so nothing may navigate to
 * them then.
 */
export const miningPoolGroup: NavigationGroup = ({ features }) =>
  featureIsHiddenForever(features.miningPool) ? null : (
    <>
      {routeScreen('MiningPoolLanding', () => import('./screens/MiningPoolLandingScreen'))}
      {routeScreen('MiningPoolBlockHistory', lists)}
      {routeScreen('MiningPoolDashboard', () => import('./screens/MiningPoolDashboardScreen'))}
      {routeScreen('MiningPoolAccounts', () => import('./screens/MiningPoolAccountsScreen'))}
      {routeScreen('MiningPoolAccountInfo', () => import('./screens/MiningPoolAccountInfoScreen'))}
      {routeScreen('MiningPoolLinkCreate', () => import('./screens/MiningPoolLinkCreateScreen'))}
      {routeScreen('MiningPoolSettings', settings)}
      {routeScreen('MiningPoolRewardCurrency', settings)}
      {routeScreen('MiningPoolPayoutDestination', settings)}
      {routeScreen('MiningPoolReferral', lists)}
      {routeScreen('MiningPoolRewards', lists)}
      {routeScreen('MiningPoolWorkers', workers)}
      {routeScreen('MiningPoolWorkerPerformance', workers)}
    </>
  );
