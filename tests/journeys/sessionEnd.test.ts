/*
 * Plays the ways a session can end in real browser pages, against one exchange that the tests
 * steer through its control calls. The tests share that exchange, started before the first of them
 * and closed after the last, so accounts and clock changes stay for the tests that follow. Where a
 * test needs particular balances or settings, it adds an account with an address of its own. Most
 * steps wait for something to show on a page, and checks that read the page at once come after
 * such a wait.
 */
import type { Page } from 'playwright-core';
import { MINUTE } from '../../exchange/engine/clock';
import { promiseMake } from '../../src/shared/other/core/promiseMake';
import { Phone } from '../tour/Phone';
import {
  notificationTap,
  phoneSignedIn as phoneOf,
  phoneReachable,
  type Session,
  sessionStart,
} from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

test('a session that is ended from another phone is over at once, with whatever it had open', async () => {
  const lost = await phoneReachable(session);
  await lost.getByTestId('HomeAccount').click();
  await lost.getByTestId('AccountLogOut').click();
  const sheet = lost.getByTestId('AccountLogoutModal');
  await sheet.waitFor();
  const own = await phoneReachable(session);
  await notificationTap(own, { route: 'korvex://settings/sessions' });

  // The index counts from zero, so this ends the second session in the list, the one of the phone
  // that still has its logout sheet open. Nothing is pressed on that phone before its sheet has to
  // go.
  await own.getByTestId('ActiveSession').nth(1).getByTestId('ActiveSessionEnd').click();

  await own.getByText('Session ended').waitFor();
  await sheet.waitFor({ state: 'detached' });
  await lost.getByTestId('AuthSessionEndedLogin').click();
  await lost.getByTestId('LoginEmail').waitFor();
});

test('more windows than a browser keeps connections show the account, and one signs out for all', async () => {
  const first = await phoneOf(session);
  const others: Page[] = [];
  // Six more windows and the first make seven in one browser context, while browsers commonly keep
  // six HTTP/1.1 connections to a host. A window that held one for good would leave the last
  // without its balance, and the wait for an amount such as "1,000.50 USDT" would fail.
  while (others.length < 6) {
    const page = await first.context().newPage();
    others.push(page);
    await page.goto('/');
    await page
      .getByText(/^[\d,.]+ USDT$/)
      .first()
      .waitFor();
  }
  await first.getByTestId('HomeAccount').click();
  await first.getByTestId('AccountLogOut').click();
  await first.getByTestId('AccountLogoutModalConfirm').click();
  // None of these windows is reloaded or touched, so the login button can only come from the app's
  // own reaction to the logout in the first window.
  for (const page of others) {
    await page.getByRole('button', { name: 'Log in' }).first().waitFor();
  }
});

test('an order can’t leave for the account that another window of the app has entered meanwhile', async () => {
  const email = 'two-windows@korvex.test';
  await session.control('account-add', { email, balances: { spot: { USDT: '1000' } } });
  await session.control('sub-accounts-add', { email, count: 1 });
  const page = await phoneOf(session, '/trade/BTC-USDT?type=spot', email);
  await page.getByTestId('TooltipClose').click();
  // The order is worth 50000 × 0.001 = 50 USDT, well within the 1000 USDT of the account, so a
  // lack of funds can't be what holds it back.
  await page.getByTestId('Trade/Form/price').fill('50000');
  await page.getByTestId('Trade/From/amount').fill('0.001');
  await page.getByTestId('Trade/Form/submit/buy').click();
  const confirm = page.getByTestId('TradeFormConfirm');
  await confirm.waitFor();

  // On a slow line the old page stays for a while, and only the other window tells it of the account.
  const reload = promiseMake<void>();
  const pressed = promiseMake<void>();
  // Both the page itself and its settings wait for the same promise. The routes belong to this
  // page alone, so the other window loads at full speed, and they are set only now because the
  // first load had to go through.
  for (const slow of [page.url(), '**/v2/settings']) {
    await page.route(slow, async (route) => {
      await reload.value;
      await route.continue();
    });
  }
  // The driver presses nothing in a page that is about to leave.
  await page.exposeFunction('isPressed', pressed.resolve);
  await confirm.evaluate((button) => {
    // The listener sits in the old page and presses the button just after that page has begun to
    // leave, which the held reload makes possible. The timer lets the other handlers of the event
    // run first. One second later the page reports back, which gives an order time to appear among
    // the requests.
    addEventListener('beforeunload', () => {
      setTimeout(() => {
        (button as HTMLElement).click();
        setTimeout(Reflect.get(globalThis, 'isPressed'), 1_000);
      });
    });
  });
  const sent: string[] = [];
  page.on('request', (request) => sent.push(new URL(request.url()).pathname));
  const other = await page.context().newPage();
  await other.goto('/');
  await other.getByTestId('HomeAccount').click();
  await other.getByTestId('AccountSubaccount').click();
  await other.getByTestId('SubAccountSwitchOpen').click();
  await other.getByTestId('SubAccountSwitch').getByText('Desk 1').click();
  // The reload may go on only after the press. Released earlier, the old page could be gone before
  // its button was pressed, and the test would pass without having tried anything.
  await pressed.value;
  reload.resolve();
  await page.getByText('The account was changed in another window').waitFor();
  expect(sent).not.toContain('/v2/trade/spot/limit');
});

test('a phone that lies about shows the login once its session has ended by time', async () => {
  const email = 'idler@korvex.test';
  await session.control('account-add', { email, balances: { main: { USDT: '4242.42' } } });
  session.exchange.exchange.accounts.byEmail(email)!.logoutTime = 15;
  // The blank page gives time to set the script and the clock, which have to be there before the
  // app's first line runs.
  const page = await phoneOf(session, 'about:blank', email);
  // The driver's own calls count as touches.
  await page.addInitScript(
    "Object.defineProperty(navigator, 'userActivation', { value: undefined })",
  );
  await page.clock.install({ time: session.exchange.exchange.clock.now() });
  await page.goto('/');
  await page.getByText('Total balance').waitFor();
  // It rests five minutes after the last touch, or after all of the app has come.
  const isResting = () =>
    page.evaluate(() => 'storage/mmkv.default/session.quietSince' in localStorage);
  // Only the page's clock moves here, a minute at a time, until the app has written its mark into
  // the storage.
  while (!(await isResting())) await page.clock.runFor(MINUTE);

  let asked: string[] = [];
  page.on('request', (request) => asked.push(request.url()));
  // What a busy machine still fetches for the start isn't asked for by time.
  do {
    // Each round starts a new list and waits a real second; the loop ends after a second without
    // requests. The listener pushes to whatever list the variable holds, so the last, empty one
    // goes on collecting for the check below.
    asked = [];
    await page.waitForTimeout(1000);
  } while (asked.length > 0);
  await session.control('drop', {});
  // From 6 to 19 makes 14 rounds. Each moves the exchange first and then the page by the same
  // minute, so the two clocks stay the same distance apart.
  for (let minutes = 6; minutes < 20; minutes += 1) {
    await session.control('clock', { advance: MINUTE });
    await page.clock.runFor(MINUTE);
  }
  expect(asked).toEqual([]);

  await session.control('clock', { advance: 3 * MINUTE });
  await page.clock.runFor(3 * MINUTE);
  await page.getByTestId('AuthSessionEndedLogin').waitFor();
  // The count doesn't wait, so it has to follow the wait for the login button.
  expect(await page.getByText('4,242.42').count()).toBe(0);
});

test('a logout goes on at the next start when the app is closed meanwhile', async () => {
  const page = await phoneOf(session);
  // The handler neither answers nor passes the request on, so the logout hangs until the page is
  // closed.
  await page.route('**/logout', () => {});
  await page.getByTestId('HomeAccount').click();
  await page.getByTestId('AccountLogOut').click();
  const asked = page.waitForRequest('**/logout');
  await page.getByTestId('AccountLogoutModalConfirm').click();
  await asked;
  await page.close();

  // The new page shares the storage of the closed one, but not its route, so this time the logout
  // reaches the exchange. The wait for the answer starts together with the load, since the app may
  // send the logout while loading.
  const next = await page.context().newPage();
  const [answer] = await Promise.all([next.waitForResponse('**/logout'), next.goto('/')]);
  expect(answer.ok()).toBe(true);
  await next.getByRole('button', { name: 'Log in' }).first().waitFor();
  expect(await next.getByTestId('AuthSessionEndedModal').count()).toBe(0);
  await next.context().close();
});

test('after a sign-out the phone keeps nothing of the account', async () => {
  const email = 'leaver@korvex.test';
  await session.control('account-add', { email, balances: { main: { USDT: '7373.73' } } });
  const { externalId } = session.exchange.exchange.accounts.byEmail(email)!;
  const facts = [email, externalId, '7373.73'];
  const phone = await Phone.start(session, { email }, {});
  /** Where the browser keeps one of them. */
  const found = async () => {
    const kept = await phone.page.evaluate<Record<string, string>>('__tour.storageRead()');
    const names = Object.keys(kept);
    // Name and content are searched as one text, so an address used as part of a key is found as
    // well as one inside a value.
    return names.filter((name) => facts.some((fact) => (name + kept[name]).includes(fact)));
  };
  for (const route of [
    'Tabs/Balance',
    'Tabs/Trade',
    'NotificationCenter',
    'TokenBoost',
    'Account',
  ]) {
    await phone.open(route, undefined);
    await phone.inspect(20_000);
  }
  // Proves that the search finds something while the account is signed in. Without this, the empty
  // result after the logout could just mean that nothing had ever been stored.
  expect(await found()).toContain('storage/mmkv.default/apiStore');

  await phone.page.getByTestId('AccountLogOut').click();
  await phone.page.getByTestId('AccountLogoutModalConfirm').click();
  await phone.page.getByRole('button', { name: 'Log in' }).first().waitFor();
  await phone.inspect(20_000);
  expect(await found()).toEqual([]);
  expect(await phone.page.getByTestId('AuthSessionEndedModal').count()).toBe(0);
  await phone.close();
});
