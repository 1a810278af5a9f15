/*
 * Checks when a phone tells its user that the account was changed elsewhere, and when it must stay
 * quiet. Each test makes its own customer under its own e-mail, because the session is shared by
 * the file. A switch made through the screens counts as the user's own; one posted through
 * page.request uses the phone's cookies behind the app's back and so plays the other window.
 */
import type { Page } from 'playwright-core';
import { promiseMake } from '../../src/shared/other/core/promiseMake';
import { phoneSignedIn, type Session, sessionStart } from './session';
import { customerMake, subAccountEnter } from './subAccounts';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

const ELSEWHERE = 'The account was changed in another window';

test('a switch of the account is the user’s own, and nobody tells them of another window', async () => {
  const email = 'own@korvex.test';
  await customerMake(session, email, 'main');
  const page = await phoneSignedIn(session, '/', email);
  await page.getByTestId('HomeAccount').click();
  await page.getByTestId('AccountSubaccount').click();
  await page.getByTestId('SubAccountSwitchOpen').click();
  await page.getByTestId('SubAccountSwitch').getByText('Desk 1').click();
  await page.getByTestId('Home').getByText('Desk 1').first().waitFor();
  // Such a notice stays until it was read.
  await page.waitForTimeout(3000);
  expect(await page.getByText(ELSEWHERE).count()).toBe(0);
});

test('a payment that waits for its wallet keeps no other account from acting', async () => {
  const email = 'waiting@korvex.test';
  const { id, left } = await customerMake(session, email, 'main');
  const page = await phoneSignedIn(session, '/deposit?ticker=EUR', email);
  await page.getByTestId('DepositAmount').fill('100');
  await page.getByTestId('PlatformPayButton').click();
  await page.getByTestId('SwissDisclaimer').click();
  // The wait begins before the press that opens the wallet, since a popup that opened earlier
  // would be missed. The wallet is then left open, which keeps the payment pending while the
  // account is switched.
  const wallet = page.waitForEvent('popup');
  await page.getByTestId('SwissDisclaimerAccept').click();
  await wallet;
  await page.bringToFront();
  await page.goBack();
  await subAccountEnter(page, id);
  await page.getByTestId('Home').getByText('Desk 1').first().waitFor();
  await page.getByRole('tab', { name: /Balance/ }).click();
  await page.getByTestId('TabPage-total').getByTestId('BalanceCell-USDT').click();
  await page.getByTestId('BalanceDetails').getByTestId('BalanceActionTransfer').click();
  await page.getByTestId('Transfer/amount').fill('100');
  await page.getByTestId('Transfer').getByTestId('Submit').click();
  await page.getByText('Transfer complete').waitFor();
  // The transfer of 100 took one balance from 1000 to 900 and left the other alone.
  expect(left()).toEqual(['1000', '900']);
});

/** Has the browser say whether the app is in sight. */
const sightSet = (page: Page, state: 'hidden' | 'visible') =>
  page.evaluate((value) => {
    // An own property on the document hides the browser's getter. It has to be configurable, or
    // the second call could not redefine it, and the event is sent by hand because defining a
    // property fires none.
    Object.defineProperty(document, 'visibilityState', { value, configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  }, state);

test('another account that was entered before the exchange could tell of it is noticed once it can', async () => {
  const email = 'early@korvex.test';
  const { id } = await customerMake(session, email, 'main');
  // The phone starts on a blank page so that the socket route is in place before the app loads and
  // connects.
  const page = await phoneSignedIn(session, 'about:blank', email);
  const opening = promiseMake();
  const entered = promiseMake();
  // Two promises fix the order: `opening` tells the test that the app is trying to connect, and
  // `entered` holds the connection back until the switch has gone through. The socket thus reaches
  // the exchange only after the change.
  await page.routeWebSocket('**/socket/events', async (socket) => {
    opening.resolve();
    await entered.value;
    socket.connectToServer();
  });
  await page.goto('/');
  await page.getByTestId('HomeAccount').waitFor();
  await opening.value;
  expect((await page.request.post(`/v2/sub-account/${id}/switch`)).ok()).toBe(true);
  entered.resolve();
  await page.getByText(`${ELSEWHERE}. You’re now in “Desk 1”`).waitFor();
});

test('another account is noticed when the user comes back, also where nobody can tell of it', async () => {
  const email = 'back@korvex.test';
  const { id } = await customerMake(session, email, 'main');
  const page = await phoneSignedIn(session, 'about:blank', email);
  // Closing each socket at once means that no event can bring the news, so coming back into sight
  // is what has to reveal it.
  await page.routeWebSocket('**/socket/events', (socket) => socket.close());
  await page.goto('/');
  await page.getByTestId('HomeAccount').waitFor();
  await sightSet(page, 'hidden');
  expect((await page.request.post(`/v2/sub-account/${id}/switch`)).ok()).toBe(true);
  await sightSet(page, 'visible');
  await page.getByTestId('Home').getByText('Desk 1').first().waitFor();
});
