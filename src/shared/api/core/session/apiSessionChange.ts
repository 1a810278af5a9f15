import { contextRun } from '#/platform/asyncContext';
import { toastInfoShow } from '#/shared/designSystem/components/toast/toastShow';
import { t } from '#/shared/localization/t';
import { apiRuntime } from '../http/apiRuntime';
import { type ApiScopeController, apiScopeWithTimeout } from '../http/apiScope';
import { queryReset } from '../query/queryReset';
import { queryUpdate } from '../query/queryUpdate';
import {
  apiSession,
  apiSessionFromUser,
  apiSessionIsSame,
  apiSessionIsSameCustomer,
  isLoggedIn,
} from './apiSession';
import { sessionAskNote, sessionDoubtNote, sessionIsDoubted } from './apiSessionDoubt';
import type { ApiSession } from './apiSessionTypes';
import { apiSettingsQuery, fetchApiSettings } from './apiSettingsQuery';
import type { ApiSettings } from './apiSettingsTypes';
import { apiStore, apiStoreActions } from './apiStore';
import { apiUser } from './apiUser';

/** Stores another session and tells the app, when it belongs to another account than before. */
export function apiSessionHandleChange(session: ApiSession | null): void {
  const { setSession, setIsSessionTerminated } = apiStoreActions();
  if (!session) setIsSessionTerminated(false);

  const sessionPrevious = apiSession();
  if (apiSessionIsSame(sessionPrevious, session)) return;

  setSession(session);
  const isSwitch = sessionPrevious !== null && apiSessionIsSameCustomer(sessionPrevious, session);
  // What begins with a session isn't part of what has changed it.
  contextRun(undefined, () => apiRuntime().onSessionChange({ isSwitch, session, sessionPrevious }));
}

let refresh: Promise<ApiSession | null> | null = null;
/** The session changed while a refresh ran, which may have read the state before the change. */
let isRefreshOutdated = false;
let refreshRequest: ApiScopeController | undefined;
let refreshAskedAt = 0;
/** After so many milliseconds its line may be dead: whoever else needs the answer has it asked for anew. */
const REFRESH_PATIENCE = 8_000;

/** Nobody waits for an answer that won't count. */
function refreshOutdate(): void {
  isRefreshOutdated = true;
  refreshRequest?.abort();
}

async function settingsFetchCurrent(): Promise<{ settings: ApiSettings; settle: () => void }> {
  for (;;) {
    isRefreshOutdated = false;
    const settle = sessionAskNote();
    const [scope, request] = apiScopeWithTimeout();
    refreshRequest = request;
    refreshAskedAt = performance.now();
    try {
      const settings = await fetchApiSettings({ scope });
      if (!isRefreshOutdated) return { settings, settle };
    } catch (error) {
      if (!isRefreshOutdated) throw error;
    } finally {
      request.done();
    }
  }
}

async function sessionRefresh(): Promise<ApiSession | null> {
  const { settings, settle } = await settingsFetchCurrent();
  const session = settings.user && apiSessionFromUser(settings.user);
  apiSessionHandleChange(session);
  settle();
  queryUpdate(apiSettingsQuery(), settings);
  return session;
}

/**
 * Reads from the exchange who is logged in: after signing in or out, or switching the account.
 * During a refresh it waits for that one, which reads once more.
 */
export function apiSessionInvalidate(): Promise<ApiSession | null> {
  refreshOutdate();
  return apiSessionAsk();
}

/**
 * The same for whoever only doubts it: a refresh under way goes on, since on a slow line none would ever come
 * to its end. `sessionIsDoubted` tells whether another one has to follow.
 */
export function apiSessionAsk(): Promise<ApiSession | null> {
  if (performance.now() > refreshAskedAt + REFRESH_PATIENCE) refreshOutdate();
  refresh ??= sessionRefresh().finally(() => {
    refresh = null;
  });
  return refresh;
}

/** Says whose account this is now, too: it may be another customer's. */
export function accountChangedText(text: string): string {
  const user = apiUser();
  const name = user?.alias ?? user?.nickname ?? user?.email;
  return `${text} ${t('accountSwitch.now', { name })}`;
}

let isSettling = false;

async function doubtsSettle(): Promise<void> {
  if (isSettling) return;
  isSettling = true;
  try {
    while (sessionIsDoubted()) {
      const known = apiSession();
      const session = await apiSessionAsk();
      // This window may be changing it, and says so by itself.
      const isOwn = apiStore.getState().isSwitchOpen;
      // Its screens have left, and whatever was typed there.
      if (known && session && !isOwn && !apiSessionIsSame(known, session)) {
        toastInfoShow(accountChangedText(t('accountSwitch.elsewhere')));
      }
    }
  } catch {
    // Whoever acts asks once more.
  } finally {
    isSettling = false;
  }
}

/** For whatever may have hidden that the session has changed. Asks now, so that the next press needn't wait. */
export function apiSessionDoubt(): void {
  sessionDoubtNote();
  if (isLoggedIn() && !apiStore.getState().isSwitchOpen) void doubtsSettle();
}

/** Ends the session on this phone, after the exchange has ended it. */
export function apiSessionDrop(): void {
  refreshOutdate();
  apiSessionHandleChange(null);
  queryReset(apiSettingsQuery());
}
