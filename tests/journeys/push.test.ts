import { setTimeout as wait } from 'node:timers/promises';
import type { CDPSession, Page } from 'playwright-core';
import { PATIENCE, phoneReachable, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart({ executablePath: process.env.NOTIFYING_CHROMIUM_PATH });
});
afterAll(() => session.close());

type Worker = { registration: ServiceWorkerRegistration };

/** Runs in the worker: the notification is tapped, which a page can't do. */
const TAP = `registration.getNotifications().then(([notification]) => {
  dispatchEvent(Object.assign(new ExtendableEvent('notificationclick'), { notification }));
})`;

/** Phones keep notifications until they are tapped; this browser takes them away after some seconds. */
async function notificationsKeep(page: Page): Promise<void> {
  await page
    .context()
    .serviceWorkers()
    .at(-1)!
    .evaluate(() => {
      const { registration } = globalThis as unknown as Worker;
      const show = registration.showNotification.bind(registration);
      registration.showNotification = (title, options) =>
        show(title, { ...options, requireInteraction: true });
    });
}

/** What the browser notes of messages and notifications from now on, and of the worker that takes them. */
async function stepsWatch(devTools: CDPSession): Promise<string[]> {
  const steps: string[] = [];
  const note = (...words: unknown[]) => steps.push(words.join(' '));
  devTools.on('BackgroundService.backgroundServiceEventReceived', ({ backgroundServiceEvent }) =>
    note(backgroundServiceEvent.eventName),
  );
  devTools.on('ServiceWorker.workerVersionUpdated', ({ versions }) => {
    for (const { runningStatus, status, versionId } of versions) {
      note('worker', versionId, status, runningStatus);
    }
  });
  devTools.on('ServiceWorker.workerErrorReported', ({ errorMessage }) =>
    note('worker failed:', errorMessage.errorMessage),
  );
  for (const service of ['pushMessaging', 'notifications'] as const) {
    await devTools.send('BackgroundService.startObserving', { service });
    await devTools.send('BackgroundService.setRecording', { service, shouldRecord: true });
  }
  return steps;
}

/** What the phone shows, once there are so many. A worker that has rested is another one. */
async function notificationsAwait(page: Page, count: number, steps: string[]): Promise<string[][]> {
  const read = () =>
    page
      .context()
      .serviceWorkers()
      .at(-1)!
      .evaluate(() =>
        (globalThis as unknown as Worker).registration
          .getNotifications()
          .then((all) => all.map(({ body, title }) => [title, body ?? ''])),
      );
  let shown: string[][] | undefined;
  for (const end = Date.now() + PATIENCE; Date.now() < end; ) {
    shown = await Promise.race([read(), wait(5_000, undefined)]);
    if (shown && shown.length >= count) return shown;
    await wait(100);
  }
  const told = shown ? `shows ${shown.length}` : 'doesn’t answer';
  throw new Error(`The worker ${told} of ${count} notifications. Before: ${steps.join(', ')}`);
}

test('a message shows once, however many windows are open', async () => {
  const page = await phoneReachable(session);
  await notificationsKeep(page);
  const steps = await stepsWatch(await page.context().newCDPSession(page));
  const other = await page.context().newPage();
  const known = other.waitForEvent('request', (it) => 'notification-token' in it.headers());
  await Promise.all([known, other.goto('/')]);
  for (const title of ['First', 'Second']) {
    await session.control('push', { message: { notification: { title, body: 'News' } } });
    steps.push(`${title} sent`);
  }
  await notificationsAwait(page, 2, steps);
  await page.waitForTimeout(2_000);
  expect(await notificationsAwait(page, 2, steps)).toHaveLength(2);
  await page.context().close();
});

test('a message reaches the closed app as a notification, whose tap opens it at the place', async () => {
  const page = await phoneReachable(session);
  await notificationsKeep(page);
  const phone = page.context();
  const origin = new URL(page.url()).origin;
  const [worker] = phone.serviceWorkers();
  await page.goto('about:blank');

  const devTools = await phone.newCDPSession(page);
  const steps = await stepsWatch(devTools);
  const registered = new Promise<string>((resolve) => {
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
  await devTools.send('ServiceWorker.deliverPushMessage', { origin, registrationId, data });
  steps.push('handed to the browser');

  expect(await notificationsAwait(page, 1, steps)).toEqual([['Deposit', '5 USDT have arrived']]);

  await worker!.evaluate(TAP);
  // A browser opens a window only for a real tap.
  await page.goto('/');
  await page.getByTestId('DepositSelect').waitFor();
});
