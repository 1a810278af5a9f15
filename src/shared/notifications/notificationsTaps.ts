import { localNotificationTapsListen } from '#/platform/localNotifications';
import { pushInitialGet, pushTapsListen } from '#/platform/push';
import type { PushMessage } from './PushMessage';

/** The message whose notification started the app. */
export function notificationsGetInitial(): Promise<PushMessage | null> {
  return pushInitialGet();
}

/** Hears of every tap on a notification while the app runs. */
export function notificationsSubscribe(listener: (message: PushMessage) => void): () => void {
  const ends = [pushTapsListen(listener), localNotificationTapsListen(listener)];
  return () => {
    for (const end of ends) end();
  };
}
