/*
 * Holds the string values of the mining pool: hashrate units, time frames, payouts, workers,
 * alerts, rewards and the links that let others watch. Every object has a type of the same name
 * derived from it, so the values and the type change together.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';

/**
 * Listed in rising order, each unit being 1000 times the one before: 1 'th' is 1000 'gh', or
 * 1000000 'mh'.
 */
export const MiningPoolHashrateUnit = {
  Hash: 'h',
  KiloHash: 'kh',
  MegaHash: 'mh',
  GigaHash: 'gh',
  TeraHash: 'th',
  PetaHash: 'ph',
  ExaHash: 'eh',
  ZettaHash: 'zh',
} as const;
export type MiningPoolHashrateUnit = EnumValue<typeof MiningPoolHashrateUnit>;

/**
 * A day is '24h' here, as in `MiningPoolWatcherLinkPeriod`, and not '1d'.
 */
export const MiningPoolTimeFrame = {
  FiveMinutes: '5m',
  OneHour: '1h',
  OneDay: '24h',
} as const;
export type MiningPoolTimeFrame = EnumValue<typeof MiningPoolTimeFrame>;

export const MiningPoolPayoutScheme = {
  Fpps: 'fpps',
  Pplns: 'pplns',
} as const;
export type MiningPoolPayoutScheme = EnumValue<typeof MiningPoolPayoutScheme>;

export const MiningPoolPayoutDestination = {
  MainBalance: 'main_balance',
  ExternalAddress: 'external_address',
} as const;
export type MiningPoolPayoutDestination = EnumValue<typeof MiningPoolPayoutDestination>;

export const MiningPoolWorkerStatus = {
  Unset: 'unset',
  Online: 'online',
  Low: 'low',
  Offline: 'offline',
  Unknown: 'unknown',
} as const;
export type MiningPoolWorkerStatus = EnumValue<typeof MiningPoolWorkerStatus>;

export const MiningPoolAlertType = {
  Percent: 'percent',
  Absolute: 'absolute',
} as const;
export type MiningPoolAlertType = EnumValue<typeof MiningPoolAlertType>;

/**
 * 'canceled' has one "l" here, while `EarnFixedPeriodicPayoutStatus` and
 * `CryptoCardTransactionStatus` spell it 'cancelled'.
 */
export const MiningPoolRewardStatus = {
  Pending: 'pending',
  ReadyToConfirm: 'ready_to_confirm',
  Successful: 'successful',
  Canceled: 'canceled',
} as const;
export type MiningPoolRewardStatus = EnumValue<typeof MiningPoolRewardStatus>;

export const MiningPoolWatcherLinkPermission = {
  Dashboard: 'dashboard',
  Rewards: 'rewards',
  Workers: 'workers',
} as const;
export type MiningPoolWatcherLinkPermission = EnumValue<typeof MiningPoolWatcherLinkPermission>;

/**
 * `Always` has no length, so code that reads a number and a unit from these values must treat it
 * separately.
 */
export const MiningPoolWatcherLinkPeriod = {
  OneHour: '1h',
  OneDay: '24h',
  SevenDays: '7d',
  Always: 'always',
} as const;
export type MiningPoolWatcherLinkPeriod = EnumValue<typeof MiningPoolWatcherLinkPeriod>;
