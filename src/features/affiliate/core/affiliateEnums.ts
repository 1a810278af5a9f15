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
export type AffiliateCampaignDuration = (typeof AFFILIATE_CAMPAIGN_DURATIONS)[number];
