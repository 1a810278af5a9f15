import { networkFetch } from '#/platform/networkFetch';
import { storage } from '#/shared/other/utils/storage/storage';
import { LOGOUT_OWED_KEY, LOGOUT_RUNNING_KEY } from '#/shared/other/utils/storage/storageNames';
import { apiAppHeaders } from './apiAppHeaders';
import { apiScopeWithTimeout } from './apiScope';
import { HttpStatus } from './HttpStatus';
import { httpAddress } from './httpAddress';

const TIMEOUT = 10_000;

let asking: Promise<boolean> | undefined;
let isConfirmed = false;

/**
 * Says that the user is signed out here though the exchange hasn't heard of it. Its cookie may still
 * open the account, so no request carries it until the exchange has ended the session.
 */
export function apiLogoutOwe(): void {
  if (!isConfirmed) storage.set(LOGOUT_OWED_KEY, 'true');
}

/** Runs the user's own logout, from the request to the end of the session here. */
export async function apiLogoutRun(logout: () => Promise<unknown>): Promise<void> {
  storage.set(LOGOUT_RUNNING_KEY, 'true');
  try {
    await logout();
  } finally {
    isConfirmed = false;
    storage.remove(LOGOUT_RUNNING_KEY);
  }
}

/** The exchange has ended the session of the logout that runs: nothing is owed for it. */
export function apiLogoutConfirm(): void {
  isConfirmed = true;
}

/** Whether the app was closed during such a logout. Only the exchange knows if it has heard of it. */
export function apiLogoutWasCut(): boolean {
  const wasCut = storage.remove(LOGOUT_RUNNING_KEY);
  if (wasCut) apiLogoutOwe();
  return wasCut;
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
    if (isSignedOut) storage.remove(LOGOUT_OWED_KEY);
    return isSignedOut;
  } catch {
    return false;
  } finally {
    done();
  }
}

/** Whether requests may carry the cookie. Tries an owed logout first. */
export async function apiLogoutIsSettled(): Promise<boolean> {
  if (!storage.getString(LOGOUT_OWED_KEY)) return true;
  asking ??= logoutAsk().finally(() => {
    asking = undefined;
  });
  return asking;
}
