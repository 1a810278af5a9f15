/*
 * Holds the fixed words for bundle presets, plans, intervals, performance ranges, transactions and
 * sorting. Each constant object shares its name with a type built from it through `EnumValue`, so
 * one import serves both as a value and as a type. `as const` is what keeps the literals: without
 * it each property would widen to `string`.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';

export const BundlePresetStatus = {
  Published: 'published',
  Draft: 'draft',
  Delisted: 'delisted',
} as const;
export type BundlePresetStatus = EnumValue<typeof BundlePresetStatus>;

export const BundlePlanStatus = {
  Active: 'active',
  Pause: 'pause',
  Inactive: 'inactive',
  Unavailable: 'unavailable',
} as const;
export type BundlePlanStatus = EnumValue<typeof BundlePlanStatus>;

/**
 * Two letters against one tell a month from a minute: `OneMonth` is '1mo' and `OneMinute` is '1m'.
 * Compare whole values, as a test for the prefix '1m' would match both.
 */
export const BundleInterval = {
  OneMinute: '1m',
  OneHour: '1h',
  TwoHours: '2h',
  FourHours: '4h',
  TwelveHours: '12h',
  OneDay: '1d',
  OneWeek: '1w',
  OneMonth: '1mo',
} as const;
export type BundleInterval = EnumValue<typeof BundleInterval>;

/**
 * A day is '24h' here but '1d' in `BundleInterval`, so a value of one set can't simply be passed
 * on as the other, although both contain '1mo'.
 */
export const BundlePerformanceRange = {
  TwentyFourHours: '24h',
  OneMonth: '1mo',
  SixMonths: '6mo',
  OneYear: '1y',
  TwoYears: '2y',
} as const;
export type BundlePerformanceRange = EnumValue<typeof BundlePerformanceRange>;

export const BundleTransactionStatus = {
  Successful: 'successful',
  Unsuccessful: 'unsuccessful',
} as const;
export type BundleTransactionStatus = EnumValue<typeof BundleTransactionStatus>;

/** The values are keys of texts. */
export const BundlePlanReason = {
  PausedByUser: 'bundles.bundlePausedByUser',
  PausedByExecutionFailures: 'bundles.bundlePausedByExecutionFailures',
  DeactivatedByUser: 'bundles.bundleDeactivatedByUser',
} as const;
export type BundlePlanReason = EnumValue<typeof BundlePlanReason>;

export const BundlePresetSortBy = {
  Title: 'title',
  CreatedAt: 'createdAt',
  UpdatedAt: 'updatedAt',
} as const;
export type BundlePresetSortBy = EnumValue<typeof BundlePresetSortBy>;

export const BundleSortOrder = {
  Asc: 'asc',
  Desc: 'desc',
} as const;
export type BundleSortOrder = EnumValue<typeof BundleSortOrder>;
