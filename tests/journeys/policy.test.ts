/*
 * Loads the app under the session's content policy and under broken, altered or withheld files,
 * and checks what a user sees before and instead of the first screen. Most of it works by page
 * routes that change what the browser receives, set up before the page is opened.
 * `session.pageErrors` is shared by all the tests, so those that cause errors on purpose empty it
 * when they are done. Where the app's patience matters, the page's clock is moved by hand.
 */
import { setTimeout as sleep } from 'node:timers/promises';
import type { Route } from 'playwright-core';
import { answerAlter, phoneOpen, phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart({ hasPolicy: true });
});
afterAll(() => session.close());

test('the app and its chart do nothing that their pages forbid', async () => {
  const page = await phoneSignedIn(session);
  const refused: string[] = [];
  // The browser reports a refusal only on its console, so the listener has to be there before the
  // pages under test are opened.
  page.on('console', (message) => {
    if (message.text().includes('Content Security Policy')) refused.push(message.text());
  });
  await page.goto('/markets?type=spot');
  await page.getByTestId('TabPage-spot').getByTestId('Market-BTC_USDT').click();
  const chart = page.getByTestId('TVChart').locator('iframe').contentFrame();
  // Without this wait the list could be empty just because the chart hadn't begun. A drawn label
  // shows that its scripts have run.
  await chart.locator('.last .label').waitFor();
  expect(refused).toEqual([]);
});

test('the logo comes in the theme that was chosen, or else in the phone’s as it is by then', async () => {
  const page = await phoneOpen(session);
  await page.getByTestId('HomeGuest').waitFor();
  /** What shows before the app's scripts have come. */
  const splashColor = async () => {
    // A handler that does nothing leaves the request hanging, so the splash stays for as long as
    // it is measured. For the same reason `goto` may wait only for the commit, as the page would
    // never finish loading.
    await page.route('**/start-*', () => {});
    await page.goto('/', { waitUntil: 'commit' });
    const color = await page
      .locator('#splash')
      .evaluate((splash) => getComputedStyle(splash).backgroundColor);
    await page.unroute('**/start-*');
    return color;
  };
  await page.emulateMedia({ colorScheme: 'dark' });
  expect(await splashColor()).toBe('rgb(9, 9, 11)');

  // Written by hand in the form in which the app's store keeps it, under the key it reads at its
  // start.
  const chosen = JSON.stringify({ state: { theme: 'light' }, version: 0 });
  await page.evaluate((text) => localStorage.setItem('storage/mmkv.default/uiStore', text), chosen);
  await page.goto('/');
  // The app sets it, and notes it for the next start, right after the first screen.
  await page.locator('html[style*="background-color"]').waitFor();
  // The phone is still set to dark, so a light splash can come only from the chosen theme.
  expect(await splashColor()).toBe('rgb(241, 245, 249)');
});

test('a browser that is too old for the app’s scripts is told so', async () => {
  const page = await phoneOpen(session, 'about:blank');
  // Its files have come as they are, and it can't read them.
  await page.route('**/', (route) =>
    answerAlter(route, (text) => text.replace(/ integrity="[^"]+"/g, '')),
  );
  // Two bare words in a row are a syntax error in any browser, which stands for syntax that an old
  // one can't read. With the `integrity` attributes removed, the browser tries to run the file and
  // doesn't refuse it beforehand.
  await page.route('**/start-*', (route) =>
    route.fulfill({ body: 'newer syntax', contentType: 'text/javascript' }),
  );
  await page.goto('/');
  await page.getByText('Korvex needs a newer browser').waitFor();
  session.pageErrors.length = 0;
});

const FILES = '**/_expo/static/js/**';

/** What may come in place of a file. */
const BREAKS: ((route: Route) => Promise<void>)[] = [
  (route) => route.abort(),
  (route) => route.fulfill({ body: '<!doctype html><h1>Log in</h1>', contentType: 'text/html' }),
  (route) => answerAlter(route, (text) => text.slice(0, text.length / 2)),
];

test('whichever file of a start breaks on a slow line, the app opens by itself', async () => {
  const whole = await phoneOpen(session);
  await whole.getByTestId('HomeGuest').waitFor();
  // What comes behind the first screen isn't needed for it.
  const files = await whole.evaluate(() =>
    performance
      .getEntriesByType('resource')
      .flatMap(({ name }) => name.match(/\b(?!part-)\w+-\w+\.js$/) ?? []),
  );
  // In no order: the browser asks for some of them in the same moment.
  const kinds = files.map((file) => file.replace(/-.*/, ''));
  // Guards the list itself: if the pattern no longer matched the files' names, the loop below
  // would have nothing to break and would pass.
  expect(kinds).toEqual(expect.arrayContaining(['page', 'start', 'next', 'home']));

  // The breaks take turns by index: the first file is aborted, the second is a web page, the third
  // is cut in half, the fourth is aborted again.
  const start = async (file: string, index: number) => {
    const page = await phoneOpen(session, 'about:blank');
    await page.route(FILES, async (route) => {
      await sleep(2_000);
      await route.continue();
    });
    // Playwright asks the route added last first. This one therefore breaks the file's first
    // request and, with `times: 1`, leaves any later one to the slow route above.
    await page.route(`**/${file}`, BREAKS[index % BREAKS.length]!, { times: 1 });
    await page.goto('/');
    await page.getByTestId('HomeGuest').waitFor();
    await page.context().close();
  };
  // A file may be listed more than once, and the set keeps one start for each. They run side by
  // side, each in a page of its own, as every file takes 2 seconds to come.
  await Promise.all([...new Set(files)].map(start));
  // Those of the files that came without another one.
  session.pageErrors.length = 0;
});

test('whoever gets altered files reads what helps, and the app opens once they come as they are', async () => {
  const page = await phoneOpen(session, 'about:blank');
  // Installed before the app loads, so that its timers follow this clock and 25 seconds pass
  // without real waiting.
  await page.clock.install();
  let startCount = 0;
  let added = ';';
  page.on('request', (request) => {
    if (request.isNavigationRequest()) startCount += 1;
  });
  // An extra semicolon changes nothing in what the script does, only its content, which no longer
  // fits its `integrity`. `added` is read at each request, so emptying it later heals the file
  // under the same route.
  await page.route('**/start-*', (route) => answerAlter(route, (text) => text + added));
  await page.goto('/');
  // A page that starts anew again and again would never get there.
  await page.clock.runFor(25_000);
  await page.getByText('Korvex hasn’t fully loaded yet').waitFor();
  expect(startCount).toBe(1);
  added = '';
  // No new `goto` here: the app has to try again by itself within these 5 seconds.
  await page.clock.runFor(5_000);
  await page.getByTestId('HomeGuest').waitFor();
});

test('what a slow start says doesn’t lie over a screen that holds nothing but a frame', async () => {
  const page = await phoneOpen(session, 'about:blank');
  await page.clock.install();
  await page.goto('/tarnwick');
  await page.getByTestId('MarketingWebView').locator('iframe').waitFor();
  // As long as it took for the message to appear in the test before. The frame has already come,
  // so the page counts as started and must stay uncovered.
  await page.clock.runFor(25_000);
  expect(await page.locator('#trouble').isVisible()).toBe(false);
});
