/*
 * Clears what earlier versions left behind, each kind only when the update comes from before its
 * own limit.
 */
import { cookieStoreWrite } from '#/platform/cookieStore';
import type { AppUpdate } from '#/shared/env/core/AppUpdate';
import { envVersionLessThan } from '#/shared/env/core/envVersion';
import { envServer } from '#/shared/env/utils/envServer';
import { storage } from '#/shared/other/utils/storage/storage';
import { QUERY_CACHE_KEY } from '../query/queryPersister';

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

function hostCookiesExpire(): void {
  const address = envServer().frontend;
  const { hostname } = new URL(address);
  for (const name of HOST_COOKIES) {
    // A cookie is removed by writing it again, already expired, with the same name, domain and
    // path.
    cookieStoreWrite(address, `${name}=; Max-Age=0; Domain=${hostname}; path=/`);
  }
}

/** The first start after an update of the app. */
export function apiNotifyAppUpdate({ versionPrevious }: AppUpdate): void {
  // Coming from 3.89.0 the cookies go but the cache stays; from 3.84.0 both go; from 3.90.0
  // neither.
  if (envVersionLessThan(versionPrevious, '3.90.0')) hostCookiesExpire();
  if (envVersionLessThan(versionPrevious, '3.85.0') && storage.remove(QUERY_CACHE_KEY)) {
    storage.trim();
  }
}
