/*
 * Maps link paths to mining pool routes and names the parameters each link may carry. The keys are
 * route names and the parameter names match those of the routes, so a rename has to be made in
 * both places.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const miningPoolLinks = linkPathsMake({
  MiningPoolLanding: {
    path: 'mining-pool/landing',
    alias: ['mining-pool/overview'],
    texts: ['referralCode'],
  },
  MiningPoolDashboard: { path: 'mining-pool/dashboard', query: ['accountName', 'linkId'] },
  MiningPoolAccounts: { path: 'mining-pool/accounts', query: ['accountName', 'linkId'] },
  MiningPoolAccountInfo: 'mining-pool/accounts/:accountName',
  MiningPoolRewards: { path: 'mining-pool/rewards', query: ['accountName', 'linkId'] },
  MiningPoolWorkers: { path: 'mining-pool/workers', query: ['accountName', 'linkId', 'status'] },
  MiningPoolWorkerPerformance: {
    path: 'mining-pool/performance/:workerName',
    query: ['accountName', 'linkId'],
  },
});
