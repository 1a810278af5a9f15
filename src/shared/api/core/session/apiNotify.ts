import { cookieStoreWrite } from '#/platform/cookieStore';
import type { AppUpdate } from '#/shared/env/core/AppUpdate';
import { envVersionLessThan } from '#/shared/env/core/envVersion';
import { envServer } from '#/shared/env/utils/envServer';
import { generalStoreActions } from '#/shared/other/store/generalStore';
import { storage } from '#/shared/other/utils/storage/storage';
import { cookiesNotifyLogOut, cookiesNotifySessionResume } from '../maintenance/cookies';
import { queryCacheClear } from '../query/queryCacheClear';
import { QUERY_CACHE_KEY, queryPersistedCacheClear } from '../query/queryPersister';
import { socketBackConnectionAllow, socketBackConnectionForbid } from '../socketEvent/socketBack';
import {
  socketTradeAuthorizeAllow,
  socketTradeAuthorizeForbid,
} from '../socketTrade/socketTradeAuthorize';
import type { ApiSession, ApiSessionNotice } from './apiSessionTypes';

/** Earlier versions set these for the whole host. */
const HOST_COOKIES = [
  'user',
  'kxLang',
  'kxAppTheme',
  'kxAppMode',
  'kx-analytics',
  'affiliateCode',
  'referralCode',
];

function socketsAllow(): void {
  socketTradeAuthorizeAllow();
  void socketBackConnectionAllow();
}

function socketsForbid(): void {
  socketTradeAuthorizeForbid();
  socketBackConnectionForbid();
}

function cacheForget(): Promise<void> {
  queryCacheClear();
  return queryPersistedCacheClear();
}

export function apiNotifySessionStart(): Promise<void> {
  generalStoreActions().setIsLoggedIn(true);
  socketsAllow();
  return cacheForget();
}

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
  if (isSwitch) return;
  generalStoreActions().setIsLoggedIn(false);
  await cacheForget();
}

function hostCookiesExpire(): void {
  const address = envServer().frontend;
  const { hostname } = new URL(address);
  for (const name of HOST_COOKIES) {
    cookieStoreWrite(address, `${name}=; Max-Age=0; Domain=${hostname}; path=/`);
  }
}

/** The first start after an update of the app. */
export function apiNotifyAppUpdate({ versionPrevious }: AppUpdate): void {
  if (envVersionLessThan(versionPrevious, '3.90.0')) hostCookiesExpire();
  if (envVersionLessThan(versionPrevious, '3.85.0') && storage.remove(QUERY_CACHE_KEY)) {
    storage.trim();
  }
}
