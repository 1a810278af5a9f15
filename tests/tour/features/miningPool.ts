import { Pool } from '../../../exchange/features/miningPool/Pool';
import type { Stops } from '../Stop';

const params = { accountName: 'northfarm' };

export const stops: Stops = {
  HistoryMiningPoolRewardDetails: {
    params: ({ account, exchange }) => ({
      id: exchange.product(Pool).of(account)[0]!.rewards.at(-1)!.id,
    }),
  },
  // The sample name of a worker looks like a text's key.
  MiningPoolDashboard: { expected: /northfarm\.worker1/ },
  MiningPoolAccounts: { params },
  MiningPoolAccountInfo: { params },
  MiningPoolLinkCreate: { params },
  MiningPoolSettings: { params },
  MiningPoolRewardCurrency: { params },
  MiningPoolPayoutDestination: { params },
  MiningPoolRewards: { params: { accountName: 'garage' } },
  MiningPoolWorkerPerformance: { params: { ...params, workerName: 'rig05' } },
};
