import { phoneOpen, phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart({ hasPolicy: true });
});
afterAll(() => session.close());

test('the app and its chart do nothing that their pages forbid', async () => {
  const page = await phoneSignedIn(session);
  const refused: string[] = [];
  page.on('console', (message) => {
    const text = message.text();
    // A library asks whether it may make functions out of texts, and does without them.
    if (text.includes('Content Security Policy') && !text.includes('unsafe-eval')) {
      refused.push(text);
    }
  });
  await page.goto('/markets?type=spot');
  await page.getByTestId('TabPage-spot').getByTestId('Market-BTC_USDT').click();
  const chart = page.getByTestId('TVChart').locator('iframe').contentFrame();
  await chart.locator('.last .label').waitFor();
  expect(refused).toEqual([]);
});

test('the logo comes in the theme that was chosen, or else in the phone’s as it is by then', async () => {
  const page = await phoneOpen(session);
  await page.getByTestId('HomeGuest').waitFor();
  /** What shows before the app's scripts have come. */
  const splashColor = async () => {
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

  const chosen = JSON.stringify({ state: { theme: 'light' }, version: 0 });
  await page.evaluate((text) => localStorage.setItem('storage/mmkv.default/uiStore', text), chosen);
  await page.goto('/');
  // The app sets it, and notes it for the next start, right after the first screen.
  await page.locator('html[style*="background-color"]').waitFor();
  expect(await splashColor()).toBe('rgb(241, 245, 249)');
});

test('a browser that is too old for the app’s scripts is told so', async () => {
  const page = await phoneOpen(session, 'about:blank');
  await page.route(/\/(start-\w+|app)\.js/, (route) =>
    route.fulfill({ body: 'newer syntax', contentType: 'text/javascript' }),
  );
  await page.goto('/');
  await page.getByText('Korvex needs a newer browser').waitFor();
  session.pageErrors.length = 0;
});
