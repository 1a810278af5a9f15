import { networkFetch } from '#/platform/networkFetch';
import { storage } from '#/shared/other/utils/storage/storage';
import { apiAppHeaders } from './apiAppHeaders';
import { apiScopeWithTimeout } from './apiScope';
import { HttpStatus } from './HttpStatus';
import { httpAddress } from './httpAddress';

const KEY = 'api.logoutOwed';
const TIMEOUT = 10_000;

let asking: Promise<boolean> | undefined;
let isConfirmed = false;

/**
 * Says that the user is signed out here though the exchange hasn't heard of it. Its cookie may still
 * open the account, so no request carries it until the exchange has ended the session.
 */
export function apiLogoutOwe(): void {
  if (!isConfirmed) storage.set(KEY, 'true');
}

/** Runs the end of a session whose logout the exchange has just confirmed: nothing is owed for it. */
export async function apiLogoutConfirmed(sessionEnd: () => Promise<unknown>): Promise<void> {
  isConfirmed = true;
  try {
    await sessionEnd();
  } finally {
    isConfirmed = false;
  }
}

async function logoutAsk(): Promise<boolean> {
  const [scope, { done }] = apiScopeWithTimeout(TIMEOUT);
  try {
    const { ok, status } = await networkFetch(httpAddress({ path: '/logout' }), {
      method: 'POST',
      headers: apiAppHeaders(),
      credentials: 'include',
      signal: scope.signal,
    });
    const isSignedOut = ok || status === HttpStatus.Unauthorized;
    if (isSignedOut) storage.remove(KEY);
    return isSignedOut;
  } catch {
    return false;
  } finally {
    done();
  }
}

/** Whether requests may carry the cookie. Tries an owed logout first. */
export async function apiLogoutIsSettled(): Promise<boolean> {
  if (!storage.getString(KEY)) return true;
  asking ??= logoutAsk().finally(() => {
    asking = undefined;
  });
  return asking;
}
