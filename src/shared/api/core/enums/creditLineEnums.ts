/*
 * Holds the values that describe credit lines, their funding and their transactions. Operations
 * are numbers while the other sets are strings, and each object doubles as a type of the same
 * name.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';

export const CreditLineTransactionOperation = {
  Deposit: 1,
  Funding: 2,
  Close: 3,
} as const;
export type CreditLineTransactionOperation = EnumValue<typeof CreditLineTransactionOperation>;

/**
 * The value of `Closed` is 'close', unlike the 'closed' of `CryptoCardStatus`, so compare with the
 * constant and not with a typed-out word.
 */
export const CreditLineStatus = {
  Active: 'active',
  Unpaid: 'unpaid',
  Closing: 'closing',
  Closed: 'close',
} as const;
export type CreditLineStatus = EnumValue<typeof CreditLineStatus>;

export const CreditLineFundingType = {
  Fixed: 'fixed',
  KpiBased: 'kpi_based',
} as const;
export type CreditLineFundingType = EnumValue<typeof CreditLineFundingType>;

export const CreditLineFundingVolumeSource = {
  Spot: 'spot',
  Futures: 'futures',
  SpotFutures: 'spot_futures',
} as const;
export type CreditLineFundingVolumeSource = EnumValue<typeof CreditLineFundingVolumeSource>;

/**
 * Two values mean failure: a check for `Failed` alone misses 'failed_insufficient_funds'.
 */
export const CreditLineTransactionStatus = {
  Success: 'success',
  Failed: 'failed',
  FailedInsufficientFunds: 'failed_insufficient_funds',
} as const;
export type CreditLineTransactionStatus = EnumValue<typeof CreditLineTransactionStatus>;
