// Asks for the settings while the app's scripts are still coming: every start reads them first. It isn't
// part of the app, but of the page's own script, where `scripts/build` puts it. So it imports only what
// is small, and opens no storage: by that the app would know that this isn't its first start.
import { keyValueStorageLook } from '#/platform/keyValueStorage';
import { startPage } from '#/platform/startRead';
import { widgetStart } from '#/platform/widget';
import { envServerDefault } from '#/shared/env/core/envServerDefault';
import {
  API_STORE_NAME,
  GENERAL_STORE_NAME,
  LOGOUT_OWED_KEY,
  LOGOUT_RUNNING_KEY,
  STORAGE_ID,
} from '#/shared/other/utils/storage/storageNames';
import { API_SETTINGS_PATH } from '../session/apiSettingsTypes';
import { appHeadersMake } from './appHeaders';

const look = (key: string) => keyValueStorageLook(STORAGE_ID, key);

function settingsAsk(): void {
  // An account that was signed out here must not open again: the exchange hears of that first.
  if (widgetStart() || look(LOGOUT_OWED_KEY) || look(LOGOUT_RUNNING_KEY)) return;
  const session = look(API_STORE_NAME);
  const general = JSON.parse(look(GENERAL_STORE_NAME) ?? 'null');
  const address = `${envServerDefault().backend}${API_SETTINGS_PATH}`;
  const controller = new AbortController();
  const init: RequestInit = {
    headers: {
      Accept: 'application/json',
      ...appHeadersMake({ pushToken: general?.state.fcmToken }),
    },
    signal: controller.signal,
    credentials: 'include',
    cache: 'no-store',
  };
  startPage.__startRead = {
    address,
    init,
    sentAt: performance.now(),
    isCurrent: () => look(API_STORE_NAME) === session,
    abort: () => controller.abort(),
    answer: fetch(address, init).then(
      (answer) => (answer.ok ? answer : undefined),
      () => undefined,
    ),
  };
}

try {
  settingsAsk();
} catch {
  // The app asks by itself.
}
