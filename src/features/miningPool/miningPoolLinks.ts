import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const miningPoolLinks: LinkPaths = {
  MiningPoolLanding: { path: 'mining-pool/landing', alias: ['mining-pool/overview'] },
  MiningPoolDashboard: 'mining-pool/dashboard',
  MiningPoolAccounts: 'mining-pool/accounts',
  MiningPoolAccountInfo: 'mining-pool/accounts/:accountName',
  MiningPoolRewards: 'mining-pool/rewards',
  MiningPoolWorkers: 'mining-pool/workers',
  MiningPoolWorkerPerformance: {
    path: 'mining-pool/performance',
    alias: ['mining-pool/performance/:workerName'],
  },
};
