/*
 * Hands one app update to the lite, API, localization, notifications and capture steps through
 * `fanOut`, and returns without waiting for them. Only the API step is loaded on demand here, so
 * the others are at hand as soon as this module is.
 */
import { liteNotifyAppUpdate } from '#/features/lite/core/liteNotifyAppUpdate';
import { captureNotifyAppUpdate } from '#/shared/capture/core/captureNotify';
import type { AppUpdate } from '#/shared/env/core/AppUpdate';
import { localizationNotifyAppUpdate } from '#/shared/localization/localizationNotifyAppUpdate';
import { notificationsNotifyAppUpdate } from '#/shared/notifications/notificationsNotifyAppUpdate';
import { loadUntilThere } from '#/shared/other/core/loadUntilThere';
import { fanOut } from './fanOut';

/** No other start needs it. */
async function apiNotify(update: AppUpdate): Promise<void> {
  const { apiNotifyAppUpdate } = await loadUntilThere(
    () => import('#/shared/api/core/session/apiNotifyAppUpdate'),
  );
  apiNotifyAppUpdate(update);
}

/** The first start after an update. */
export function globalNotifyAppUpdate(update: AppUpdate): void {
  // The caller gets neither a result nor a promise, so it can't tell when the steps are through.
  void fanOut(
    [
      liteNotifyAppUpdate,
      apiNotify,
      localizationNotifyAppUpdate,
      notificationsNotifyAppUpdate,
      captureNotifyAppUpdate,
    ],
    update,
  );
}
