import {
  systemNotificationInitialTake,
  systemNotificationTapsListen,
} from '#/platform/systemNotifications';
import type { PushMessage } from './PushMessage';

/** The message whose notification started the app. */
export function notificationsGetInitial(): Promise<PushMessage | null> {
  return systemNotificationInitialTake();
}

/** Hears of every tap on a notification while the app runs. */
export function notificationsSubscribe(listener: (message: PushMessage) => void): () => void {
  return systemNotificationTapsListen(listener);
}
