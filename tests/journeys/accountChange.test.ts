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
  expect(left()).toEqual(['1000', '900']);
});
