import { storageAnswer } from './database';
import { serviceWorkerRegister } from './serviceWorker';

/** What made a notification: a push message in the background, or the app itself. */
type SystemNotificationSource = 'push' | 'app';

type SystemNotification<Message> = {
  source: SystemNotificationSource;
  title: string;
  body?: string;
  /** Comes back when the notification is tapped. */
  message: Message;
};

type Tapped = { source: SystemNotificationSource; message: unknown };

const TAPPED = '/tapped';

/** iPhones have them only for what stands on the home screen. */
export function systemNotificationsExist(): boolean {
  return 'Notification' in globalThis;
}

export function systemNotificationsArePermitted(): boolean {
  return systemNotificationsExist() && Notification.permission === 'granted';
}

/** Asks the user, unless they have answered before. */
export async function systemNotificationsPermissionAsk(): Promise<void> {
  if (systemNotificationsExist()) await Notification.requestPermission();
}

export async function systemNotificationShow<Message>(
  notification: SystemNotification<Message>,
): Promise<void> {
  if (!systemNotificationsArePermitted()) return;
  const { source, title, body, message } = notification;
  await serviceWorkerRegister();
  const worker = await navigator.serviceWorker.ready;
  await worker.showNotification(title, { body, data: { source, message } satisfies Tapped });
}

const tapListeners = new Map<SystemNotificationSource, (message: never) => void>();
/** The last tap that nobody has heard of: the app takes a while to start. */
let tappedEarly: Tapped | undefined;

// The browser holds messages back until the page's first scripts have run, and not longer.
globalThis.navigator?.serviceWorker?.addEventListener('message', ({ data }) => {
  if (data?.type === 'notificationTap') tapTell(data.notification);
});

function tapTell(tapped: Tapped): void {
  const listener = tapListeners.get(tapped.source);
  tappedEarly = listener ? undefined : tapped;
  listener?.(tapped.message as never);
}

/** Hears of taps since the page was opened. Returns the function that ends the subscription. */
export function systemNotificationTapsListen<Message>(
  source: SystemNotificationSource,
  listener: (message: Message) => void,
): () => void {
  tapListeners.set(source, listener);
  if (tappedEarly?.source === source) tapTell(tappedEarly);
  return () => tapListeners.delete(source);
}

async function tappedTake<Message>(): Promise<Message | null> {
  if (!('caches' in globalThis) || !(await caches.has('notifications'))) return null;
  const cache = await caches.open('notifications');
  const response = await cache.match(TAPPED);
  if (!response) return null;
  await cache.delete(TAPPED);
  return ((await response.json()) as Tapped).message as Message;
}

/** The tapped notification that started the app. It is given once. */
export function systemNotificationInitialTake<Message>(): Promise<Message | null> {
  return storageAnswer(tappedTake<Message>());
}
