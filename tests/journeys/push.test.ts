import { phoneReachable, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

type Worker = { registration: ServiceWorkerRegistration };

/** Runs in the worker: the notification is tapped, which a page can't do. */
const TAP = `registration.getNotifications().then(([notification]) => {
  dispatchEvent(Object.assign(new ExtendableEvent('notificationclick'), { notification }));
})`;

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

  const shown = () =>
    worker!.evaluate(() =>
      (globalThis as unknown as Worker).registration
        .getNotifications()
        .then((all) => all.map(({ body, title }) => [title, body])),
    );
  while ((await shown()).length === 0) await page.waitForTimeout(100);
  expect(await shown()).toEqual([['Deposit', '5 USDT have arrived']]);

  await worker!.evaluate(TAP);
  // A browser opens a window only for a real tap.
  await page.goto('/');
  await page.getByTestId('DepositSelect').waitFor();
});
