/** Who brought the user: another user or an affiliate. */
export enum AuthAttributionKind {
  Referral,
  Affiliate,
}

export type AuthAttribution = { code: string; kind: AuthAttributionKind };

export const AUTH_ATTRIBUTION_COOKIE_REFERRAL = 'referralCode';
export const AUTH_ATTRIBUTION_COOKIE_AFFILIATE = 'affiliateCode';
