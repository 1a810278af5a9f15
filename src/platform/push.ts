import { appStateGet } from './appState';
import { pushFramesListen, pushServiceCall, pushStartGet, pushTokenGet } from './pushStream';
import {
  systemNotificationInitialTake,
  systemNotificationShow,
  systemNotificationTapsListen,
} from './systemNotifications';

export type PushNotificationAndroid = {
  channelId?: string;
  smallIcon?: string;
  sound?: string;
  visibility?: string;
  [setting: string]: unknown;
};

/** A message as the push service delivers it, or a local notification made from one. */
export type PushMessage = {
  data?: { event?: string; route?: string; [key: string]: string | undefined };
  /** Present when the sender wants the message shown. */
  notification?: {
    title?: string;
    body?: string;
    android?: PushNotificationAndroid;
    [field: string]: unknown;
  };
};

type Listener = (message: PushMessage) => void;

export async function pushTopicSubscribe(topic: string): Promise<void> {
  await topicSet(topic, true);
}

export async function pushTopicUnsubscribe(topic: string): Promise<void> {
  await topicSet(topic, false);
}

async function topicSet(topic: string, isSubscribed: boolean): Promise<void> {
  await pushServiceCall('POST', '/topics', { token: await pushTokenGet(), topic, isSubscribed });
}

/** Messages that arrive while the app is in front. */
export function pushMessagesListen(listener: Listener): () => void {
  return pushFramesListen('message', ({ message, isBackground }) => {
    if (!isBackground && appStateGet() === 'active') listener(message);
  });
}

/** Takes the messages that arrive while the app is in the background; the system shows them. */
export function pushBackgroundHandlerSet(handler: (message: PushMessage) => Promise<void>): void {
  pushFramesListen('message', ({ message, isBackground }) => {
    if (!isBackground && appStateGet() === 'active') return;
    void handler(message);
    const { notification } = message;
    if (notification) {
      const { title = '', body } = notification;
      systemNotificationShow({ source: 'push', title, body, message }).catch(() => {});
    }
  });
}

/** Taps on notifications that were shown while the app was in the background. */
export function pushTapsListen(listener: Listener): () => void {
  const ends = [
    pushFramesListen('tap', ({ message }) => listener(message)),
    systemNotificationTapsListen('push', listener),
  ];
  return () => {
    for (const end of ends) end();
  };
}

/** The message whose notification started the app. */
export async function pushInitialGet(): Promise<PushMessage | null> {
  const tapped = await systemNotificationInitialTake<PushMessage>();
  return tapped ?? (await pushStartGet()).message;
}
