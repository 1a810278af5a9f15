/*
 * Shows the app's own notifications through the system and reports taps on them. What is shown
 * carries a whole push message, so that a tap hands the listener the same shape as a push does.
 */
import type { PushMessage, PushNotificationAndroid } from './push';
import { systemNotificationShow, systemNotificationTapsListen } from './systemNotifications';

export type NotificationChannel = {
  id: string;
  name: string;
  description?: string;
  sound?: string;
  bypassDnd: boolean;
};

export type LocalNotification = NonNullable<PushMessage['notification']> & {
  data?: PushMessage['data'];
  android: PushNotificationAndroid & { importance: 'high' };
};

/** Browsers sort notifications by site, so there is nothing to make. */
export async function notificationChannelCreate(_channel: NotificationChannel): Promise<void> {}

export function localNotificationDisplay(notification: LocalNotification): Promise<void> {
  const { title = '', body, data } = notification;
  // The source must equal the one that the tap listener below asks for. Data stands both beside
  // the notification and within it.
  return systemNotificationShow<PushMessage>({
    source: 'app',
    title,
    body,
    message: { data, notification },
  });
}

/** Hears of taps on the app's own notifications. */
export function localNotificationTapsListen(listener: (message: PushMessage) => void): () => void {
  return systemNotificationTapsListen('app', listener);
}
