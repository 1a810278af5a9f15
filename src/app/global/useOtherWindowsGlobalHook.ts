import { useLayoutEffect } from 'react';
import { AUTH_PIN_MARK_KEY } from '#/features/security/core/pin/authPinStorage';
import { appRestart } from '#/platform/appRestart';
import { apiSessionIsOutdated } from '#/shared/api/core/session/apiSession';
import { storageListen } from '#/shared/other/utils/storage/storage';
import { API_STORE_NAME } from '#/shared/other/utils/storage/storageNames';

/**
 * Another window of the app signed in or out, entered another account or changed the PIN. This one
 * would go on showing the old account while its requests act for the new one, and wouldn't know when
 * to lock: it starts anew.
 */
export function useOtherWindowsGlobalHook(): void {
  // Before the first screen shows.
  useLayoutEffect(() => {
    // While this one was starting, nothing listened yet.
    if (apiSessionIsOutdated()) appRestart();
    return storageListen((key) => {
      const isOtherSession = key === API_STORE_NAME && apiSessionIsOutdated();
      if (isOtherSession || key === AUTH_PIN_MARK_KEY) appRestart();
    });
  }, []);
}
