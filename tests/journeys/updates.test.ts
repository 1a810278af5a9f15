/*
 * Drives Chromium through the life of an installed web app: opening offline, taking script
 * updates, losing a withdrawn one, and moving on to a new release. One browser and one copy of the
 * build in `dist` serve the whole run, while each test gets an exchange of its own over that
 * folder and a fresh browser context as its phone. Updates go through the exchange's control
 * route, whereas releases are made by editing files in `dist`. Such edits outlast a test, so tests
 * copy the build over them at the end. An update takes two loads, one to fetch it and one to run
 * it, and polling helpers wait in between.
 */
import { createHash } from 'node:crypto';
import {
  appendFileSync,
  cpSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  rmSync,
  writeFileSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type Browser, chromium, type Page } from 'playwright-core';
import { addressMake } from '../../exchange/engine/money/networkTable';
import { exchangeStart, type RunningExchange } from '../../exchange/exchangeStart';
import { PATIENCE } from './session';

// A new build changes the app's folder, so these journeys have one of their own.
const dist = mkdtempSync(join(tmpdir(), 'app-'));
/** Enough to check a package that has arrived. */
const CHECK_TIME = 1_500;

/**
 * The app as it was built. But its worker keeps no screens, which still come over the network: to install
 * all of them for each phone takes a busy machine minutes.
 */
function releasePublish(): void {
  // Overwrites what is there and brings back deleted files, so a later call also undoes a test's
  // edits. A file that only `dist` has would stay.
  cpSync('.cache/app', dist, { recursive: true });
  const worker = join(dist, 'worker.js');
  // Cuts the entries of split-off parts out of the worker's text:
  // `{"/a/part-x1.js":"9f","/b.js":"7c"}` becomes `{"/b.js":"7c"}`. The comma is optional because
  // the last entry has none.
  const parts = /"[^"]+\/part-\w+\.js":"\w+",?/g;
  writeFileSync(worker, readFileSync(worker, 'utf8').replace(parts, ''));
}

let browser: Browser;
let exchange: RunningExchange;

beforeAll(async () => {
  // `dist` is an empty folder until this copy, and the exchanges started below are given it to
  // serve.
  releasePublish();
  browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH });
  // Whoever reports a failure looks there.
  Object.assign(globalThis, { journeyBrowser: browser });
});

beforeEach(async () => {
  exchange = await exchangeStart({ dist, isTest: true, isDemoSignedIn: true });
});

// Each context has its own storage and service worker, so closing them all forgets the installed
// app. The exchange closes last, after the pages that talk to it.
afterEach(async () => {
  await Promise.all(browser.contexts().map((phone) => phone.close()));
  await exchange.close();
});

afterAll(async () => {
  await browser.close();
  rmSync(dist, { recursive: true });
});

/** A phone on which the app is installed. */
async function phoneWithApp(): Promise<Page> {
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    reducedMotion: 'reduce',
    baseURL: exchange.url,
    bypassCSP: true,
  });
  context.setDefaultTimeout(PATIENCE);
  const page = await context.newPage();
  await page.goto('/');
  // `controller` stays null until an active worker has taken over the page. Without this wait a
  // test could reload or go offline before the worker answers for the app.
  await page.waitForFunction(() => navigator.serviceWorker.controller);
  return page;
}

/** Resolves when the first screen has replaced the splash screen. */
async function firstScreen(page: Page): Promise<void> {
  // `hidden` also holds for an element that does not exist, so it proves little alone. Only text
  // within `#root` shows that a screen has been drawn.
  await page.locator('#splash').waitFor({ state: 'hidden' });
  await page.waitForFunction(() => document.querySelector('#root')?.textContent);
}

/**
 * Hands back the raw response, from which the withdrawal test reads its codes. An error status
 * does not reject the promise.
 */
function control(name: string, body: object): Promise<Response> {
  return fetch(`${exchange.url}/__control/${name}`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(body),
  });
}

/** Resolves when the app has asked for a path that ends so. */
async function asked(end: string): Promise<void> {
  const response = await fetch(`${exchange.url}/__control/requests`);
  const requests = (await response.json()) as { path: string }[];
  // An entry from before the call counts too, so this proves a new request only for a path not
  // asked for earlier. The polling has no limit of its own; the test's timeout ends it.
  if (requests.some(({ path }) => path.endsWith(end))) return;
  await new Promise((resolve) => setTimeout(resolve, 100));
  await asked(end);
}

/** Resolves when a downloaded package is to run from the next start on. */
async function updateInstalled(page: Page): Promise<void> {
  const isPending = await page.evaluate(
    () =>
      new Promise((resolve) => {
        // One port stays here and the other travels with the question, so the worker's answer
        // comes back to this call alone. The page must have a controller: without one nothing is
        // posted and the promise stays open.
        const { port1, port2 } = new MessageChannel();
        port1.onmessage = ({ data }) => resolve(data.result.pending !== null);
        navigator.serviceWorker.controller?.postMessage({ name: 'state' }, [port2]);
      }),
  );
  if (isPending) return;
  await page.waitForTimeout(100);
  await updateInstalled(page);
}

/**
 * `update` is spread last, so `files` given there replace the whole map, and `title` then has no
 * effect.
 */
const publish = (title: string, update: object = {}) =>
  control('update', {
    update: { files: { 'index.html': `<title>${title}</title>` }, ...update },
  });

test('the installed app opens without a network', async () => {
  // Here the worker's full list is needed: a part that still had to come over the network could
  // not load once the phone is offline.
  cpSync('.cache/app', dist, { recursive: true });
  const page = await phoneWithApp();
  await page.context().setOffline(true);
  await page.reload();
  await firstScreen(page);
  releasePublish();
});

/** What the app's pages may do on this phone. */
const policies = (page: Page) =>
  page.evaluate(() =>
    Promise.all(
      ['/index.html', '/chart.html', '/issuer.html'].map((path) =>
        fetch(path).then(({ headers }) => headers.get('Content-Security-Policy')),
      ),
    ),
  );

test('a script update runs from the next start on, and a forged one never', async () => {
  const page = await phoneWithApp();
  // Taken while the release's own pages run, as the measure for the updated pages at the end. The
  // places follow the list in `policies`: 0 is the index page, 2 the issuer page.
  const allowed = await policies(page);
  expect(allowed[0]).toContain("script-src 'self'");
  expect(allowed[2]).toContain('sandbox');
  await publish('Forged', { flaw: 'forged' });
  await page.reload();
  await asked('.zip');
  // That the package was asked for does not mean it was checked. The pause lets the check end, so
  // that the next reload is the start at which an accepted package would show its title.
  await page.waitForTimeout(CHECK_TIME);
  await page.reload();
  expect(await page.title()).toMatch(/Korvex$/);

  await publish('New');
  await page.reload();
  // The first reload only fetches the package, and the page on show keeps the old title. Once the
  // worker reports it as pending, the second reload runs it.
  await updateInstalled(page);
  expect(await page.title()).toMatch(/Korvex$/);
  await page.reload();
  expect(await page.title()).toBe('New');
  // It may do no more than the release's own pages.
  expect(await policies(page)).toEqual(allowed);
});

test('a withdrawn update is left in each window, also for a newer one, and comes back to nobody', async () => {
  const page = await phoneWithApp();
  const own = readFileSync(join(dist, 'index.html'), 'utf8');
  // Marks the app's real page instead of replacing it, so the app still starts: `<html lang="en">`
  // would become `<html data-update="first" lang="en">`.
  const updatePublish = (name: string) =>
    publish('', { files: { 'index.html': own.replace('<html', `<html data-update="${name}"`) } });
  await updatePublish('first');
  await page.reload();
  await updateInstalled(page);
  await page.reload();
  await page.locator('html[data-update=first]').waitFor();
  await firstScreen(page);
  // A second window in the same context, hence under the same worker. It stays open on the first
  // update while the other window is reloaded.
  const other = await page.context().newPage();
  await other.goto('/');
  await other.locator('html[data-update=first]').waitFor();
  await firstScreen(other);

  exchange.exchange.updates.withdraw();
  await page.reload();
  await page.locator('html:not([data-update])').waitFor();
  await firstScreen(page);
  // Gives the phone time to fetch the withdrawn update once more, which the reload after it would
  // then reveal.
  await page.waitForTimeout(CHECK_TIME);
  await page.reload();
  await firstScreen(page);
  expect(await page.locator('html[data-update]').count()).toBe(0);

  await updatePublish('second');
  // Acts as if the user had come back to this window. It is not reloaded here, yet it must leave
  // the first update by itself.
  await other.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await other.locator('html:not([data-update=first])').waitFor();
  await updateInstalled(other);
  await other.reload();
  await other.locator('html[data-update=second]').waitFor();
});

test('a corrected policy reaches the installed app without a release', async () => {
  const page = await phoneWithApp();
  const file = join(dist, 'policy.conf');
  // Puts a directive in front of each match: `frame-ancestors 'self'` would become `base-uri
  // 'none'; frame-ancestors 'self'`.
  writeFileSync(
    file,
    readFileSync(file, 'utf8').replaceAll('frame-anc', "base-uri 'none'; frame-anc"),
  );
  await page.reload();
  // All three pages must carry the new directive. A page without a policy gives null, which counts
  // as not yet there.
  while (!(await policies(page)).every((policy) => policy?.includes('base-uri'))) {
    await page.waitForTimeout(CHECK_TIME);
  }
  releasePublish();
});

test('only the app’s own origin may frame it, whether the server or an update gives the page', async () => {
  const page = await phoneWithApp();
  await publish('New');
  await page.reload();
  await updateInstalled(page);
  await page.reload();

  /** The titles that frames with the server's page and with the worker's show within `origin`. */
  const framedTitles = async (origin: string) => {
    await page.goto(`${origin}/dev/mailbox`);
    const frames = ['/', '/index.html'].map(
      (path) => `<iframe src="${exchange.url}${path}"></iframe>`,
    );
    // Replaces the document's content but not its address, so the frames are embedded by `origin`.
    await page.setContent(frames.join(''));
    return Promise.all(
      page
        .mainFrame()
        .childFrames()
        .map((frame) => frame.title()),
    );
  };
  const neighbour = await exchangeStart({ isTest: true });
  const foreign = await framedTitles(neighbour.url);
  const own = await framedTitles(exchange.url);
  await neighbour.close();

  // The two titles tell the sources apart: `/` shows the build's page from the server,
  // `/index.html` the update from the worker.
  expect(own).toEqual([expect.stringMatching(/Korvex$/), 'New']);
  // A refused frame is still a child frame with some title, so the titles are checked and not the
  // number of frames.
  expect(foreign.filter((title) => /Korvex|New/.test(title))).toEqual([]);
});

/** Runs in the worker: a notification is tapped. A browser without windows shows none. */
const NOTIFICATION_TAP = `(() => {
  const message = { data: { route: 'korvex://deposit' } };
  const notification = { data: message, close() {} };
  dispatchEvent(Object.assign(new ExtendableEvent('notificationclick'), { notification }));
})()`;

test('a tapped notification reaches the app although another page of the site is in front', async () => {
  const page = await phoneWithApp();
  const phone = page.context();
  // Otherwise the app begins with the screen that asks for them.
  await phone.addInitScript(
    `Object.defineProperty(Notification, 'permission', { value: 'granted' })`,
  );
  // An init script runs only in documents loaded after it was added, so the open page has to load
  // again.
  await page.reload();
  await firstScreen(page);
  await (await phone.newPage()).goto('/help/articles');
  // The worker belongs to the context and not to a page, so the tap does not depend on which page
  // is in front.
  await phone.serviceWorkers()[0]!.evaluate(NOTIFICATION_TAP);
  await page.getByTestId('DepositSelect').waitFor();
});

test('a version that is too old is updated in place, also while the app’s worker is busy', async () => {
  const page = await phoneWithApp();
  await control('store', { version: '99.0.0' });
  await control('config', { name: 'appConfig', value: { minAppVersion: '99.0.0' } });
  // Browsers install a worker anew only when its bytes differ, and a comment is enough for that.
  appendFileSync(join(dist, 'worker.js'), '\n// another build');
  await page.reload();
  await page.getByTestId('UpdateApp').waitFor();
  const updated = page.waitForEvent('load');
  await page.evaluate(() => {
    const worker = navigator.serviceWorker.controller!;
    // Each answer sends the next question, so the old worker gets no rest while the new one is to
    // take over. The loop lives in the page and ends when the page is reloaded.
    const work = () => {
      const { port1, port2 } = new MessageChannel();
      port1.onmessage = work;
      worker.postMessage({ name: 'headers' }, [port2]);
    };
    work();
  });
  await page.getByTestId('UpdateApp').click();
  await updated;
  await firstScreen(page);
  const waiting = () => navigator.serviceWorker.getRegistration().then((it) => it?.waiting ?? null);
  // A worker still waiting would mean that the page was merely reloaded under the old one.
  expect(await page.evaluate(waiting)).toBeNull();
});

/** Puts a release in the place of the one there, whose page is marked. */
function releaseMarkedPublish(): void {
  const page = join(dist, 'index.html');
  const worker = join(dist, 'worker.js');
  const older = readFileSync(page, 'utf8');
  const newer = older.replace('<html', '<html data-release="next"');
  const hashOf = (text: string) => createHash('sha256').update(text).digest('hex');
  writeFileSync(page, newer);
  // The worker names the page by its SHA-256, so page and hash must change together. The new hash
  // also changes the worker's bytes, which makes the browser install it.
  writeFileSync(worker, readFileSync(worker, 'utf8').replace(hashOf(older), hashOf(newer)));
}

test('a new release runs once the app has been closed and opened again', async () => {
  const page = await phoneWithApp();
  releaseMarkedPublish();
  await page.reload();
  await page.waitForFunction(() =>
    navigator.serviceWorker.getRegistration().then((it) => Boolean(it?.waiting)),
  );
  const mark = 'html[data-release]';
  // The new worker is installed but waiting, so the reloaded page still comes from the old one.
  expect(await page.locator(mark).count()).toBe(0);
  const phone = page.context();
  let next = page;
  // The browser notices only after a moment that the app is closed.
  do {
    await next.close();
    next = await phone.newPage();
    await next.goto('/');
    await firstScreen(next);
  } while ((await next.locator(mark).count()) === 0);
  releasePublish();
});

test('a release that comes during a withdrawal hides no outcome, and one press loads it', async () => {
  const email = 'release@korvex.test';
  await control('account-add', { email, hasTotp: true, balances: { main: { USDT: '500' } } });
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    reducedMotion: 'reduce',
    baseURL: exchange.url,
    bypassCSP: true,
    // As in the first half minute on a phone.
    serviceWorkers: 'block',
  });
  context.setDefaultTimeout(PATIENCE);
  // Otherwise the app begins with the screen that asks for them.
  await context.addInitScript(
    `Object.defineProperty(Notification, 'permission', { value: 'granted' })`,
  );
  await context.request.post('/__control/sign-in', { data: { email } });
  const page = await context.newPage();
  await page.goto('/withdraw?ticker=USDT&network=TRC20');
  // What tells of a new release has come after a quiet moment, which people type longer than.
  const scripts = '_expo/static/js/web';
  // The script that shows the notice is found by its content. It must have reached the page before
  // the files are deleted below, or the notice could not appear.
  const notice = readdirSync(join(dist, scripts)).find((name) =>
    readFileSync(join(dist, scripts, name), 'utf8').includes('NewVersionLoad'),
  )!;
  const hasCome = (name: string) =>
    performance.getEntriesByType('resource').some((it) => it.name.endsWith(name));
  await page.waitForFunction(hasCome, notice);
  await page.getByTestId('Withdraw/address').fill(addressMake('TRC20', 'friend'));
  await page.getByTestId('Withdraw/amount').fill('100');
  await page.getByTestId('Withdrawal').getByTestId('Submit').click();
  const mailed = page.waitForResponse('**/v2/verification');
  await page.getByTestId('WithdrawReviewModal').getByTestId('Confirm').click();
  // The mailed code is read only after the request for it has been answered.
  await mailed;
  const codes = page.getByTestId('EmailTotpModal');
  // The order is that of the inputs: field 0 takes the mailed code, field 1 the one from the
  // authenticator.
  for (const [place, name] of ['mail', 'totp'].entries()) {
    const { code } = (await (await control(name, { email })).json()) as { code: string };
    await codes.locator('input').nth(place).fill(code);
  }

  // The folder now looks as after another release: the old parts are gone and the page names
  // another start script. The open page keeps running on what it has loaded.
  for (const name of readdirSync(join(dist, scripts))) {
    if (name.startsWith('part-')) rmSync(join(dist, scripts, name));
  }
  const start = join(dist, 'index.html');
  writeFileSync(start, readFileSync(start, 'utf8').replace(/\/start-\w+/g, '/start-next'));
  await codes.getByTestId('Submit').click();
  await page.getByTestId('WithdrawSuccess').getByText('99 USDT').waitFor();

  await page.getByTestId('Details').click();
  await page.getByTestId('AppOutdated').waitFor();
  // The reload needs a start script that exists, so the real build returns before the press.
  releasePublish();
  const loaded = page.waitForEvent('load');
  await page.getByTestId('NewVersionLoad').click();
  await loaded;
  await firstScreen(page);
});
