/*
 * Brings the rest of the app in line when a session starts, resumes or ends: the login flag, the
 * cookies, the sockets and the cached queries. Start and resume both open the sockets, but only a
 * start empties the cache.
 */
import { generalStoreActions } from '#/shared/other/store/generalStore';
import { cookiesNotifyLogOut, cookiesNotifySessionResume } from '../maintenance/cookies';
import { queryCacheClear } from '../query/queryCacheClear';
import { queryPersistedCacheClear } from '../query/queryPersister';
import { socketBackConnectionAllow, socketBackConnectionForbid } from '../socketEvent/socketBack';
import {
  socketTradeAuthorizeAllow,
  socketTradeAuthorizeForbid,
} from '../socketTrade/socketTradeAuthorize';
import type { ApiSession, ApiSessionNotice } from './apiSessionTypes';

function socketsAllow(): void {
  socketTradeAuthorizeAllow();
  void socketBackConnectionAllow();
}

function socketsForbid(): void {
  socketTradeAuthorizeForbid();
  socketBackConnectionForbid();
}

/**
 * The returned promise is that of the persisted copy alone.
 */
function cacheForget(): Promise<void> {
  queryCacheClear();
  return queryPersistedCacheClear();
}

export function apiNotifySessionStart(): Promise<void> {
  generalStoreActions().setIsLoggedIn(true);
  socketsAllow();
  return cacheForget();
}

/**
 * The same session goes on, so what was cached for it stays.
 */
export function apiNotifySessionResume(session: ApiSession): void {
  generalStoreActions().setIsLoggedIn(true);
  cookiesNotifySessionResume(session);
  socketsAllow();
}

/** Of a switch, the start of the next session that follows at once does the rest. */
export async function apiNotifySessionEnd({
  isSwitch,
}: Pick<ApiSessionNotice, 'isSwitch'>): Promise<void> {
  cookiesNotifyLogOut();
  socketsForbid();
  // In a switch the flag stays true, and the cache is left for `apiNotifySessionStart` to empty.
  if (isSwitch) return;
  generalStoreActions().setIsLoggedIn(false);
  await cacheForget();
}
