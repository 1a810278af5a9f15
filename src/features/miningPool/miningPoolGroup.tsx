import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    MiningPoolLanding: { referralCode?: string } | undefined;
    MiningPoolDashboard: { accountName?: string; linkId?: string } | undefined;
    MiningPoolAccounts: { accountName?: string } | undefined;
    MiningPoolAccountInfo: { accountName: string };
    MiningPoolRewards: { accountName?: string; linkId?: string } | undefined;
    MiningPoolWorkers: { accountName?: string; linkId?: string } | undefined;
    MiningPoolWorkerPerformance: { accountName?: string; linkId?: string; workerName: string };
  }
}

export const miningPoolGroup: NavigationGroup = () => null;
