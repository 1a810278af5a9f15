/*
 * Names the fixed values that the affiliate code shares: tabs, chart measures, campaign terms and
 * the states of users, campaigns and payments. Each object has a type of the same name that is the
 * union of its values, so one import serves both as value and as type. The `as const` is what
 * keeps the values literal; without it the unions would widen to plain strings or numbers.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';

export const AffiliateTab = {
  Overview: 'overview',
  Campaigns: 'campaigns',
  Payments: 'payments',
} as const;
export type AffiliateTab = EnumValue<typeof AffiliateTab>;

/** Each value is also the counter's field in a conversion point. */
export const AffiliateConversionMetrics = {
  FirstDeposits: 'firstDeposits',
  FirstTrades: 'firstTrades',
  KycPasses: 'kycPasses',
  LinkClicks: 'linkClicks',
  SignUps: 'signUps',
} as const;
export type AffiliateConversionMetrics = EnumValue<typeof AffiliateConversionMetrics>;

/** Each value is also the measure's field in a statistics point. */
export const AffiliateStatisticsChartType = {
  Profit: 'earn',
  Traders: 'tradingUsers',
  Volume: 'tradingVolume',
} as const;
export type AffiliateStatisticsChartType = EnumValue<typeof AffiliateStatisticsChartType>;

/** How long an invited user keeps the discount. */
export const AFFILIATE_CAMPAIGN_DURATIONS = ['1M', '2M', '3M', '6M', '1Y', 'unlimited'] as const;
/**
 * Taken from the list above, so a duration added there widens the type by itself.
 */
export type AffiliateCampaignDuration = (typeof AFFILIATE_CAMPAIGN_DURATIONS)[number];

/**
 * Numbers, unlike the other sets here. None of them is 0, so a status that is present is also
 * truthy.
 */
export const InvitedUserStatus = {
  SignedUp: 1,
  PassedKYC: 2,
  Ftd: 3,
  Ftt: 4,
  Inactive: 5,
} as const;
export type InvitedUserStatus = EnumValue<typeof InvitedUserStatus>;

export const AffiliateCampaignStatus = {
  Active: 'active',
  Paused: 'paused',
} as const;
export type AffiliateCampaignStatus = EnumValue<typeof AffiliateCampaignStatus>;

export const AffiliateCampaignType = {
  Primary: 'primary',
  General: 'general',
  Referral: 'referral',
} as const;
export type AffiliateCampaignType = EnumValue<typeof AffiliateCampaignType>;

/**
 * The values are the strings that a payment's transactions carry; their spelling with underscores
 * differs from the keys and has to stay as it is.
 */
export const AffiliateTransactionStatus = {
  Success: 'success',
  Partially: 'partially',
  Unconfirmed: 'unconfirmed',
  Canceled: 'canceled',
  Pending: 'pending',
  AmlFrozen: 'aml_frozen',
  Uncredited: 'uncredited',
  TravelRuleFrozen: 'travel_rule_frozen',
  TravelRuleProcessing: 'travel_rule_processing',
  CreditedPending: 'credited_pending',
} as const;
export type AffiliateTransactionStatus = EnumValue<typeof AffiliateTransactionStatus>;
