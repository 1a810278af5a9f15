/*
 * Sets up push messaging while the app runs: it listens for tokens and messages, opens the
 * connection and creates the notification channels. A message that carries a notification is then
 * displayed by the app itself, with defaults for what the message leaves out.
 */
import {
  type LocalNotification,
  localNotificationDisplay,
  type NotificationChannel,
  notificationChannelCreate,
} from '#/platform/localNotifications';
import { pushMessagesListen } from '#/platform/push';
import { pushConnect, pushTokenListen } from '#/platform/pushStream';
import { endAll } from '#/shared/other/core/endAll';
import { noop } from '#/shared/other/core/noop';
import { notificationsHandleDataMessage } from './notificationsDataMessage';
import { notificationsTokenRefresh } from './notificationsToken';
import type { PushMessage } from './PushMessage';

const CHANNEL_DEFAULT = 'default';

const channels: NotificationChannel[] = [
  { id: 'liq0', name: 'Liquidation', description: 'Alert about liquidation', sound: 'liq0' },
  { id: 'mc0', name: 'Margin Call', sound: 'mc0' },
  { id: 'dep0', name: 'Deposit', sound: 'dep0' },
  { id: CHANNEL_DEFAULT, name: 'Other', description: 'Other notifications' },
].map((channel) => ({ ...channel, bypassDnd: true }));

/** Starts push messaging. Returns the function that stops listening. */
export function notificationsInit(): () => void {
  // Both listeners are in place before the connection is opened, so nothing it delivers at once is
  // missed.
  const ends = [pushTokenListen(notificationsTokenRefresh), pushMessagesListen(messageHandle)];
  pushConnect();
  void channelsCreate();
  return endAll(ends);
}

async function channelsCreate(): Promise<void> {
  // Channels are made one after another, and a failure is swallowed for each, so one that fails
  // doesn't keep the rest from being created.
  for (const channel of channels) await notificationChannelCreate(channel).catch(noop);
}

/** The system shows messages only while the app is in the background; here the app does. */
function messageHandle(message: PushMessage): void {
  notificationsHandleDataMessage(message);
  const { notification, data } = message;
  if (notification) {
    // The message's own android values come last and win over these defaults, so a message that
    // names a channel keeps it and one that doesn't goes to the default channel.
    const shown: LocalNotification = {
      ...notification,
      data,
      android: {
        channelId: CHANNEL_DEFAULT,
        importance: 'high',
        smallIcon: 'notification_icon',
        ...notification.android,
      },
    };
    localNotificationDisplay(shown).catch(noop);
  }
}
