/*
 * Follows push messages from the exchange, or from the browser's own tools, to the notification
 * that a phone shows. `notesTake` must run before a message is sent, because it records only from
 * then on; `shownAwait` then waits on the same growing lists. The second test goes on to a
 * simulated tap and the screen that it leads to.
 */
import { setTimeout as wait } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import { PATIENCE, phoneReachable, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  // Where the variable isn't set, `undefined` lets the default of `sessionStart` apply, the
  // browser of the other journeys.
  session = await sessionStart({ executablePath: process.env.NOTIFYING_CHROMIUM_PATH });
});
afterAll(() => session.close());

/** What the browser notes of messages and notifications from now on. */
async function notesTake(page: Page): Promise<{ shown: string[][]; steps: string[] }> {
  const devTools = await page.context().newCDPSession(page);
  const steps: string[] = [];
  // Read here, since some seconds later this browser takes a notification away, unlike phones.
  const shown: string[][] = [];
  // The listener is attached before recording starts, so that no event slips by. All event names
  // go into `steps`, which serve only to tell how far a message came.
  devTools.on('BackgroundService.backgroundServiceEventReceived', ({ backgroundServiceEvent }) => {
    const { eventMetadata, eventName } = backgroundServiceEvent;
    steps.push(eventName);
    if (eventName !== 'Notification displayed') return;
    const textOf = (name: string) => eventMetadata.find(({ key }) => key === name)?.value ?? '';
    shown.push([textOf('Title'), textOf('Body')]);
  });
  for (const service of ['pushMessaging', 'notifications'] as const) {
    await devTools.send('BackgroundService.startObserving', { service });
    await devTools.send('BackgroundService.setRecording', { service, shouldRecord: true });
  }
  return { shown, steps };
}

async function shownAwait(
  { shown, steps }: Awaited<ReturnType<typeof notesTake>>,
  count: number,
): Promise<string[][]> {
  // The listener goes on pushing into this very `shown`, so looking at its length again is enough.
  // It may hold more than `count` by the time it is returned.
  for (const end = Date.now() + PATIENCE; shown.length < count; await wait(100)) {
    if (Date.now() > end) throw new Error(`The message came as far as this: ${steps.join(', ')}`);
  }
  return shown;
}

test('a message shows once, however many windows are open', async () => {
  const page = await phoneReachable(session);
  const notes = await notesTake(page);
  const other = await page.context().newPage();
  // The second window counts as open once it sends its token. The wait begins before the page
  // loads, or that request could be missed.
  const known = other.waitForEvent('request', (it) => 'notification-token' in it.headers());
  await Promise.all([known, other.goto('/')]);
  for (const title of ['First', 'Second']) {
    await session.control('push', { message: { notification: { title, body: 'News' } } });
    notes.steps.push(`${title} sent`);
  }
  await shownAwait(notes, 2);
  // A duplicate might come a little later than the first two, and `shownAwait` doesn't wait for a
  // third.
  await page.waitForTimeout(2_000);
  expect(notes.shown).toHaveLength(2);
  await page.context().close();
});

test('a message reaches the closed app as a notification, whose tap opens it at the place', async () => {
  const page = await phoneReachable(session);
  const phone = page.context();
  // Read before the page goes blank, since its address no longer tells the origin afterwards. With
  // the blank page, no window of the app is left.
  const origin = new URL(page.url()).origin;
  await page.goto('about:blank');

  const devTools = await phone.newCDPSession(page);
  const notes = await notesTake(page);
  const registered = new Promise<string>((resolve) => {
    // Attached before `ServiceWorker.enable`, which makes the browser report the workers that it
    // already has.
    devTools.on('ServiceWorker.workerRegistrationUpdated', ({ registrations }) => {
      const own = registrations.find(({ scopeURL }) => scopeURL.startsWith(origin));
      if (own) resolve(own.registrationId);
    });
  });
  await devTools.send('ServiceWorker.enable');
  const message = {
    data: { route: 'korvex://deposit' },
    notification: { title: 'Deposit', body: '5 USDT have arrived' },
    from: '1',
    fcmMessageId: '1',
  };
  const registrationId = await registered;
  const data = JSON.stringify(message);
  // Hands the message to the worker directly, without the exchange or a push service taking part.
  await devTools.send('ServiceWorker.deliverPushMessage', { origin, registrationId, data });
  notes.steps.push('handed to the browser');

  expect(await shownAwait(notes, 1)).toEqual([['Deposit', '5 USDT have arrived']]);

  // The notification is tapped, which a page can't do.
  await phone
    .serviceWorkers()
    .at(-1)!
    .evaluate((shown) => {
      // Only what is given here can be used by the worker's handler: the message as `data`, a
      // `close` that does nothing, and a `waitUntil` that waits for nothing.
      const notification = { close: () => {}, data: shown };
      dispatchEvent(
        Object.assign(new Event('notificationclick'), { notification, waitUntil: () => {} }),
      );
    }, message);
  // A browser opens a window only for a real tap.
  await page.goto('/');
  await page.getByTestId('DepositSelect').waitFor();
});
