import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';

type Owned = { accountName: string };
/** With `linkId`, the account is seen through that watcher link. */
type Shown = { accountName?: string; linkId?: string };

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
    MiningPoolWorkers: (Shown & { status?: string }) | undefined;
    MiningPoolWorkerPerformance: Shown & { workerName: string };
  }
}

const lists = () => import('./screens/listScreens');
const settings = () => import('./screens/settingsScreens');
const workers = () => import('./screens/workerScreens');

export const miningPoolGroup: NavigationGroup = ({ features }) =>
  featureIsHiddenForever(features.miningPool) ? null : (
    <>
      {stackScreen({
        name: 'MiningPoolLanding',
        getComponent: () =>
          import('./screens/MiningPoolLandingScreen').then((m) => m.MiningPoolLandingScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'MiningPoolBlockHistory',
        getComponent: () => lists().then((m) => m.MiningPoolBlockHistoryScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'MiningPoolDashboard',
        getComponent: () =>
          import('./screens/MiningPoolDashboardScreen').then((m) => m.MiningPoolDashboardScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'MiningPoolAccounts',
        getComponent: () =>
          import('./screens/MiningPoolAccountsScreen').then((m) => m.MiningPoolAccountsScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'MiningPoolAccountInfo',
        getComponent: () =>
          import('./screens/MiningPoolAccountInfoScreen').then(
            (m) => m.MiningPoolAccountInfoScreen,
          ),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'MiningPoolLinkCreate',
        getComponent: () =>
          import('./screens/MiningPoolLinkCreateScreen').then((m) => m.MiningPoolLinkCreateScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'MiningPoolSettings',
        getComponent: () => settings().then((m) => m.MiningPoolSettingsScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'MiningPoolRewardCurrency',
        getComponent: () => settings().then((m) => m.MiningPoolRewardCurrencyScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'MiningPoolPayoutDestination',
        getComponent: () => settings().then((m) => m.MiningPoolPayoutDestinationScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'MiningPoolReferral',
        getComponent: () => lists().then((m) => m.MiningPoolReferralScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'MiningPoolRewards',
        getComponent: () => lists().then((m) => m.MiningPoolRewardsScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'MiningPoolWorkers',
        getComponent: () => workers().then((m) => m.MiningPoolWorkersScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'MiningPoolWorkerPerformance',
        getComponent: () => workers().then((m) => m.MiningPoolWorkerPerformanceScreen),
        options: NO_TITLE,
      })}
    </>
  );
