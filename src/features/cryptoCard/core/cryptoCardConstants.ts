/*
 * Gathers the intervals, limits, identifiers and string enums that the crypto card code shares. An
 * enum here is a constant object plus a type of the same name, so one import serves as both value
 * and type.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';

export const CRYPTO_CARD_ACCOUNT_POLL_INTERVAL = 5_000;
export const CRYPTO_CARD_ACCOUNT_REVERIFICATION_POLL_INTERVAL = 30_000;
export const CRYPTO_CARD_3DS_POLL_INTERVAL = 5_000;
export const CRYPTO_CARD_DASHBOARD_3DS_EXPIRATION = 15 * 60_000;

/**
 * Takes the place of a real id in the card that cryptoCardDisposablePlaceholder builds.
 * cryptoCardIsPlaceholder compares against it, so no issued card may carry this id.
 */
export const CRYPTO_CARD_DISPOSABLE_PLACEHOLDER_ID = 'disposable';

export const CRYPTO_CARD_CASHBACK_CLAIM_MIN_EUR = 5;
export const CRYPTO_CARD_CASHBACK_USE_GLOBAL_PERCENT = 'use_global_cashback_percent';
export const CRYPTO_CARD_GLOBAL_CASHBACK_FEATURE = 'global_cashback';

export const CRYPTO_CARD_PIZZA_DAY_ACTIVITY = 'bitcoin_pizza_day';
export const CRYPTO_CARD_PIZZA_DAY_BTC_AMOUNT = 0.001;

/** A card's picture, in points; the proportions are those of a bank card. */
export const CRYPTO_CARD_WIDTH = 308;
export const CRYPTO_CARD_HEIGHT = 194;

/** How many transactions the widget lists until the user chooses. */
export const CRYPTO_CARD_DASHBOARD_TRANSACTION_LIMIT = 5;

/**
 * Without `as const` the values would widen to string, and the type below would accept any text.
 */
export const CryptoCardPromoLabel = {
  TorvaneMembership: 'torvane_store_discount',
  TorvaneTicketsDiscount: 'torvane_tickets_discount',
  TorvanePhoto: 'torvane_photo_discount',
  MaresolTicketsDiscount: 'maresol_tickets_discount',
  NordPass: 'nord_pass_discount',
  NordVpn: 'nord_vpn_discount',
  Saily: 'saily_discount',
} as const;
export type CryptoCardPromoLabel = EnumValue<typeof CryptoCardPromoLabel>;

/**
 * cryptoCardStore keeps these strings in the saved widgets, so a renamed value no longer matches
 * what a device has stored.
 */
export const CryptoCardDashboardWidgetType = {
  AutoInvest: 'autoInvest',
  Referral: 'referral',
  SpendAnalytics: 'spendAnalytics',
  TotalWealth: 'totalWealth',
  Transactions: 'transactions',
} as const;
export type CryptoCardDashboardWidgetType = EnumValue<typeof CryptoCardDashboardWidgetType>;

export const CryptoCardProgressStep = {
  ActivateCard: 'activateCard',
  ApplyForAccount: 'applyForAccount',
  PassKyc: 'passKyc',
  PlatformPay: 'platformPay',
} as const;
export type CryptoCardProgressStep = EnumValue<typeof CryptoCardProgressStep>;
