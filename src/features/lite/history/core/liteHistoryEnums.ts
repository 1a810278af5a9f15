import type { EnumValue } from '#/shared/other/core/EnumValue';

/** How an amount is written; money that only changes its balance has no sign. */
export const LiteHistorySign = { Minus: 'minus', None: 'none', Plus: 'plus' } as const;
export type LiteHistorySign = EnumValue<typeof LiteHistorySign>;

export const LiteHistoryDirection = {
  Received: 'received',
  Sent: 'sent',
  /** Between the user's own balances. */
  Transferred: 'transferred',
} as const;
export type LiteHistoryDirection = EnumValue<typeof LiteHistoryDirection>;

/** What a row marks; a completed one needs no mark. */
export const LiteHistoryRowStatus = {
  Cancelled: 'cancelled',
  Pending: 'pending',
  Refunded: 'refunded',
  Uncredited: 'uncredited',
  /** The exchange has one that the app doesn't know: the record needn't be done. */
  Unknown: 'unknown',
} as const;
export type LiteHistoryRowStatus = EnumValue<typeof LiteHistoryRowStatus>;

export const LiteHistoryMoneyStatus = {
  Cancelled: 'cancelled',
  Completed: 'completed',
  Pending: 'pending',
  /** A deposit that is in no balance, and can be asked back. */
  Uncredited: 'uncredited',
} as const;
export type LiteHistoryMoneyStatus = EnumValue<typeof LiteHistoryMoneyStatus>;

export const LiteHistoryMoneyKind = {
  AffiliateReward: 'affiliateReward',
  BuyCrypto: 'buyCrypto',
  CodeActivated: 'codeActivated',
  CodeCreated: 'codeCreated',
  CryptoDeposit: 'cryptoDeposit',
  CryptoWithdraw: 'cryptoWithdraw',
  FiatDeposit: 'fiatDeposit',
  FiatWithdraw: 'fiatWithdraw',
  FromBot: 'fromBot',
  FromCognara: 'fromCognara',
  FromCollateral: 'fromCollateral',
  FromKxtBoost: 'fromKxtBoost',
  FromSpot: 'fromSpot',
  FromSubAccount: 'fromSubAccount',
  MiningPoolReward: 'miningPoolReward',
  Other: 'other',
  P2pDeposit: 'p2pDeposit',
  P2pWithdraw: 'p2pWithdraw',
  QuicksendIn: 'quicksendIn',
  QuicksendOut: 'quicksendOut',
  ReferralReward: 'referralReward',
  ToBot: 'toBot',
  ToCognara: 'toCognara',
  ToCollateral: 'toCollateral',
  ToKxtBoost: 'toKxtBoost',
  ToSpot: 'toSpot',
  ToSubAccount: 'toSubAccount',
} as const;
export type LiteHistoryMoneyKind = EnumValue<typeof LiteHistoryMoneyKind>;

/** Where a row of money opens. */
export const LiteHistoryMoneyDetailsType = {
  Bot: 'bot',
  Cognara: 'cognara',
  Deposit: 'deposit',
  KxtBoost: 'kxtBoost',
  MiningPoolReward: 'miningPoolReward',
  Transfer: 'transfer',
  Withdraw: 'withdraw',
} as const;
export type LiteHistoryMoneyDetailsType = EnumValue<typeof LiteHistoryMoneyDetailsType>;

export const LiteHistoryEarnKind = {
  Bonus: 'bonus',
  Closed: 'closed',
  ClosedEarly: 'closedEarly',
  EarlyUnlockFee: 'earlyUnlockFee',
  InterestPaymentFee: 'interestPaymentFee',
  Opened: 'opened',
  Other: 'other',
  PartialRedeem: 'partialRedeem',
  PeriodicPayout: 'periodicPayout',
  ReinvestedReward: 'reinvestedReward',
  Reward: 'reward',
  TopUp: 'topUp',
} as const;
export type LiteHistoryEarnKind = EnumValue<typeof LiteHistoryEarnKind>;

export const LiteHistoryEarnPlanKind = { Fixed: 'fixed', Flexible: 'flexible' } as const;
export type LiteHistoryEarnPlanKind = EnumValue<typeof LiteHistoryEarnPlanKind>;

export const LiteHistoryEarnPlanState = { Active: 'active', Closed: 'closed' } as const;
export type LiteHistoryEarnPlanState = EnumValue<typeof LiteHistoryEarnPlanState>;

/** Each has a list of its own on the exchange. */
export const LiteHistoryEarnRequestDirection = {
  Bonus: 'bonus',
  MovedToPlan: 'movedToPlan',
  ReceivedFromPlan: 'receivedFromPlan',
  Reward: 'reward',
} as const;
export type LiteHistoryEarnRequestDirection = EnumValue<typeof LiteHistoryEarnRequestDirection>;

/** What the user chooses from. */
export const LiteHistoryEarnDirectionFilter = {
  MovedToPlan: 'movedToPlan',
  ReceivedFromPlan: 'receivedFromPlan',
  Reward: 'reward',
} as const;
export type LiteHistoryEarnDirectionFilter = EnumValue<typeof LiteHistoryEarnDirectionFilter>;
