/*
 * Checks whose money moves when the account is switched, once from outside the page and once while
 * a transfer is unanswered. Each test gets a customer with a second account from customerMake, and
 * compares both amounts through left. The session is shared, so the emails differ.
 */
import { promiseMake } from '../../src/shared/other/core/promiseMake';
import { phoneSignedIn, type Session, sessionStart } from './session';
import { customerMake, subAccountEnter } from './subAccounts';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

test('a confirmed order spends nothing once the account was changed elsewhere, also when nobody tells', async () => {
  const email = 'elsewhere@korvex.test';
  const { id, left } = await customerMake(session, email, 'spot');
  const page = await phoneSignedIn(session, 'about:blank', email);
  // Closes each events socket as it opens, so no message can tell of the switch. The route catches
  // only sockets opened after it, hence the start at about:blank.
  await page.routeWebSocket('**/socket/events', (socket) => socket.close());
  await page.goto('/trade/BTC-USDT?type=spot');
  await page.getByTestId('TooltipClose').click();
  await page.getByTestId('Trade/Form/price').fill('50000');
  await page.getByTestId('Trade/From/amount').fill('0.001');
  await page.getByTestId('Trade/Form/submit/buy').click();
  await page.getByTestId('TradeFormConfirm').waitFor();

  // Shares the page's cookies but bypasses the app's code, so the open sheet learns nothing of it.
  expect((await page.request.post(`/v2/sub-account/${id}/switch`)).ok()).toBe(true);
  await page.getByTestId('TradeFormConfirm').click();
  await page.getByText('so this wasn’t sent').waitFor();
  // What the sheet stood on was the other account's, too.
  await page.getByTestId('TradeFormConfirm').waitFor({ state: 'detached' });
  await page.getByTestId('Home').waitFor();
  // The order would have cost 0.001 × 50000 = 50 USDT.
  expect(left()).toEqual(['1000', '1000']);
});

test('the account stays as it is while a payment is on its way, which then moves its own money', async () => {
  const email = 'hurried@korvex.test';
  const { id, left } = await customerMake(session, email, 'main');
  const page = await phoneSignedIn(session, '/balance/main', email);
  await page.getByTestId('TabPage-main').getByTestId('BalanceCell-USDT').click();
  await page.getByTestId('BalanceDetails').getByTestId('BalanceActionTransfer').click();
  await page.getByTestId('Transfer/amount').fill('100');
  const held = promiseMake();
  await page.route('**/v2/balances/transfer', async (route) => {
    await held.value;
    await route.continue();
  });
  // Listening starts before the click, or the request could be missed.
  const sent = page.waitForRequest('**/v2/balances/transfer');
  await page.getByTestId('Transfer').getByTestId('Submit').click();
  await sent;
  await page.goBack();
  await page.goBack();
  await subAccountEnter(page, id);
  await page.getByText('Something you sent is still on its way').waitFor();

  held.resolve();
  await page.getByText('Transfer complete').waitFor();
  // 1000 − 100 = 900, and the other account is untouched.
  expect(left()).toEqual(['900', '1000']);
  // The same switch that was held back goes through once the payment is answered.
  await subAccountEnter(page, id);
  await page.getByTestId('Home').getByText('Desk 1').waitFor();
});
