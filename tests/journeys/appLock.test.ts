/*
 * Follows the app's PIN, passkeys and authenticator codes through login, reloads, a second window
 * and logout. One session serves all the tests, and each opens its own phone. Many checks compare
 * two sides: what the page shows, and whom the exchange takes the phone for, which is asked with
 * the page's cookies but past the app. In these tests 2580 is the PIN that unlocks and 1357 is a
 * wrong one.
 */
import { TOTP } from 'otpauth';
import type { Page } from 'playwright-core';
import { authenticatorAdd } from './authenticatorAdd';
import { fingerOf } from './finger';
import { pinCreate, pinType } from './pin';
import { notificationTap, phoneOpen, phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

/** Who the exchange takes the phone for. */
async function userEmail(page: Page): Promise<string | undefined> {
  // This request uses the browser context's cookies but runs no code of the page, so it gives an
  // answer even while the lock covers the app.
  const answer = await page.request.get('/v2/settings');
  return (await answer.json()).data.user?.email;
}

test('the app starts locked, opens with its PIN only, and closes the account after five wrong ones', async () => {
  const { email, password } = session.exchange.demo;
  const page = await phoneOpen(session, '/auth/login');
  await page.getByTestId('LoginEmail').fill(email);
  await page.getByTestId('LoginPassword').fill(password);
  await page.getByTestId('LoginSubmit').click();
  await page.getByTestId('PinCode').waitFor();
  // A page in the same context shares cookies and storage with the first, like a second window of
  // one browser.
  const other = await page.context().newPage();
  await other.goto('/balance/wallet');
  // The balance must have been on screen before the lock. Otherwise the check that USDT is gone
  // would pass on a page that never showed it.
  await other.getByTestId('TabPage-main').getByTestId('BalanceCell-USDT').waitFor();
  await pinCreate(page);
  await page.getByTestId('PinCode').waitFor({ state: 'hidden' });

  // A window that was open before learns of the PIN; what it showed can't even be printed.
  await other.getByTestId('PinUnlock').waitFor();
  expect(await other.locator('body').innerText()).not.toContain('USDT');
  await other.close();

  await page.reload();
  await page.getByTestId('PinUnlock').waitFor();
  await pinType(page, '1357');
  await page.getByText('4 attempts left').waitFor();
  // The wrong digits have to be cleared before new ones are typed, or the two entries would run
  // together.
  await page.getByLabel('0 digits entered').waitFor();
  // At a computer, its keys do as well.
  for (const key of ['2', '6', 'Backspace', '5', '8', '0']) await page.keyboard.press(key);
  // The 6 is taken back by Backspace, so the keys add up to 2580.
  await page.getByTestId('PinUnlock').waitFor({ state: 'hidden' });

  // Who opens the app types as soon as the pad can be seen.
  await page.reload();
  const finger = await fingerOf(page);
  // A digit is tapped again until the tap is reported as landed, and only then does the next one
  // follow, so the order holds even while the pad is still appearing.
  for (const digit of '2580') {
    while (!(await finger.tapOn(`PinKeyboardDigit-${digit}`)));
  }
  await page.getByTestId('PinUnlock').waitFor({ state: 'hidden' });

  await page.reload();
  // With logout cut off, the exchange keeps the session alive, and the app alone has to keep the
  // account closed.
  await page.route('**/logout', (route) => route.abort());
  // The string only sets the number of rounds: five wrong PINs.
  for (const _ of '12345') await pinType(page, '1357');
  await page.getByTestId('SessionExpiredModal').waitFor();
  expect(await userEmail(page)).toBe(email);

  // The exchange hasn't heard of it, so the cookie must not open the account again.
  await page.reload();
  await page.getByRole('button', { name: 'Log in' }).first().waitFor();
  expect(await userEmail(page)).toBe(email);
  // Once logout can get through, the next start of the app has to make up for it. The loop of
  // requests below ends when the exchange sees a guest.
  await page.unroute('**/logout');
  await page.reload();
  await page.waitForFunction(() =>
    fetch('/v2/settings')
      .then((answer) => answer.json())
      .then((answer) => !answer.data.user.email),
  );
});

/** A phone on which the demo account is signed in and has a PIN. */
async function phoneWithPin(): Promise<Page> {
  // Signing in from the mailbox page puts the session in place before the app itself is first
  // opened.
  const page = await phoneOpen(session, '/dev/mailbox');
  await page.request.post('/__control/sign-in', { data: {} });
  await page.goto('/');
  await page.getByTestId('HomeAccount').click();
  await page.getByTestId('AccountAppLockField').click();
  await page.getByTestId('AppLockPin').click();
  await pinCreate(page);
  // The option to change the PIN shows that one is set, so callers can rely on the lock from here
  // on.
  await page.getByTestId('AppLockPinChange').waitFor();
  return page;
}

test('a link waits for the PIN, and a session that loses its PIN is ended', async () => {
  const page = await phoneWithPin();
  // With this cookie the exchange takes the phone for a guest, while its session lives on.
  const cookies = [{ name: 'kx_session', value: 'none', path: '/v2/settings' }];
  // Looks into the browser's own cookies, which tells whether the link has been followed without
  // asking the page.
  const isPlanted = async () =>
    (await page.context().cookies()).some(({ path }) => path === '/v2/settings');

  await page.goto(
    `/e2e/session?cookies=${Buffer.from(JSON.stringify(cookies)).toString('base64url')}`,
  );
  // A wrong PIN must leave the link waiting, so the cookie isn't there yet.
  await pinType(page, '1357');
  await page.getByText('4 attempts left').waitFor();
  expect(await isPlanted()).toBe(false);

  // The wait for the logout answer starts along with the typing, because logout may follow the
  // unlocking at once.
  await Promise.all([page.waitForResponse('**/logout'), pinType(page, '2580')]);
  expect(await isPlanted()).toBe(true);
  // The planted cookie makes any session look like a guest's. With it removed, the request carries
  // the phone's real session, and undefined now proves that this one has ended.
  await page.context().clearCookies({ path: '/v2/settings' });
  expect(await userEmail(page)).toBeUndefined();
});

test('a PIN that the phone had no time to forget isn’t asked of the next user', async () => {
  const page = await phoneWithPin();
  // Makes every deletion from IndexedDB throw, as if the app had been closed before it could
  // remove the PIN. The replacement lives in this document only, so the reload below brings the
  // real method back.
  await page.evaluate(() => {
    IDBObjectStore.prototype.delete = () => {
      throw new Error('The app was closed');
    };
  });
  await page.goBack();
  await page.getByTestId('AccountLogOut').click();
  await page.getByTestId('AccountLogoutModalConfirm').click();
  const login = page.getByRole('button', { name: 'Log in' }).first();
  await login.waitFor();
  await page.reload();
  await login.waitFor();

  await page.request.post('/__control/sign-in', { data: { email: 'totp@korvex.test' } });
  await page.reload();
  // Home must be showing before the lock is counted, since count() doesn't wait.
  await page.getByTestId('HomeAccount').waitFor();
  expect(await page.getByTestId('PinUnlock').count()).toBe(0);
});

test('who has found the phone unlocked adds no first factor, and lets no computer in', async () => {
  const page = await phoneWithPin();
  // This authenticator approves by itself, so nothing but the PIN stands between the click and a
  // new passkey.
  await authenticatorAdd(page);
  const { code } = await (await page.request.get('/__control/qr-login')).json();
  const pin = page.getByTestId('PinConfirmModal');

  await notificationTap(page, { route: 'korvex://settings/2fa' });
  await page.getByTestId('TwoFaPasskeys').click();
  await page.getByTestId('PasskeyCreate').click();
  await pin.waitFor();
  await page.goBack();
  await pin.waitFor({ state: 'detached' });
  // The exchange is asked directly, because the closed dialog alone doesn't show that no passkey
  // was added.
  const { data } = await (await page.request.get('/v2/settings/passkeys')).json();
  expect(data).toEqual([]);

  await notificationTap(page, { route: `korvex://auth/login/${code}` });
  await page.getByTestId('Confirm').click();
  await pin.waitFor();
  // Confirm alone must not use up the login: its code is still known to the exchange until the PIN
  // is typed.
  expect((await page.request.get(`/v2/login/qr/info/${code}`)).status()).toBe(200);
  await pinType(page, '2580');
  await page.getByText('Your computer is logged in').waitFor();
});

test('a passkey and an authenticator app guard each other’s settings', async () => {
  const page = await phoneOpen(session);
  const { devTools, authenticatorId } = await authenticatorAdd(page);
  await page.request.post('/__control/sign-in', { data: {} });
  await page.goto('/settings/2fa');
  await page.getByTestId('TwoFaPasskeys').click();
  await page.getByTestId('PasskeyCreate').click();
  await page.getByTestId('PasskeyItem').waitFor();

  await page.goto('/settings/2fa');
  await page.getByTestId('TwoFaTotp').click();
  await page.getByTestId('TotpStart').click();
  // The secret is shown in groups, and the spaces between them have to go before codes can be made
  // from it.
  const secret = (await page.getByTestId('TotpSecret').innerText()).replaceAll(' ', '');
  // A function, because a code depends on the time at which it is made.
  const code = () => new TOTP({ secret }).generate();
  await page.getByTestId('FieldInputTotp').getByTestId('FieldInput').fill(code());
  await page.getByTestId('Submit').click();
  await page.getByTestId('TotpEnableSuccessModal').getByTestId('ModalClose').click();

  // A phone that lost its passkey is asked for a code; each code counts once.
  await devTools.send('WebAuthn.clearCredentials', { authenticatorId });
  await page.getByTestId('TotpDisableButton').click();
  await page.getByTestId('Another').click();
  const modal = page.getByTestId('TotpModal');
  await modal.getByTestId('FieldInput').fill('000000');
  await modal.getByTestId('Submit').click();
  await modal.getByText('The code is wrong or was used already').waitFor();
  // The present code may have been spent on switching the app on, so the code of the next
  // 30-second step is used. At second 40 the step is 30 to 59, and 30 seconds later it is 60 to
  // 89.
  const next = new TOTP({ secret }).generate({ timestamp: Date.now() + 30_000 });
  await modal.getByTestId('FieldInput').fill(next);
  await modal.getByTestId('Submit').click();
  await page.getByTestId('TotpEnable').waitFor();
});

test('an authenticator app whose first answer was lost is on, and the other phone knows', async () => {
  const email = 'codes@korvex.test';
  await session.control('account-add', { email, balances: { main: { USDT: '100' } } });
  // The second phone stays on this page throughout. Its notice has to disappear at the end without
  // a reload.
  const other = await phoneSignedIn(session, '/withdraw?ticker=USDT', email);
  await other.getByTestId('TwoFaRequired').waitFor();

  const page = await phoneSignedIn(session, '/settings/2fa', email);
  await page.getByTestId('TwoFaTotp').click();
  await page.getByTestId('TotpStart').click();
  const secret = (await page.getByTestId('TotpSecret').innerText()).replaceAll(' ', '');
  // The exchange does switch the codes on, but the page doesn't hear so, and must still arrive at
  // the success message.
  await session.control('fault', {
    path: '/v2/settings/2fa/toggle',
    method: 'POST',
    isAnswerLost: true,
  });
  await page
    .getByTestId('FieldInputTotp')
    .getByTestId('FieldInput')
    .fill(new TOTP({ secret }).generate());
  await page.getByTestId('Submit').click();
  await page.getByTestId('TotpEnableSuccessModal').getByTestId('ModalClose').click();
  await page.getByTestId('TotpDisable').waitFor();
  await other.getByTestId('TwoFaRequired').waitFor({ state: 'detached' });
});
