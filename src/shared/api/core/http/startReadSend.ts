// Asks for what a start reads first while the app's scripts are still coming: the settings, and what the
// account holds. It isn't part of the app, but of the page's own script, where `scripts/build` puts it. So
// it imports only what is small, and opens no storage: by that the app would know that this isn't its
// first start.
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
import { BALANCES_PATH, CURRENCY_RATES_PATH } from './startReadPaths';

const look = (key: string) => keyValueStorageLook(STORAGE_ID, key);

function startReadsSend(): void {
  // An account that was signed out here must not open again: the exchange hears of that first.
  if (widgetStart() || look(LOGOUT_OWED_KEY) || look(LOGOUT_RUNNING_KEY)) return;
  const session = look(API_STORE_NAME);
  const isSignedIn = JSON.parse(session ?? 'null')?.state.session;
  const general = JSON.parse(look(GENERAL_STORE_NAME) ?? 'null');
  const headers = {
    Accept: 'application/json',
    ...appHeadersMake({ pushToken: general?.state.fcmToken }),
  };
  const paths = [API_SETTINGS_PATH, ...(isSignedIn ? [BALANCES_PATH, CURRENCY_RATES_PATH] : [])];
  startPage.__startReads = paths.map((path) => {
    const address = `${envServerDefault().backend}${path}`;
    const controller = new AbortController();
    const init: RequestInit = {
      headers,
      signal: controller.signal,
      credentials: 'include',
      cache: 'no-store',
    };
    return {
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
  });
}

try {
  startReadsSend();
} catch {
  // The app asks by itself.
}
