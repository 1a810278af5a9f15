import type { FirebaseApp } from './remoteConfig';
import { scriptLoad } from './scriptLoad';
import { systemNotificationsArePermitted } from './systemNotifications';

/** A message as the push service delivers it. */
export type PushMessage = {
  data?: { event?: string; route?: string; [key: string]: string | undefined };
  /** Present when the sender wants the message shown. */
  notification?: { title?: string; body?: string; [field: string]: unknown };
};

export type PushService = {
  /** Sends the messages. */
  app: FirebaseApp;
  vapidKey: string;
  /** A script that stands in for the servers of the browser's maker. */
  standIn?: string;
};

/** Firebase's word for a phone that has no push messages. */
const MISSING = 'MISSING_INSTANCEID_SERVICE';
const ANSWER_MOST = 30_000;

/**
 * Hears of every message while the app is open; its notification is shown by the app's worker. The browser
 * holds messages back until the page's first scripts have run, and not longer.
 */
export function pushMessagesListen(listener: (message: PushMessage) => void): void {
  globalThis.navigator?.serviceWorker?.addEventListener('message', ({ data }) => {
    if (data?.type === 'push') listener(data.message);
  });
}

/** Resolves once messages can reach the app: never on a phone without its worker. */
export function pushReady(): Promise<unknown> {
  return globalThis.navigator?.serviceWorker?.ready ?? new Promise(() => {});
}

async function clientOpen({ app, standIn, vapidKey }: PushService) {
  // Asked without a permission, the client would ask the user.
  if (!vapidKey || !systemNotificationsArePermitted()) throw new Error(MISSING);
  if (standIn) await scriptLoad(standIn, 'pushStandIn');
  const [{ initializeApp }, { deleteToken, getMessaging, getToken, isSupported }] =
    await Promise.all([import('@firebase/app'), import('@firebase/messaging')]);
  if (!(await isSupported())) throw new Error(MISSING);
  return { deleteToken, getToken, messaging: getMessaging(initializeApp(app.options, app.name)) };
}

async function tokenGet(service: PushService) {
  const client = await clientOpen(service);
  const serviceWorkerRegistration = await navigator.serviceWorker.ready;
  const { vapidKey } = service;
  const token = await client
    .getToken(client.messaging, { vapidKey, serviceWorkerRegistration })
    .catch((error) => {
      // Such as a browser that was built without its maker's servers.
      throw error instanceof DOMException ? new Error(MISSING, { cause: error }) : error;
    });
  return { ...client, token };
}

/** Nobody may wait for ever: changes of tokens wait for each other. */
function answerLimit<Answer>(answer: Promise<Answer>): Promise<Answer> {
  return new Promise((resolve, reject) => {
    answer.then(resolve, reject);
    setTimeout(() => reject(new Error('The push service doesn’t answer')), ANSWER_MOST);
  });
}

/** The address that messages reach this browser by. The service may give another one at each start. */
export async function pushTokenGet(service: PushService): Promise<string> {
  return (await answerLimit(tokenGet(service))).token;
}

/** Nothing reaches the browser by its token any more. */
export async function pushTokenDelete(service: PushService): Promise<void> {
  const { deleteToken, messaging } = await answerLimit(tokenGet(service));
  await answerLimit(deleteToken(messaging));
}
