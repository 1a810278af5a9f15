/*
 * Holds the values of the two earn products, flex and fixed. Flex sets are numbers, and fixed sets
 * are strings except for the plan status. The two products therefore can't share comparisons even
 * where the keys agree, as with `Active` or `Invest`. Each object also gives its name to a type.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';

/**
 * `Closed` is 0 and therefore falsy: a truthiness check can't tell a closed investment from a
 * missing status, so compare with the constant or with undefined.
 */
export const EarnFlexInvestmentStatus = {
  Closed: 0,
  Active: 1,
} as const;
export type EarnFlexInvestmentStatus = EnumValue<typeof EarnFlexInvestmentStatus>;

/**
 * `Pending` is 0, so the same care applies: `status || fallback` would replace a pending accrual's
 * status.
 */
export const EarnFlexAccrualStatus = {
  Pending: 0,
  Processed: 1,
} as const;
export type EarnFlexAccrualStatus = EnumValue<typeof EarnFlexAccrualStatus>;

export const EarnFlexOperationType = {
  Invest: 1,
  Reinvest: 2,
  WithdrawFromInvestment: 3,
  DailyEarning: 4,
  CloseInvestment: 5,
  OpenInvestment: 6,
} as const;
export type EarnFlexOperationType = EnumValue<typeof EarnFlexOperationType>;

/**
 * Numbered from 1, unlike the flex statuses, where `Active` is also 1 but 0 is a valid value too.
 */
export const EarnFixedPlanStatus = {
  Active: 1,
  NoCoins: 2,
  Inactive: 3,
  Pause: 4,
} as const;
export type EarnFixedPlanStatus = EnumValue<typeof EarnFixedPlanStatus>;

export const EarnFixedInvestmentStatus = {
  Active: 'active',
  Closed: 'closed',
} as const;
export type EarnFixedInvestmentStatus = EnumValue<typeof EarnFixedInvestmentStatus>;

/**
 * Tells how an investment ended, which `EarnFixedInvestmentStatus` can't: its 'closed' covers both
 * 'completed' and 'closed_early'.
 */
export const EarnFixedInvestmentResult = {
  Completed: 'completed',
  ClosedEarly: 'closed_early',
} as const;
export type EarnFixedInvestmentResult = EnumValue<typeof EarnFixedInvestmentResult>;

export const EarnFixedPeriodicPayoutStatus = {
  Pending: 'pending',
  Paid: 'paid',
  Cancelled: 'cancelled',
} as const;
export type EarnFixedPeriodicPayoutStatus = EnumValue<typeof EarnFixedPeriodicPayoutStatus>;

export const EarnFixedCloseFeeReason = {
  Applies: 'applies',
  NoFee: 'no_fee',
  WaiverPassed: 'waiver_passed',
  NoPayoutYet: 'no_payout_yet',
} as const;
export type EarnFixedCloseFeeReason = EnumValue<typeof EarnFixedCloseFeeReason>;

/**
 * Fees have entries of their own, apart from the payment or closure they relate to, so
 * 'interest_payment' and 'interest_payment_fee' are two operations. Match whole values, because
 * the first is a prefix of the second.
 */
export const EarnFixedOperationType = {
  Invest: 'invest',
  PeriodicPayout: 'periodic_payout',
  InterestPayment: 'interest_payment',
  CloseInvestment: 'close_investment',
  EarlyClosureRefund: 'early_closure_refund',
  EarlyUnlockFee: 'early_unlock_fee',
  InterestPaymentFee: 'interest_payment_fee',
} as const;
export type EarnFixedOperationType = EnumValue<typeof EarnFixedOperationType>;

export const EarnRewardCurrencyEditBlockedReason = {
  AccrualInProgress: 'accrual_in_progress',
  PayoutInProgress: 'payout_in_progress',
  ConversionInProgress: 'conversion_in_progress',
} as const;
export type EarnRewardCurrencyEditBlockedReason = EnumValue<
  typeof EarnRewardCurrencyEditBlockedReason
>;
