/*
 * Lists the text values that the launchpad records use for project status, investor type and
 * vesting payment, each as a constant object with a union type of its values.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';

export const LaunchpadProjectStatus = {
  New: 'new',
  Published: 'published',
  Active: 'active',
  Voted: 'voted',
  Distributing: 'distributing',
  Distributed: 'distributed',
  Failed: 'failed',
} as const;
/**
 * The type shares the object's name, so one import serves both as value and as type.
 */
export type LaunchpadProjectStatus = EnumValue<typeof LaunchpadProjectStatus>;

export const LaunchpadInvestorType = {
  Investor: 'investor',
  TopInvestor: 'top_investor',
} as const;
export type LaunchpadInvestorType = EnumValue<typeof LaunchpadInvestorType>;

export const LaunchpadVestingPaymentStatus = {
  Pending: 'pending',
  Successful: 'successful',
  Paused: 'paused',
  Canceled: 'canceled',
} as const;
export type LaunchpadVestingPaymentStatus = EnumValue<typeof LaunchpadVestingPaymentStatus>;
