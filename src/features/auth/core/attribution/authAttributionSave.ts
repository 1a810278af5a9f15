import { cookiesSet } from '#/shared/api/core/maintenance/cookies';
import { DURATION_DAY } from '#/shared/time/duration';

/** Who brought the user: another user or an affiliate. */
export enum AuthAttributionKind {
  Referral,
  Affiliate,
}

export type AuthAttribution = { code: string; kind: AuthAttributionKind };

export const AUTH_ATTRIBUTION_COOKIE_REFERRAL = 'referralCode';
export const AUTH_ATTRIBUTION_COOKIE_AFFILIATE = 'affiliateCode';

const COOKIES = {
  [AuthAttributionKind.Referral]: {
    name: AUTH_ATTRIBUTION_COOKIE_REFERRAL,
    lifetime: 90 * DURATION_DAY,
  },
  [AuthAttributionKind.Affiliate]: {
    name: AUTH_ATTRIBUTION_COOKIE_AFFILIATE,
    lifetime: 7 * DURATION_DAY,
  },
};

/** Keeps a code until the user registers. A code that can't be kept is lost without a word. */
export async function authAttributionSave({ code, kind }: AuthAttribution): Promise<void> {
  const { name, lifetime } = COOKIES[kind];
  await cookiesSet({ name, value: code, expires: new Date(Date.now() + lifetime) }).catch(() => {});
}
