import { apiRuntime } from '../http/apiRuntime';
import { queryClient } from '../query/queryClient';
import { queryReset } from '../query/queryReset';
import { queryUpdate } from '../query/queryUpdate';
import { apiSession, apiSessionFromUser, apiSessionIsSame } from './apiSession';
import type { ApiSession } from './apiSessionTypes';
import { apiSettingsQuery, fetchApiSettings } from './apiSettingsQuery';
import type { ApiSettings } from './apiSettingsTypes';
import { apiStoreActions } from './apiStore';

/** Stores another session and tells the app, when it belongs to another account than before. */
export function apiSessionHandleChange(session: ApiSession | null): void {
  const { setSession, setIsSessionTerminated } = apiStoreActions();
  if (!session) setIsSessionTerminated(false);

  const sessionPrevious = apiSession();
  if (apiSessionIsSame(sessionPrevious, session)) return;

  setSession(session);
  const isSwitch = sessionPrevious !== null && session !== null;
  apiRuntime().onSessionChange({ isSwitch, session, sessionPrevious });
}

/** Writes fresh settings, and drops the answer of a request that was sent before them. */
function settingsReplace(settings: ApiSettings): void {
  const config = apiSettingsQuery();
  queryUpdate(config, settings);
  // After the write: whoever awaits the dropped request gets what was written.
  void queryClient.cancelQueries({ queryKey: config.queryKey, exact: true });
}

let isRefreshing = false;
/** The session changed while a refresh ran, which may have read the state before the change. */
let isRefreshOutdated = false;

async function settingsFetchCurrent(): Promise<ApiSettings> {
  for (;;) {
    isRefreshOutdated = false;
    try {
      const settings = await fetchApiSettings();
      if (!isRefreshOutdated) return settings;
    } catch (error) {
      if (!isRefreshOutdated) throw error;
    }
  }
}

/**
 * Reads from the exchange who is logged in: after signing in or out, or switching the account.
 * During a refresh it resolves with null at once, and the running one reads once more.
 */
export async function apiSessionInvalidate(): Promise<ApiSession | null> {
  if (isRefreshing) {
    isRefreshOutdated = true;
    return null;
  }

  isRefreshing = true;
  try {
    const settings = await settingsFetchCurrent();
    const session = settings.user && apiSessionFromUser(settings.user);
    apiSessionHandleChange(session);
    settingsReplace(settings);
    return session;
  } finally {
    isRefreshing = false;
  }
}

/** Ends the session on this phone, after the exchange has ended it. */
export function apiSessionDrop(): void {
  isRefreshOutdated = true;
  apiSessionHandleChange(null);
  queryReset(apiSettingsQuery());
}
