/*
 * Puts an attribution code into the cookie that belongs to its kind, then records the time in the
 * auth store and has the attribution query read again.
 */
import { authStore } from '#/features/auth/core/store/authStore';
import { cookiesSet } from '#/shared/api/core/maintenance/cookies';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { DURATION_DAY } from '#/shared/time/duration';
import {
  AUTH_ATTRIBUTION_COOKIE_AFFILIATE,
  AUTH_ATTRIBUTION_COOKIE_REFERRAL,
  type AuthAttribution,
  AuthAttributionKind,
} from './AuthAttribution';
import { authAttributionQuery } from './authAttributionQuery';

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
  try {
    // One reading of the clock serves both the cookie's expiry and the stored time, so the two
    // can't drift apart.
    const now = Date.now();
    await cookiesSet({ name, value: code, expires: new Date(now + lifetime) });
    // Reached only once the cookie is written: a failed write leaves the earlier time in place.
    authStore.getState().actions.setAttributionArrivedAt(now);
    void queryInvalidate(authAttributionQuery());
  } catch {}
}
