/*
 * Reads the saved code back from the cookies and tells its kind by which cookie held it.
 */
import { cookiesGetByName } from '#/shared/api/core/maintenance/cookies';
import {
  AUTH_ATTRIBUTION_COOKIE_AFFILIATE,
  AUTH_ATTRIBUTION_COOKIE_REFERRAL,
  type AuthAttribution,
  AuthAttributionKind,
} from './AuthAttribution';

/** The kept code that counts: an affiliate's before another user's. */
export async function authAttributionGet(): Promise<AuthAttribution | undefined> {
  try {
    const affiliate = await cookiesGetByName(AUTH_ATTRIBUTION_COOKIE_AFFILIATE);
    if (affiliate) return { code: affiliate.value, kind: AuthAttributionKind.Affiliate };
    const referral = await cookiesGetByName(AUTH_ATTRIBUTION_COOKIE_REFERRAL);
    // Without this cookie either, the missing value itself is returned.
    return referral && { code: referral.value, kind: AuthAttributionKind.Referral };
  } catch {
    // Cookies that can't be read count as no code, so callers needn't handle a rejection.
    return undefined;
  }
}
