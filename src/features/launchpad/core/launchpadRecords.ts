// Amounts are in the region's stable coin unless they are called tokens; dates in Unix seconds.
import type {
  LaunchpadInvestorType,
  LaunchpadProjectStatus,
  LaunchpadVestingPaymentStatus,
} from '#/features/launchpad/core/launchpadEnums';

/** `value` is the percent of the tokens that is released then. */
export type LaunchpadVestingEntry = { date: number; value: string };

export type LaunchpadInvestor = { type: LaunchpadInvestorType; avatar: string; name: string };

export type LaunchpadProject = {
  slug: string;
  status: LaunchpadProjectStatus;
  name: string;
  logo?: string;
  description?: string;
  token: string;
  /** The decimals that a vote may have. The number 0 sets no limit; the text "0" does. */
  decimal: number | string;
  distributionPrice: string;
  goal?: string;
  minAmount?: string;
  votes: string | number;
  /** How long the voting lasts, in seconds. */
  votingTime?: number;
  publishAt?: number;
  votingStartAt?: number;
  votingEndAt?: number;
  siteLink?: string;
  whitePaperLink?: string;
  additionalInfoLink?: string;
  socials: { name: string; link: string }[];
  /** The release at the distribution, and then every later one. */
  vesting: LaunchpadVestingEntry[];
  investors: LaunchpadInvestor[];
};

type LaunchpadRelease = {
  date: number;
  percent: string;
  tokens: string;
  status: LaunchpadVestingPaymentStatus;
};

export type LaunchpadUserProject = {
  slug: string;
  /** "0" without a vote. */
  voteAmount: string;
  isSubscribed: boolean;
  notifyTradeOpen: boolean;
  /** The extra allocation that the user's SBT grants. */
  additionalAllocationPercent?: string;
  promotionPercent?: string;
  isBanned: boolean;
  /** What became of the vote, once the voting is over. */
  outcome?: { spent: string; returned: string; tokens: string; releases: LaunchpadRelease[] };
};

/** A holding level: the KXT that it takes, and the most that it may vote in a project. */
export type LaunchpadLevel = { level: number; hold?: string; allocation?: string };

export type LaunchpadInfo = {
  raised?: string;
  projectCount?: number;
  participantCount?: number;
  levels?: LaunchpadLevel[];
};

export type LaunchpadTicker = { ticker: string; name: string; image: string };
