/*
 * Republishes shared API enums under the names used in this feature, each as a constant and a type
 * of the same name, so one import serves for values and for annotations. Those that only rename
 * are the very same object, so their members equal the shared ones. A narrower status object and
 * the tabs for reward currencies are built here.
 */
import {
  EarnFixedInvestmentResult,
  EarnFixedPeriodicPayoutStatus,
  EarnFlexOperationType,
  EarnRewardCurrencyEditBlockedReason,
  EarnFixedInvestmentStatus as InvestmentStatus,
} from '#/shared/api/core/enums/earnEnums';
import type { EnumValue } from '#/shared/other/core/EnumValue';

export const EarnFixedPayoutStatus = EarnFixedPeriodicPayoutStatus;
export type EarnFixedPayoutStatus = EnumValue<typeof EarnFixedPayoutStatus>;

/**
 * Holds just two statuses, with the shared values; `HistoryEarnFixedStatus` carries the whole
 * shared enum.
 */
export const EarnFixedInvestmentStatus = {
  ACTIVE: InvestmentStatus.Active,
  CLOSED: InvestmentStatus.Closed,
} as const;
export type EarnFixedInvestmentStatus = EnumValue<typeof EarnFixedInvestmentStatus>;

export const HistoryEarnFixedStatus = InvestmentStatus;
export type HistoryEarnFixedStatus = EnumValue<typeof HistoryEarnFixedStatus>;

export const HistoryEarnFixedResult = EarnFixedInvestmentResult;
export type HistoryEarnFixedResult = EnumValue<typeof HistoryEarnFixedResult>;

export const FlexOperationType = EarnFlexOperationType;
export type FlexOperationType = EnumValue<typeof FlexOperationType>;

export const EarnRewardCurrencyBlockedReason = EarnRewardCurrencyEditBlockedReason;
export type EarnRewardCurrencyBlockedReason = EnumValue<typeof EarnRewardCurrencyBlockedReason>;

export const EarnRewardCurrencyTab = { All: 'all', Crypto: 'crypto', Stable: 'stable' } as const;
export type EarnRewardCurrencyTab = EnumValue<typeof EarnRewardCurrencyTab>;
