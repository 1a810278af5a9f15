/*
 * Checks what the app says and does when requests fail, answers get lost or the page reloads
 * halfway. Failures come from two places: `outage` and page routes stop a request in the browser,
 * so the exchange never sees it, while the `fault` control makes the exchange itself answer badly
 * or not at all. One session serves the whole file, so accounts, faults and bookings outlast a
 * test. Most tests follow one order: load the page, arm the failure, act, wait for the message,
 * then mend and look for the recovery.
 */
import type { Page } from 'playwright-core';
import { addressMake } from '../../exchange/engine/money/networkTable';
import { phoneOpen, placeHold, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

/**
 * Signs in by a request instead of the form. `page.request` shares its cookies with the page, so
 * the `goto` after it already arrives signed in; in the other order the page would load as a
 * guest.
 */
async function signedIn(email: string, path: string): Promise<Page> {
  const page = await phoneOpen(session);
  await page.request.post('/__control/sign-in', { data: { email } });
  await page.goto(path);
  return page;
}

/** Breaks the requests to an address; the result mends them. */
async function outage(page: Page, url: string) {
  // The pattern is a glob, and `unroute` without a handler removes every route set for the same
  // pattern on this page.
  await page.route(url, (route) => route.abort());
  return () => page.unroute(url);
}

/** Until that shows a text: a busy browser may take a short press for a tap. */
const homeHold = (page: Page, text: string) =>
  placeHold(page.getByRole('tab', { name: /Home/ }), () =>
    page.getByText(text, { exact: true }).waitFor(),
  );

test('an address whose answer is lost is called unknown, and listed once', async () => {
  const email = 'totp@korvex.test';
  const address = addressMake('BTC', 'cold');
  // Swaps the last character for one that surely differs: an ending `q` becomes `p`, and any other
  // ending becomes `q`. A fixed replacement could leave the address unchanged.
  const mistyped = address.replace(/.$/, (last) => (last === 'q' ? 'p' : 'q'));
  const page = await signedIn(email, '/');
  await page.getByTestId('HomeAccount').click();
  await page.getByTestId('AccountWhitelist').click();
  await page.getByTestId('WhitelistAdd').click();
  await page.getByTestId('WhitelistCurrency').click();
  await page.getByTestId('WhitelistCurrencyModal').getByText('Bitcoin', { exact: true }).click();
  await page.getByTestId('WhitelistAddressInput').fill(mistyped);
  await page.getByTestId('Submit').click();
  await page.getByText('Check the address: it has a mistake').waitFor();
  await page.getByTestId('EmailTotpModal').waitFor({ state: 'detached' });
  await page.getByTestId('WhitelistAddressInput').fill(address);
  await page.getByTestId('WhitelistDescription').fill('Cold wallet');
  // The wait is set up before the press, as an answer that came earlier would be missed. Only
  // after it is the code sure to be in the mailbox that is read below.
  const mailed = page.waitForResponse('**/v2/verification');
  await page.getByTestId('Submit').click();
  await mailed;

  const path = '/v2/settings/whitelist/address';
  // Armed only now, so that the mistyped try and the request for codes run undisturbed.
  await session.control('fault', { path, method: 'POST', isAnswerLost: true });
  const codes = page.getByTestId('EmailTotpModal');
  await codes
    .getByRole('textbox')
    .first()
    .fill((await session.control('mail', { email }))!.code!);
  await codes
    .getByRole('textbox')
    .last()
    .fill((await session.control('totp', { email })).code!);
  await codes.getByTestId('Submit').click();

  await page.getByText('We don’t know if this went through').waitFor();
  await page.getByText('Check your whitelist').waitFor();
  // The form has to go away: left open, it would invite a second try at an address that may
  // already be listed.
  await page.getByTestId('WhitelistAddressInput').waitFor({ state: 'detached' });
  // Waiting fails when there are two.
  await page.getByTestId('WhitelistAddress').filter({ hasText: 'Cold wallet' }).waitFor();
});

test('who reloads while money moves is told afterwards where to look', async () => {
  const email = 'reloader@korvex.test';
  await session.control('account-add', { email, balances: { main: { USDT: '100' } } });
  const page = await signedIn(email, '/convert/USDT/BTC');
  await page.getByTestId('Convert/from/amount').fill('50');
  await page.getByTestId('Convert/submit').click();
  await session.control('fault', {
    path: '/v2/trade/convert/confirm',
    isAnswerLost: true,
    isSilent: true,
  });
  // Listening starts before the press, and the reload waits for the request to leave. An earlier
  // reload could cancel the conversion before it was sent, and there would be nothing to doubt.
  const sent = page.waitForRequest('**/v2/trade/convert/confirm');
  await page.getByTestId('ConvertConfirmModal').getByTestId('Confirm').click();
  await sent;
  await page.reload();
  // The page that sent the request is gone, so the knowledge of an unfinished conversion must have
  // outlived it.
  await page.getByText('We don’t know if this went through').waitFor();
  await page.getByText('Check your balance before you start a new conversion').waitFor();
});

test.each([
  ['went through', { isAnswerLost: false, isReloaded: false }],
  ['may have', { isAnswerLost: true, isReloaded: false }],
  ['a reload followed', { isAnswerLost: false, isReloaded: true }],
])(
  'after a switch that %s the app is covered until it knows the account',
  async (_, { isAnswerLost, isReloaded }) => {
    const page = await signedIn('family@korvex.test', '/');
    await page.locator('#splash').waitFor({ state: 'hidden' });
    await homeHold(page, 'Savings');
    // Settings fail from here on, so the switch can go through while the app can't learn which
    // account it is in. That holds the cover in place long enough to test it.
    const mend = await outage(page, '**/v2/settings');
    if (isAnswerLost) {
      await session.control('fault', { path: '/v2/sub-account/*', method: 'POST', isAnswerLost });
    }
    await page.getByText('Savings', { exact: true }).click();

    const cover = page.getByTestId('AccountSwitchCover');
    await cover.getByTestId('Retry').waitFor();
    if (isReloaded) {
      await page.reload();
      await page.locator('#splash').waitFor({ state: 'hidden' });
      await cover.getByTestId('Retry').waitFor();
    }
    // Going back must not uncover the app: the press on the cover's Retry below would find nothing
    // if it did.
    await page.goBack();
    // Mended before the press, or the retry would fail like the first read.
    await mend();
    await cover.getByTestId('Retry').click();
    await cover.waitFor({ state: 'detached' });
    await page.getByRole('tab', { name: /Home/ }).getByText('S', { exact: true }).waitFor();
  },
);

test('settings that failed at the start come by themselves', async () => {
  const page = await signedIn(session.exchange.demo.email, '/');
  // Counts the requests for settings: numbers 1 to 4 are aborted and the fifth goes through.
  // Nothing is pressed or reloaded afterwards, so the app must send that fifth one unprompted.
  let failures = 0;
  // The page's own try, the app's first, and the two that follow it at once.
  await page.route('**/v2/settings', (route) =>
    ++failures <= 4 ? route.abort() : route.fallback(),
  );
  await page.goto('/trade/BTC-USDT?type=spot');
  await page.getByText('Futures', { exact: true }).first().waitFor();
});

test('a logo that failed comes by itself', async () => {
  // A phone that has never seen the logo: another would take it from its memory.
  const path = '/static/img/currencies/btc.svg';
  await session.control('fault', { path, status: 503, times: 0 });
  const page = await phoneOpen(session, 'about:blank');
  // The phone starts on a blank page so that this listener is in place before anything asks for
  // the logo.
  const failed = page.waitForResponse((answer) => answer.url().endsWith(path) && !answer.ok());
  await page.goto('/markets');
  await failed;
  // Set up before the fault is lifted, since the app's next try may follow at once.
  const came = page.waitForResponse((answer) => answer.url().endsWith(path) && answer.ok());
  await session.control('reset', {});
  await came;
  await page.locator(`img[src$="${path}"]`).first().waitFor();
});

test('a long press on Home says that the accounts didn’t load', async () => {
  const page = await signedIn('family@korvex.test', '/');
  await page.locator('#splash').waitFor({ state: 'hidden' });
  await page.getByTestId('TabBarHome').waitFor();
  // The page must be loaded before the connection goes, as nothing more could be fetched for it
  // afterwards.
  await page.context().setOffline(true);
  await homeHold(page, 'Your accounts didn’t load. Check your connection.');
});

test('one “Try again” brings all that failed', async () => {
  const page = await signedIn('totp@korvex.test', '/');
  const mend = await outage(page, '**/v2/balances**');
  await page.goto('/balance/wallet');
  const main = page.getByTestId('TabPage-main');
  await main.getByTestId('Retry').waitFor();
  await mend();
  // One press has to bring both the list and the sum, which is why two waits follow a single
  // click.
  await main.getByTestId('Retry').click();
  await main.getByTestId('BalanceCell-USDT').waitFor();
  await main.getByTestId('BalanceSum').getByText('USDT').waitFor();
});

test('the widget’s screen offers to try again when the markets don’t load', async () => {
  const page = await phoneOpen(session, 'about:blank');
  // Set before the first visit, so the screen never has markets to fall back on.
  const mend = await outage(page, '**/v2/trade/markets/static*');
  await page.goto('/?widget=BTC_USDT');
  await page.getByText('The markets didn’t load').waitFor();
  await mend();
  await page.getByTestId('Retry').click();
  await page.getByText('All markets').waitFor();
});
