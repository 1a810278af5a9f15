import { Pool } from '../../../exchange/features/miningPool/Pool';
import type { Lookup, Stops } from '../Stop';

const params = { accountName: 'northfarm' };

/** Another phone pays out to the balance, in another currency, and gives the account a note. */
function changedElsewhere({ account, exchange }: Lookup) {
  const pool = exchange.product(Pool).get(account, params.accountName);
  pool.address = null;
  pool.ticker = pool.ticker === 'BTC' ? 'USDT' : 'BTC';
  pool.note = `Hall ${pool.ticker}`;
}

export const stops: Stops = {
  HistoryMiningPoolRewardDetails: {
    params: ({ account, exchange }) => ({
      id: exchange.product(Pool).of(account)[0]!.rewards.at(-1)!.id,
    }),
  },
  // The sample name of a worker looks like a text's key.
  MiningPoolDashboard: { expected: /northfarm\.worker1/ },
  MiningPoolAccounts: { params, later: changedElsewhere },
  MiningPoolAccountInfo: { params, later: changedElsewhere },
  MiningPoolLinkCreate: { params },
  MiningPoolSettings: { params, later: changedElsewhere },
  MiningPoolRewardCurrency: { params, later: changedElsewhere },
  MiningPoolPayoutDestination: { params, later: changedElsewhere },
  MiningPoolRewards: { params: { accountName: 'garage' } },
  MiningPoolWorkerPerformance: { params: { ...params, workerName: 'rig05' } },
};
