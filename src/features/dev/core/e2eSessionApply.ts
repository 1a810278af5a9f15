/*
 * Signs in by writing a link's cookies to the cookie store and asking for the session until there
 * is one. A malformed link throws before anything is written, a refused one after the last
 * attempt.
 */
import { cookieStoreWrite } from '#/platform/cookieStore';
import { apiSessionInvalidate } from '#/shared/api/core/session/apiSessionChange';
import type { ApiSession } from '#/shared/api/core/session/apiSessionTypes';
import { envServer } from '#/shared/env/utils/envServer';
import { sleep } from '#/shared/other/core/sleep';
import { type E2eCookie, e2eCookieHeader, e2eCookiesRead } from './e2eCookies';

const ATTEMPTS = 15;
const ATTEMPT_DELAY = 300;

function addressOf({ domain }: E2eCookie): string {
  return domain ? `https://${domain.replace(/^\./, '')}` : envServer().frontend;
}

/** Signs the app in with the cookies of a test's link, once the exchange accepts them. */
export async function e2eSessionApply(parameter: string | undefined): Promise<ApiSession> {
  const cookies = e2eCookiesRead(parameter);
  for (let attempt = 0; attempt < ATTEMPTS; attempt += 1) {
    // The first attempt starts at once, which leaves at most 14 waits. The cookies are written
    // again in each round.
    if (attempt > 0) await sleep(ATTEMPT_DELAY);
    for (const cookie of cookies) cookieStoreWrite(addressOf(cookie), e2eCookieHeader(cookie));
    const session = await apiSessionInvalidate();
    if (session) return session;
  }
  throw new Error('Backend did not accept the e2e session cookies');
}
