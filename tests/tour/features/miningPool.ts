import type { Stops } from '../Stop';

const params = { accountName: 'northfarm' };

export const stops: Stops = {
  MiningPoolAccounts: { params },
  MiningPoolAccountInfo: { params },
  MiningPoolLinkCreate: { params },
  MiningPoolSettings: { params },
  MiningPoolRewardCurrency: { params },
  MiningPoolPayoutDestination: { params },
  MiningPoolRewards: { params: { accountName: 'garage' } },
  MiningPoolWorkerPerformance: { params: { ...params, workerName: 'rig05' } },
};
