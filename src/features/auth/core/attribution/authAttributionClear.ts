import { cookiesClear } from '#/shared/api/core/maintenance/cookies';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import {
  AUTH_ATTRIBUTION_COOKIE_AFFILIATE,
  AUTH_ATTRIBUTION_COOKIE_REFERRAL,
} from './AuthAttribution';
import { authAttributionQuery } from './authAttributionQuery';

/** Forgets the kept codes: they were used, or the user doesn't want them. */
export async function authAttributionClear(): Promise<void> {
  await cookiesClear([AUTH_ATTRIBUTION_COOKIE_AFFILIATE, AUTH_ATTRIBUTION_COOKIE_REFERRAL]);
  void queryInvalidate(authAttributionQuery());
}
