import type { EnumValue } from '#/shared/other/core/EnumValue';
/** Who brought the user: another user or an affiliate. */
export const AuthAttributionKind = {
  Referral: 0,
  Affiliate: 1,
} as const;
export type AuthAttributionKind = EnumValue<typeof AuthAttributionKind>;

export type AuthAttribution = { code: string; kind: AuthAttributionKind };

export const AUTH_ATTRIBUTION_COOKIE_REFERRAL = 'referralCode';
export const AUTH_ATTRIBUTION_COOKIE_AFFILIATE = 'affiliateCode';
