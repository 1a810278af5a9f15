/*
 * Checks which leftovers an update clears, by the version it comes from.
 */
import { cookieStoreWrite } from '#/platform/cookieStore';
import { storage } from '#/shared/other/utils/storage/storage';
import { QUERY_CACHE_KEY } from '../query/queryPersister';
import { apiNotifyAppUpdate } from './apiNotifyAppUpdate';

jest.mock('#/platform/cookieStore');

// The rows lie on either side of 3.85.0 for the cache and 3.90.0 for the cookies; 7 is one write
// for each name.
test.each([
  ['3.84.0', 7, false],
  ['3.89.0', 7, true],
  ['3.90.0', 0, true],
])('an update from %s', (versionPrevious, cookies, isCacheKept) => {
  jest.mocked(cookieStoreWrite).mockClear();
  storage.set(QUERY_CACHE_KEY, 'old');
  apiNotifyAppUpdate({ version: '4.0.0', versionPrevious });
  expect(cookieStoreWrite).toHaveBeenCalledTimes(cookies);
  expect(storage.getString(QUERY_CACHE_KEY) !== undefined).toBe(isCacheKept);
});
