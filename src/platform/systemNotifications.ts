import { storageAnswer } from './database';
import type { PushMessage } from './push';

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

type TapListener = (message: PushMessage) => void;

let tapListener: TapListener | undefined;
/** The last tap that nobody has heard of: the app takes a while to start. */
let tappedEarly: PushMessage | undefined;

// The browser holds messages back until the page's first scripts have run, and not longer.
globalThis.navigator?.serviceWorker?.addEventListener('message', ({ data }) => {
  if (data?.type !== 'notificationTap') return;
  if (tapListener) tapListener(data.message);
  else tappedEarly = data.message;
});

/** Hears of taps since the page was opened. Returns the function that ends the subscription. */
export function systemNotificationTapsListen(listener: TapListener): () => void {
  tapListener = listener;
  const early = tappedEarly;
  tappedEarly = undefined;
  if (early) listener(early);
  return () => {
    if (tapListener === listener) tapListener = undefined;
  };
}

async function tappedTake(): Promise<PushMessage | null> {
  if (!('caches' in globalThis) || !(await caches.has('notifications'))) return null;
  const cache = await caches.open('notifications');
  const response = await cache.match(TAPPED);
  if (!response) return null;
  await cache.delete(TAPPED);
  return response.json();
}

/** The message whose notification started the app. It is given once. */
export function systemNotificationInitialTake(): Promise<PushMessage | null> {
  return storageAnswer(tappedTake());
}
