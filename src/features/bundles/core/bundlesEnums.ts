/*
 * Gives bundles their own names for the server's plan statuses and intervals, and adds values that
 * belong to the app. Constants and types share a name, so one import serves as both.
 */
import {
  BundleInterval as ApiInterval,
  BundlePlanStatus,
} from '#/shared/api/core/enums/bundleEnums';
import type { EnumValue } from '#/shared/other/core/EnumValue';

/**
 * Adds a status that the shared enum lacks.
 */
export const BundleStatus = { ...BundlePlanStatus, Delisted: 'delisted' } as const;
export type BundleStatus = EnumValue<typeof BundleStatus>;

export const BundleInterval = {
  Hour1: ApiInterval.OneHour,
  Hour2: ApiInterval.TwoHours,
  Hour4: ApiInterval.FourHours,
  Hour12: ApiInterval.TwelveHours,
  Day: ApiInterval.OneDay,
  Week: ApiInterval.OneWeek,
  Month: ApiInterval.OneMonth,
} as const;
export type BundleInterval = EnumValue<typeof BundleInterval>;

/** The intervals that the app offers. Plans made elsewhere may have the others. */
export const BUNDLE_INTERVALS_OFFERED = [
  BundleInterval.Day,
  BundleInterval.Week,
  BundleInterval.Month,
] as const;
/**
 * Derived from the list above, so offering another interval there widens this type by itself.
 */
export type BundleIntervalOffered = (typeof BUNDLE_INTERVALS_OFFERED)[number];

/**
 * Not sent as it is: `bundlesPlansQuery` turns it into status words.
 */
export const BundlePlansFilter = { Ongoing: 'ongoing', Deactivated: 'deactivated' } as const;
export type BundlePlansFilter = EnumValue<typeof BundlePlansFilter>;

/** The ways of adding funds to the main balance. */
export const BundlesBalancesAction = {
  Convert: 'convert',
  Deposit: 'deposit',
  Transfer: 'transfer',
} as const;
export type BundlesBalancesAction = EnumValue<typeof BundlesBalancesAction>;
