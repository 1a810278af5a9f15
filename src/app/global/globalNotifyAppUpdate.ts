import { liteNotifyAppUpdate } from '#/features/lite/core/liteNotifyAppUpdate';
import { apiNotifyAppUpdate } from '#/shared/api/core/session/apiNotify';
import { captureNotifyAppUpdate } from '#/shared/capture/core/captureNotify';
import type { AppUpdate } from '#/shared/env/core/AppUpdate';
import { localizationNotifyAppUpdate } from '#/shared/localization/localizationNotifyAppUpdate';
import { notificationsNotifyAppUpdate } from '#/shared/notifications/notificationsNotifyAppUpdate';
import { fanOut } from './fanOut';

/** The first start after an update. */
export function globalNotifyAppUpdate(update: AppUpdate): void {
  void fanOut(
    [
      liteNotifyAppUpdate,
      apiNotifyAppUpdate,
      localizationNotifyAppUpdate,
      notificationsNotifyAppUpdate,
      captureNotifyAppUpdate,
    ],
    update,
  );
}
