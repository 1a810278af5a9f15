import { setTimeout as wait } from 'node:timers/promises';
import type { Page } from 'playwright-core';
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

/** What the phone shows, once there is something. A worker that has rested is another one. */
async function notificationsAwait(page: Page): Promise<string[][]> {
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
  for (const end = Date.now() + PATIENCE; Date.now() < end; ) {
    const shown = await Promise.race([read(), wait(5_000, [])]);
    if (shown.length > 0) return shown;
    await wait(100);
  }
  throw new Error('No notification has come');
}

test('a message shows once, however many windows are open', async () => {
  const page = await phoneReachable(session);
  const other = await page.context().newPage();
  const known = other.waitForEvent('request', (it) => 'notification-token' in it.headers());
  await Promise.all([known, other.goto('/')]);
  for (const title of ['First', 'Second']) {
    await session.control('push', { message: { notification: { title, body: 'News' } } });
  }
  await page.waitForTimeout(2_000);
  expect(await notificationsAwait(page)).toHaveLength(2);
  await page.context().close();
});

test('a message reaches the closed app as a notification, whose tap opens it at the place', async () => {
  const page = await phoneReachable(session);
  const phone = page.context();
  const origin = new URL(page.url()).origin;
  const [worker] = phone.serviceWorkers();
  await page.goto('about:blank');

  const devTools = await phone.newCDPSession(page);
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

  expect(await notificationsAwait(page)).toEqual([['Deposit', '5 USDT have arrived']]);

  await worker!.evaluate(TAP);
  // A browser opens a window only for a real tap.
  await page.goto('/');
  await page.getByTestId('DepositSelect').waitFor();
});
