/*
 * Names the states and kinds found in affiliate records: invited users, campaigns and
 * transactions. The same names and values stand in affiliateEnums, and the types of both fit each
 * other only while the values agree, so a change here has to be made there too.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';

/**
 * Numbers here, strings in the sets below.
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
