import { localNotificationTapsListen } from '#/platform/localNotifications';
import { pushInitialGet, pushTapsListen } from '#/platform/push';
import { endAll } from '#/shared/other/core/endAll';
import type { PushMessage } from './PushMessage';

/** The message whose notification started the app. */
export function notificationsGetInitial(): Promise<PushMessage | null> {
  return pushInitialGet();
}

/** Hears of every tap on a notification while the app runs. */
export function notificationsSubscribe(listener: (message: PushMessage) => void): () => void {
  return endAll([pushTapsListen(listener), localNotificationTapsListen(listener)]);
}
