import { storage } from '#/shared/other/utils/storage/storage';
import { API_STORE_NAME } from '#/shared/other/utils/storage/storageNames';
import type { ApiSession } from './apiSessionTypes';
import type { ApiUser } from './apiSettingsTypes';
import { type ApiStoreFacts, apiStore } from './apiStore';

/** The stored session, or null when nobody is logged in. */
export function apiSession(): ApiSession | null {
  return apiStore.getState().session;
}

export function isLoggedIn(): boolean {
  return apiSession() !== null;
}

export function apiSessionFromUser(user: ApiUser): ApiSession {
  const { externalId, mainAccountExternalId, type } = user;
  return { externalId, mainAccountExternalId, type };
}

type HasExternalId = Pick<ApiSession, 'externalId'>;

/** Whether both are the same account, or nobody. Takes sessions and users. */
export function apiSessionIsSame(a: HasExternalId | null, b: HasExternalId | null): boolean {
  return a?.externalId === b?.externalId;
}

/** Whether both belong to one customer: the main account and its sub-accounts. */
export function apiSessionIsSameCustomer(a: ApiSession | null, b: ApiSession | null): boolean {
  const main = (session: ApiSession | null) =>
    session && (session.mainAccountExternalId ?? session.externalId);
  return main(a) === main(b);
}

/** What the windows of the app have stored last, which another one may have done. */
function stored(): Partial<ApiStoreFacts> {
  return JSON.parse(storage.getString(API_STORE_NAME) ?? 'null')?.state ?? {};
}

/** Whether another window of the app has stored another session than this one runs with. */
export function apiSessionIsOutdated(): boolean {
  return !apiSessionIsSame(stored().session ?? null, apiSession());
}

/** Whether a window of the app has asked for another account, and doesn't know yet if it got there. */
export function apiSessionIsSwitching(): boolean {
  return stored().isSwitchOpen === true;
}

/** Remembers for the next start that the exchange ended the session. */
export function apiSessionMarkTerminated(): void {
  apiStore.getState().actions.setIsSessionTerminated(true);
}

export function apiSessionIsTerminated(): boolean {
  return apiStore.getState().isSessionTerminated;
}
