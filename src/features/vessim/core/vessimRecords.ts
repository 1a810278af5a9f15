// Amounts are decimal texts in KXT, instants Unix seconds, addresses carry their checksum.

type VessimToken = {
  tokenId: string;
  name: string;
  description: string;
  contractUrl: string;
};

export type Vessim = {
  vessimId?: string;
  /** The primary address. */
  address?: string;
  /** The further ones. */
  addresses?: string[] | null;
  tokens?: VessimToken[] | null;
  hideHold?: boolean;
};

export type VessimDashboardData = { vessim: Vessim | null };

export type VessimSettings = { isVessimActionsAvailable: boolean; maxAddressCount?: number };

export type VessimLeaderboardEntry = { vessimId: string; holdAmount: string; isVerified?: boolean };

export type VessimStatsDetail = VessimLeaderboardEntry & {
  /** Below 1, nothing is earned. */
  holdLevel: number;
  claimableReward: string;
  holdingSince: number | null;
  lastClaimedAt: number | null;
};

/** What each hold level earns in a cycle, in percent. */
export type VessimStatsOverview = { rates: { level: number; percentage: string }[] };

/** The fund that pays the rewards. */
export type Vessimdrop = { paid: string; remaining: string };
