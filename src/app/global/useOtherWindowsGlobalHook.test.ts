/*
 * Checks the comparison that the hook makes when it mounts, with the real store and storage and
 * only the restart mocked.
 */
import { renderHook } from '@testing-library/react';
import { appRestart } from '#/platform/appRestart';
import { apiStoreActions } from '#/shared/api/core/session/apiStore';
import { storeInit } from '#/shared/other/core/store/storeRuntime';
import { storage, zustandStorage } from '#/shared/other/utils/storage/storage';
import { API_STORE_NAME } from '#/shared/other/utils/storage/storageNames';
import { useOtherWindowsGlobalHook } from './useOtherWindowsGlobalHook';

jest.mock('#/platform/appRestart', () => ({ appRestart: jest.fn() }));

test('a window that was starting while another one entered another account starts anew', () => {
  storeInit({ storage: zustandStorage });
  apiStoreActions().setSession({ externalId: 'me', mainAccountExternalId: null, type: 'main' });
  // The stored session is still the store's own here, so mounting mustn't restart. Unmounting runs
  // the effect's cleanup before the storage is changed.
  renderHook(useOtherWindowsGlobalHook).unmount();
  expect(appRestart).not.toHaveBeenCalled();

  const stored = storage.getString(API_STORE_NAME)!;
  // Written past the store, as another window would: memory still holds `me` while the storage
  // says `savings`.
  storage.set(API_STORE_NAME, stored.replace('"me"', '"savings"'));
  // Mounted after the write, so it is the check at mount that has to notice the difference.
  renderHook(useOtherWindowsGlobalHook);
  expect(appRestart).toHaveBeenCalledTimes(1);
});
