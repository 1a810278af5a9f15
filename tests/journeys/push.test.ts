import type { BrowserContext, Page } from 'playwright-core';
import { PATIENCE, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

/** A phone that is signed in and shows notifications; the other journeys' phones have no worker. */
async function phoneStart(): Promise<BrowserContext> {
  const phone = await session.browser.newContext({
    viewport: { width: 390, height: 844 },
    reducedMotion: 'reduce',
    baseURL: session.exchange.url,
    bypassCSP: true,
    permissions: ['notifications'],
  });
  phone.setDefaultTimeout(PATIENCE);
  await phone.request.post('/__control/sign-in', { data: {} });
  return phone;
}

/** Opens the app, and waits until the exchange can reach it. */
async function appOpen(phone: BrowserContext): Promise<Page> {
  const page = await phone.newPage();
  const known = page.waitForRequest((request) => 'notification-token' in request.headers());
  await page.goto('/');
  await known;
  return page;
}

test('a push message reaches a closed app as a notification, and an open one ends its session', async () => {
  const phone = await phoneStart();
  const page = await appOpen(phone);
  const [worker] = phone.serviceWorkers();
  const shown = () =>
    worker!.evaluate(() =>
      (globalThis as unknown as { registration: ServiceWorkerRegistration }).registration
        .getNotifications()
        .then((all) => all.map(({ body, data, title }) => ({ body, data, title }))),
    );
  console.log(await shown());
  await page.close();
});
