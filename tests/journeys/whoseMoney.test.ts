import type { Page } from 'playwright-core';
import { promiseMake } from '../../src/shared/other/core/promiseMake';
import { phoneSignedIn, type Session, sessionStart, touchesWait } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

/** A customer and their sub-account, with as much money each. Gives what the two have in a balance. */
async function customerMake(email: string, wallet: 'main' | 'spot') {
  const { accounts, ledger } = session.exchange.exchange;
  await session.control('account-add', { email, balances: { [wallet]: { USDT: '1000' } } });
  const [id] = (await session.control('sub-accounts-add', { email, count: 1 })).ids;
  const main = accounts.byEmail(email)!;
  const [sub] = accounts.subAccounts(main);
  await session.control('balance', { email: sub!.email, wallet, ticker: 'USDT', amount: '1000' });
  const left = () =>
    [main, sub!].map((each) => ledger.holding(each, wallet, 'USDT').available.toFixed());
  expect(left()).toEqual(['1000', '1000']);
  return { id: id!, left };
}

test('a confirmed order spends nothing once the account was changed elsewhere, also when nobody tells', async () => {
  const email = 'elsewhere@korvex.test';
  const { id, left } = await customerMake(email, 'spot');
  const page = await phoneSignedIn(session, 'about:blank', email);
  await page.routeWebSocket('**/socket/events', (socket) => socket.close());
  await page.goto('/trade/BTC-USDT?type=spot');
  await page.getByTestId('TooltipClose').click();
  await page.getByTestId('Trade/Form/price').fill('50000');
  await page.getByTestId('Trade/From/amount').fill('0.001');
  await page.getByTestId('Trade/Form/submit/buy').click();
  await page.getByTestId('TradeFormConfirm').waitFor();

  expect((await page.request.post(`/v2/sub-account/${id}/switch`)).ok()).toBe(true);
  await page.getByTestId('TradeFormConfirm').click();
  await page.getByText('so this wasn’t sent').waitFor();
  // What the sheet stood on was the other account's, too.
  await page.getByTestId('TradeFormConfirm').waitFor({ state: 'detached' });
  await page.getByTestId('Home').waitFor();
  expect(left()).toEqual(['1000', '1000']);
});

async function subAccountEnter(page: Page, id: string) {
  await touchesWait(page);
  const home = (await page.getByRole('tab', { name: /Home/ }).boundingBox())!;
  await page.mouse.move(home.x + home.width / 2, home.y + home.height / 2);
  await page.mouse.down();
  await page.getByTestId(`SubAccount/${id}`).waitFor();
  await page.mouse.up();
  await page.getByTestId(`SubAccount/${id}`).click();
}

test('the account stays as it is while a payment is on its way, which then moves its own money', async () => {
  const email = 'hurried@korvex.test';
  const { id, left } = await customerMake(email, 'main');
  const page = await phoneSignedIn(session, '/balance/main', email);
  await page.getByTestId('TabPage-main').getByTestId('BalanceCell-USDT').click();
  await page.getByTestId('BalanceDetails').getByTestId('BalanceActionTransfer').click();
  await page.getByTestId('Transfer/amount').fill('100');
  const held = promiseMake();
  await page.route('**/v2/balances/transfer', async (route) => {
    await held.value;
    await route.continue();
  });
  const sent = page.waitForRequest('**/v2/balances/transfer');
  await page.getByTestId('Transfer').getByTestId('Submit').click();
  await sent;
  await page.goBack();
  await page.goBack();
  await subAccountEnter(page, id);
  await page.getByText('Something you sent is still on its way').waitFor();

  held.resolve();
  await page.getByText('Transfer complete').waitFor();
  expect(left()).toEqual(['900', '1000']);
  await subAccountEnter(page, id);
  await page.getByTestId('Home').getByText('Desk 1').waitFor();
});
