import { appStateGet } from './appState';
import { randomId } from './randomId';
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

// The browser's form of push messaging: a socket to the service, `<url>?token=<token>`, brings
// `{"type": "message" | "tap", "message": …}`. "tap" stands for a tapped notification, for tests.
// Topics and tokens are requests below the same address.

const TOKEN_KEY = 'push/token';
const RECONNECT_TIME_MIN = 5000;
const RECONNECT_TIME_MAX = 60_000;

const tokenListeners = new Set<(token: string) => void>();
const messageListeners = new Set<Listener>();
const tapListeners = new Set<Listener>();
let backgroundHandler: (message: PushMessage) => Promise<void> = async () => {};
let service: string | undefined;
let socket: WebSocket | undefined;
let reconnectTime = RECONNECT_TIME_MIN;

/** Connects to the push service. Without an address there are no messages. */
export function pushConnect(url: string | undefined): void {
  if (!url || service === url) return;
  service = url;
  socketOpen();
}

function socketOpen() {
  if (!service) return;
  const address = service.replace(/^http/, 'ws');
  const opened = new WebSocket(`${address}?token=${encodeURIComponent(tokenStored())}`);
  socket = opened;
  opened.onopen = () => {
    reconnectTime = RECONNECT_TIME_MIN;
  };
  opened.onmessage = ({ data }) => receive(JSON.parse(data));
  opened.onclose = () => {
    setTimeout(socketOpen, reconnectTime);
    reconnectTime = Math.min(2 * reconnectTime, RECONNECT_TIME_MAX);
  };
}

function receive({ type, message }: { type: 'message' | 'tap'; message: PushMessage }) {
  if (type === 'tap') {
    for (const listener of [...tapListeners]) listener(message);
  } else if (appStateGet() === 'active') {
    for (const listener of [...messageListeners]) listener(message);
  } else {
    void backgroundHandler(message);
    const { notification } = message;
    if (notification) {
      const { title = '', body } = notification;
      systemNotificationShow({ source: 'push', title, body, message }).catch(() => {});
    }
  }
}

function tokenStored(): string {
  const known = localStorage.getItem(TOKEN_KEY);
  if (known) return known;
  const token = randomId();
  localStorage.setItem(TOKEN_KEY, token);
  for (const listener of [...tokenListeners]) listener(token);
  return token;
}

async function serviceCall(path: string, body: object): Promise<void> {
  if (!service) throw new Error('MISSING_INSTANCEID_SERVICE');
  const response = await fetch(`${service}${path}`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(body),
  });
  if (!response.ok) throw new Error(`Push service answered ${response.status}`);
}

/** Registers the phone, if it isn't yet, and gives the address that messages reach it by. */
export async function pushTokenGet(): Promise<string> {
  if (!service) throw new Error('MISSING_INSTANCEID_SERVICE');
  return tokenStored();
}

/** Nothing reaches the phone by its old token any more; it connects with a new one. */
export async function pushTokenDelete(): Promise<void> {
  const token = localStorage.getItem(TOKEN_KEY);
  if (!token) return;
  localStorage.removeItem(TOKEN_KEY);
  socket?.close();
  await serviceCall('/tokens/delete', { token });
}

export function pushTopicSubscribe(topic: string): Promise<void> {
  return serviceCall('/topics/subscribe', { token: tokenStored(), topic });
}

export function pushTopicUnsubscribe(topic: string): Promise<void> {
  return serviceCall('/topics/unsubscribe', { token: tokenStored(), topic });
}

function listen<T>(listeners: Set<T>, listener: T): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

export const pushTokenListen = (listener: (token: string) => void) =>
  listen(tokenListeners, listener);

/** Messages that arrive while the app is in front. */
export const pushMessagesListen = (listener: Listener) => listen(messageListeners, listener);

/** Takes messages that arrive while the app is in the background. */
export function pushBackgroundHandlerSet(handler: typeof backgroundHandler): void {
  backgroundHandler = handler;
}

/** Taps on notifications that were shown while the app was in the background. */
export function pushTapsListen(listener: Listener): () => void {
  const ends = [listen(tapListeners, listener), systemNotificationTapsListen('push', listener)];
  return () => {
    for (const end of ends) end();
  };
}

/** The message whose notification started the app. */
export function pushInitialGet(): Promise<PushMessage | null> {
  return systemNotificationInitialTake<PushMessage>();
}
