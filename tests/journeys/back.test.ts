/*
 * Checks which screen Back leads to when presses come quickly, the page is busy or a reload cuts
 * into the start. The tests share one session, started with isMoving set. Back is pressed in
 * different ways, because they differ in what they wait for: through Playwright, through the
 * page's history, through the header's arrow and through the browser's developer tools. Clicks
 * with trial set only check that an element can be clicked, and so that its screen is on top.
 */
import { EventEmitter, once } from 'node:events';
import type { Page } from 'playwright-core';
import { phoneOpen, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart({ isMoving: true });
});
afterAll(() => session.close());

/**
 * The mailbox page stays in the history right before home, which gives the tests a place outside
 * the app to arrive at.
 */
async function phoneSignedIn(): Promise<Page> {
  const page = await phoneOpen(session, '/dev/mailbox');
  await page.request.post('/__control/sign-in', { data: {} });
  await page.goto('/');
  return page;
}

/** The phone's own button: it steps from wherever the browser is, and waits for nothing. */
async function backButtonOf(page: Page): Promise<() => Promise<unknown>> {
  const devTools = await page.context().newCDPSession(page);
  return async () => {
    const { currentIndex, entries } = await devTools.send('Page.getNavigationHistory');
    // At the first entry there is nothing before it: index 0 looks up -1, gets undefined, and the
    // press does nothing.
    const entry = entries[currentIndex - 1];
    return entry && devTools.send('Page.navigateToHistoryEntry', { entryId: entry.id });
  };
}

/** The account over home, and the lock's settings over the account. */
async function twoScreensOpen(page: Page): Promise<void> {
  await page.getByTestId('HomeAccount').click();
  await page.getByTestId('AccountAppLockField').click();
  await page.getByTestId('AppLockPin').click({ trial: true });
}

const accountIsClosed = (page: Page) =>
  page.getByTestId('AccountAppLockField').waitFor({ state: 'detached' });

test('two Backs on a busy page close two screens, and the third leaves the app', async () => {
  const page = await phoneSignedIn();
  const back = await backButtonOf(page);
  await twoScreensOpen(page);

  // The page hears of the first when the browser has already taken the second.
  await page.evaluate(() => {
    // Both steps are asked for in one go, and the loop then keeps the page's thread busy for 400
    // ms. Taking go from the prototype passes by any replacement set on the history object itself.
    History.prototype.go.call(history, -1);
    History.prototype.go.call(history, -1);
    for (const end = Date.now() + 400; Date.now() < end; );
  });
  await accountIsClosed(page);
  await page.getByTestId('HomeAccount').click({ trial: true });

  // Both screens are closed by now, so this press goes from home to the page before the app.
  await back();
  await page.waitForURL('/dev/mailbox');
});

test('a quick second Back closes a second screen', async () => {
  const page = await phoneSignedIn();
  await twoScreensOpen(page);
  await page.goBack();
  await page.goBack();
  await accountIsClosed(page);
  await page.getByTestId('HomeAccount').click({ trial: true });
});

test('a double tap on the header’s arrow closes one screen', async () => {
  const page = await phoneSignedIn();
  // Without motion the arrow beneath is in its place at once.
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await twoScreensOpen(page);
  // Each open screen has an arrow, and the last one belongs to the screen on top. The delay is the
  // time each press is held down.
  await page.getByTestId('BackButton').last().dblclick({ delay: 50 });
  // The account must still be open: its field can be clicked and leads to the lock's settings
  // again.
  await page.getByTestId('AccountAppLockField').click();
  await page.getByTestId('AppLockPin').waitFor();
});

test('Back stays in the app after a reload that began during the start', async () => {
  const page = await phoneOpen(session, '/dev/mailbox');
  await page.request.post('/__control/sign-in', { data: {} });
  const back = await backButtonOf(page);

  // The old page gets its script, and makes its history entries, while the reload is under way.
  await page.addInitScript(() => {
    // A request to /pushed is the signal that the page has added a history entry, which the test
    // can await from outside.
    window.navigation.addEventListener('currententrychange', ({ navigationType }) => {
      if (navigationType === 'push') void fetch('/pushed');
    });
  });
  const gate = new EventEmitter();
  let isHeld = true;
  // The first matching script is handed to the test instead of being loaded, which stops the app's
  // start halfway. Later ones pass once isHeld is false.
  await page.route(/\/(next-\w+|app)\.js$/, (route) =>
    isHeld ? gate.emit('script', route) : route.continue(),
  );
  // The listener is in place before navigation begins. Waiting only for the commit is necessary,
  // as the page can't finish loading while its script is held.
  const [[script]] = await Promise.all([
    once(gate, 'script'),
    page.goto('/', { waitUntil: 'commit' }),
  ]);
  isHeld = false;
  // Holds the reload's own document until the old page has received its script and pushed an
  // entry. The wait for that signal begins before the script is released, so it can't be missed.
  await page.route('/', async (reload) => {
    await Promise.all([page.waitForRequest('/pushed'), script.continue()]);
    await reload.continue();
  });
  await page.reload();

  await page.getByTestId('HomeAccount').click();
  await page.getByTestId('AccountAppLockField').click({ trial: true });
  await back();
  await accountIsClosed(page);
  await page.getByTestId('HomeAccount').click({ trial: true });
});

test('in a tab without history, Back on home takes nothing from the next Back', async () => {
  const opener = await phoneSignedIn();
  // With noopener the new tab starts a history of its own, without the opener's entries.
  const [page] = await Promise.all([
    opener.context().waitForEvent('page'),
    opener.evaluate(() => void window.open('/', '_blank', 'noopener')),
  ]);
  const back = await backButtonOf(page);
  await page.getByTestId('HomeAccount').click({ trial: true });
  await back();
  // Back on home has to have settled on the first entry before the rounds below begin.
  await page.waitForFunction(() => navigation.currentEntry?.index === 0);

  // The strings only name the two rounds. The second shows that the first Back left nothing behind
  // that would swallow a later one.
  for (const _ of ['at once', 'and later']) {
    await page.getByTestId('HomeAccount').click();
    await page.getByTestId('AccountAppLockField').click({ trial: true });
    await back();
    await accountIsClosed(page);
  }
});
