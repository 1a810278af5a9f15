/*
 * Describes rewards, referrals and found blocks together with the queries that read them. Single
 * answers go through poolQuery, and lists through poolPagedQuery with a fixed page size. Reads
 * that concern an account take `by`, from which urlBy chooses the account's own path or that of a
 * watcher link.
 */
import type {
  MiningPoolPayoutScheme,
  MiningPoolRewardStatus,
} from '#/shared/api/core/enums/miningPoolEnums';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import {
  type MiningPoolBy,
  miningPoolPath,
  poolPagedQuery,
  poolQuery,
  urlBy,
} from './miningPoolRequest';

/** In the account's reward currency. Days are those of UTC. */
export type MiningPoolRewardTotals = Record<
  'pending' | 'ticker' | 'today' | 'total' | 'yesterday',
  string
>;

export type MiningPoolReward = {
  id: string;
  /** Seconds since 1970. */
  createdAt: number;
  rewardSchema: MiningPoolPayoutScheme;
  /** The found block that it is a share of. */
  block: number | null;
  amount: string;
  ticker: string;
  status: MiningPoolRewardStatus;
};

export function miningPoolRewardsQuery({ by }: { by: MiningPoolBy }) {
  // The whole `by` is in the key, so totals seen through a link are cached apart from those the
  // owner sees.
  return poolQuery<MiningPoolRewardTotals>(
    queryKeyMake(miningPoolRewardsQuery, { by }),
    urlBy(by, '/rewards/total'),
  );
}

/** `from` and `to` are seconds since 1970. */
export function miningPoolRewardHistoryQuery(parameters: {
  by: MiningPoolBy;
  from?: number;
  to?: number;
}) {
  // `by` selects the path and the rest become search parameters, so { by, from: 100, to: 200 }
  // sends from=100 and to=200. The key takes all of them, which gives each period its own list of
  // pages.
  const { by, ...period } = parameters;
  return poolPagedQuery<MiningPoolReward>(
    queryKeyMake(miningPoolRewardHistoryQuery, parameters),
    urlBy(by, '/rewards', period),
    20,
  );
}

/** Earnings are in BTC. */
type MiningPoolReferralInfo = {
  referralLink?: string;
  referralCode?: string;
  count: number;
  earned: string;
  sharePercent?: string;
};
export type MiningPoolReferral = { id: string; name: string; createdAt: number; earned: string };

export function miningPoolReferralInfoQuery() {
  return poolQuery<MiningPoolReferralInfo>(
    queryKeyMake(miningPoolReferralInfoQuery),
    { path: miningPoolPath('/referral/info') },
    { isForUsers: true },
  );
}

export function miningPoolReferralListQuery() {
  return poolPagedQuery<MiningPoolReferral>(
    queryKeyMake(miningPoolReferralListQuery),
    { path: miningPoolPath('/referral/list') },
    10,
  );
}

export type MiningPoolBlock = {
  height: number;
  createdAt: number;
  amount: string;
  /**
   * The colours of the block rows are keyed by this union, so a new status needs a colour there as
   * well.
   */
  status: 'confirmed' | 'orphaned' | 'pending' | 'unknown';
};
export type MiningPoolSummary = {
  blocksCount?: number;
  hashrate: string;
  minersCount?: number;
  workersCount: number;
};

/**
 * Enabled without a login, in pages of five.
 */
export function miningPoolLandingBlocksQuery() {
  return poolPagedQuery<MiningPoolBlock>(
    queryKeyMake(miningPoolLandingBlocksQuery),
    { path: miningPoolPath('/blocks') },
    5,
  );
}

export function miningPoolLandingSummaryQuery() {
  return poolQuery<MiningPoolSummary>(queryKeyMake(miningPoolLandingSummaryQuery), {
    path: miningPoolPath('/summary'),
  });
}
