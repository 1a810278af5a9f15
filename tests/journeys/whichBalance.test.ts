// Money lies in one balance and is needed from another.
import type { Page } from 'playwright-core';
import { addressMake } from '../../exchange/engine/money/networkTable';
import { phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
// One session serves the whole file, so each test adds an account under its own email and meets no
// balances that another test has changed.
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

/**
 * Stops before the confirmation: the caller either presses TradeFormConfirm or meets a refusal
 * instead. The click on TooltipClose waits for a tooltip, so this needs a freshly opened trade
 * page that shows one.
 */
async function marketBuy(page: Page, money: string) {
  await page.getByTestId('TooltipClose').click();
  await page.getByTestId('TradeFormTypeSelect').click();
  await page.getByTestId('TradeFormTypeOption/market').click();
  await page.getByTestId('Trade/From/amount').fill(money);
  await page.getByTestId('Trade/Form/submit/buy').click();
}

/** From a form to the transfer that it asks for, and back. */
async function gapClose(page: Page, amount: string) {
  await page.getByTestId('BalanceGap/move').click();
  const transfer = page.getByTestId('Transfer');
  // The amount must already be filled in, and in these tests the gap is the whole sum typed: 0.05,
  // 200 or 0.5.
  expect(await transfer.getByTestId('Transfer/amount').inputValue()).toBe(amount);
  // Long enough to have read it. Until the positions have come, the app asks before it takes collateral.
  await page.waitForTimeout(1000);
  await transfer.getByTestId('Submit').click();
  await transfer.waitFor({ state: 'detached' });
  await page.getByTestId('BalanceGap/move').waitFor({ state: 'detached' });
}

test('what was just bought is withdrawn', async () => {
  const email = 'buyer@korvex.test';
  const balances = { spot: { USDT: '10000' } };
  await session.control('account-add', { balances, email, hasTotp: true });
  const page = await phoneSignedIn(session, '/trade/BTC-USDT?type=spot', email);
  // The coin is bought on the spot balance, while the withdrawal below draws on another one.
  await marketBuy(page, '9000');
  await page.getByTestId('TradeFormConfirm').click();
  await page.getByText('Order placed').waitFor();

  await page.goto('/withdraw?ticker=BTC');
  await page.getByText('on your spot balance').waitFor();
  const address = addressMake('BTC', 'friend');
  await page.getByTestId('Withdraw/address').fill(address);
  // The 9000 spent must have bought this much, which holds up to a price of 9000 / 0.05 = 180000,
  // fees aside.
  await page.getByTestId('Withdraw/amount').fill('0.05');
  await page.getByTestId('Submit').click();
  // A locator is looked up anew at each use, so the same one first waits for the refusal and later
  // counts that it is gone.
  const refusal = page.getByText('Not enough funds');
  await refusal.waitFor();
  await gapClose(page, '0.05');

  // Counting doesn't wait, so the refusal has to be gone by the time gapClose returns.
  expect(await refusal.count()).toBe(0);
  expect(await page.getByTestId('Withdraw/address').inputValue()).toBe(address);
  await page.getByTestId('Submit').click();
  await page.getByTestId('WithdrawReviewModal').getByText(address).waitFor();
});

test('what was just deposited buys a coin', async () => {
  const email = 'depositor@korvex.test';
  await session.control('account-add', { email });
  // The deposit lands on the main balance and the form spends from spot, so even 200 out of 500 is
  // refused at first.
  await session.control('deposit', { amount: '500', email, ticker: 'USDT' });
  const page = await phoneSignedIn(session, '/trade/BTC-USDT?type=spot', email);
  await page.getByText('on your main balance').waitFor();
  await marketBuy(page, '200');
  await page.getByText('Not enough funds').waitFor();
  await gapClose(page, '200');

  // Nothing is filled in again: the order has to have outlived the transfer.
  await page.getByTestId('Trade/Form/submit/buy').click();
  await page.getByTestId('TradeFormConfirm').click();
  await page.getByText('Order placed').waitFor();
});

test('a sheet waits with what was typed while money is moved for it', async () => {
  const email = 'topper@korvex.test';
  await session.control('account-add', { balances: { margin: { ETH: '2' } }, email });
  const page = await phoneSignedIn(session, '/trading-bot/trade/spot-grid/BTC-USDT', email);
  await page.getByTestId('BotTopUp').click();
  await page.getByTestId('TopUpMethod/convert').click();
  await page.getByTestId('Convert/from/currency').click();
  await page.getByTestId('Currency/ETH').click();
  await page.getByTestId('Convert/from/amount').fill('0.5');
  await gapClose(page, '0.5');
  // The sheet must still hold the amount that sent the customer to the transfer.
  expect(await page.getByTestId('Convert/from/amount').inputValue()).toBe('0.5');
});
