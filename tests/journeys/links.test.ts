/*
 * Checks what a link or a notification may make the app do: open the right page however slowly the
 * app starts, fill in only what is harmless to fill in, and keep the user on the exchange. For the
 * slow starts, `phoneSlow` throttles a signed-in page and `settingsFailAtFirst` breaks its first
 * requests. `systemStandIn` then runs inside that page and plays the phone's system. All of this
 * has to be in place before the app's address is opened.
 */
import type { Page, Route } from 'playwright-core';
import { phoneOpen, phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

/**
 * `after` is in milliseconds; `as` picks the channel, the launch queue for a link or a service
 * worker's message for a notification.
 */
type Handed = { after: number; as: 'link' | 'notification' };

/**
 * The phone's system hands something over so many milliseconds after the page's own scripts have run,
 * when browsers deliver at the earliest.
 */
function systemStandIn({ after, as }: Handed): void {
  // The function is sent to the browser as text, so it can use only its argument and what the
  // browser offers, nothing from this module. Launches wait here until the app has set a consumer.
  const waiting: { targetURL: string }[] = [];
  let consumer: ((launch: { targetURL: string }) => void) | undefined;
  const setConsumer = (next: typeof consumer) => {
    consumer = next;
    // `splice(0)` empties the list while handing it over, so a consumer set later doesn't get the
    // same launch again.
    for (const launch of waiting.splice(0)) next?.(launch);
  };
  // The browser's own `launchQueue` is read-only, so a plain assignment wouldn't replace it.
  Object.defineProperty(window, 'launchQueue', { value: { setConsumer } });
  const handOver = () => {
    if (as === 'link') {
      const launch = { targetURL: 'korvex://launchpad' };
      if (consumer) consumer(launch);
      else waiting.push(launch);
      return;
    }
    const message = { data: { route: 'korvex://launchpad' } };
    const data = { type: 'notificationTap', message };
    // Unlike a launch, this is not kept: if nobody listens at this moment, the message is gone.
    // With `after` at 0 the app has to be listening as soon as its scripts have run.
    navigator.serviceWorker.dispatchEvent(new MessageEvent('message', { data }));
  };
  // This event comes after deferred and module scripts have run.
  document.addEventListener('DOMContentLoaded', () => setTimeout(handOver, after));
}

async function phoneSlow(): Promise<Page> {
  // The blank page gives time to set the throttling, the script and the route before anything of
  // the app loads.
  const page = await phoneSignedIn(session, 'about:blank');
  const devTools = await page.context().newCDPSession(page);
  // Makes the processor four times slower. The command goes through DevTools, which ties the test
  // to Chromium.
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  return page;
}

/** The exchange doesn't say at first what the user is offered: the page asks for it, then the app. */
async function settingsFailAtFirst(page: Page): Promise<void> {
  // Exactly two requests fail; the third gets through, so the app has to ask again.
  await page.route('**/v2/settings', (route) => route.abort(), { times: 2 });
}

test.each<Handed>([
  { after: 0, as: 'link' },
  { after: 0, as: 'notification' },
  { after: 300, as: 'link' },
  { after: 300, as: 'notification' },
  { after: 1_000, as: 'link' },
  { after: 1_000, as: 'notification' },
])('a slow start leads to what was tapped meanwhile: %j', async (handed) => {
  const page = await phoneSlow();
  await page.addInitScript(systemStandIn, handed);
  await settingsFailAtFirst(page);
  await page.goto('/');
  await page.getByTestId('LaunchpadMain').waitFor();
  // Six cases share the session; a slowed page left open would burden the next.
  await page.context().close();
});

test('a link that starts the app waits for the settings, too', async () => {
  const page = await phoneSlow();
  await settingsFailAtFirst(page);
  // Here the link is the address itself, so nothing is handed over afterwards.
  await page.goto('/launchpad');
  await page.getByTestId('LaunchpadMain').waitFor();
});

test('a link says neither who gets money nor, unseen, how much', async () => {
  const page = await phoneSignedIn(
    session,
    '/withdraw?ticker=USDT&network=TRC20&scannedAddress=TJRabPrwbZy45sbavfcjinPJC18kjpRTv8',
    'totp@korvex.test',
  );
  const address = page.getByTestId('Withdraw/address');
  await address.waitFor();
  // The link carries a recipient, yet the field has to stay empty.
  expect(await address.inputValue()).toBe('');

  await page.goto('/convert/USDT/BTC?direction=give&amount=10');
  await page.getByTestId('LinkTextNotice').waitFor();
  const amount = page.getByTestId('Convert/from/amount');
  // An amount may come from a link, but with a notice beside it, which goes once the user has
  // typed another.
  expect(await amount.inputValue()).toBe('10');
  await amount.fill('12');
  await page.getByTestId('LinkTextNotice').waitFor({ state: 'detached' });
});

test('a page of the exchange that leads on to another site can’t be left for that site', async () => {
  const page = await phoneOpen(session, 'about:blank');
  const answer = (body: string) => (route: Route) =>
    route.request().frame() === page.mainFrame()
      ? route.continue()
      : route.fulfill({ contentType: 'text/html', body });
  await page.route('**/m/summer', answer('<script>location = "https://other.example/"</script>'));
  // A browser may throw when it forbids this; the catch keeps that from showing up as a page
  // error.
  const leave = "try { top.location = 'https://other.example/' } catch {}";
  await page.route('https://other.example/', answer(`<button onclick="${leave}">Go on</button>`));
  await page.goto('/m/summer');
  // A real key press counts as a user's gesture, with which browsers are readier to let a frame
  // steer the whole page.
  await page.frameLocator('iframe').getByRole('button', { name: 'Go on' }).press('Enter');
  // That nothing happens can't be waited for, so the page gets half a second in which to leave.
  await page.waitForTimeout(500);
  expect(page.url()).not.toContain('other.example');
});
