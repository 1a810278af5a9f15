/*
 * Names the fixed words of the offer: how a quote and its payment stand, why one is refused or
 * cancelled, where a campaign came from, and the colour of the timer. Each constant object shares
 * its name with a type made from its values, so one import serves both for comparing and for
 * typing.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';

/**
 * When a payment is followed up, `Paid` alone counts as success. Once no payable quote is left,
 * `Expired` has its own message and the remaining states are told as cancelled.
 */
export const RfqQuoteStatus = {
  AutoCancelled: 'auto_cancelled',
  Cancelled: 'cancelled',
  Expired: 'expired',
  Paid: 'paid',
  Unpaid: 'unpaid',
} as const;
export type RfqQuoteStatus = EnumValue<typeof RfqQuoteStatus>;

/** How the latest attempt to pay a quote stands, while the quote is unpaid. */
export const RfqPaymentStatus = { Declined: 'declined', Processing: 'processing' } as const;
export type RfqPaymentStatus = EnumValue<typeof RfqPaymentStatus>;

export const RfqIneligibilityReason = {
  AlreadyHasBuyCrypto: 'already_has_buy_crypto',
  AlreadyHasQuote: 'already_has_quote',
  FeatureDisabled: 'feature_disabled',
  NotEligibleWindow: 'not_eligible_window',
  SubAccount: 'sub_account',
} as const;
export type RfqIneligibilityReason = EnumValue<typeof RfqIneligibilityReason>;

/** Why the exchange cancelled a quote when it was to be paid. */
export const RfqAutoCancelReason = {
  NoPaymentMethods: 'no_payment_methods',
  PairUnavailableInRegion: 'pair_unavailable_in_region',
  RfqDisabledInRegion: 'rfq_disabled_in_region',
} as const;
export type RfqAutoCancelReason = EnumValue<typeof RfqAutoCancelReason>;

export const RfqAttributionSource = { AppsFlyer: 'apps_flyer' } as const;
export type RfqAttributionSource = EnumValue<typeof RfqAttributionSource>;

/**
 * Green holds down to 300 seconds left; 299 is already red.
 */
export const RfqTimerBucket = { Green: 'green', Red: 'red' } as const;
export type RfqTimerBucket = EnumValue<typeof RfqTimerBucket>;
