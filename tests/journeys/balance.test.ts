/*
 * Drives the balance screens in a signed-in phone page against a test exchange and checks what
 * they show after transfers, network changes, missing prices and an expiring bonus. One session
 * serves the whole file, so what a test changes on the exchange is still there for the next one;
 * the transfer tests that start from a round 100 USDT therefore add accounts of their own. Tests
 * prepare the exchange through session.control or intercept the page's requests, then act and wait
 * for the resulting texts. transferOpen builds on detailsOpen, which signs in, so the account has
 * to exist before its page opens.
 */
import type { Page, Route } from 'playwright-core';
import { DAY } from '../../exchange/engine/clock';
import { fingerOf } from './finger';
import { phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

const TRANSFER = '/v2/balances/transfer';

/**
 * The same cell ids occur in several wallet views, so a lookup has to start from one view's tab
 * page to hit a single element.
 */
const view = (page: Page, name: string) => page.getByTestId(`TabPage-${name}`);

/** Waits until the view's row of USDT reads so. */
const usdtReads = (page: Page, name: string, amount: string) =>
  view(page, name).getByTestId('BalanceCell-USDT').getByText(amount, { exact: true }).waitFor();

/** A phone on the details of a currency. */
async function detailsOpen(email: string, ticker: string, name = 'total') {
  const page = await phoneSignedIn(session, `/balance/${name}`, email);
  await view(page, name).getByTestId(`BalanceCell-${ticker}`).click();
  return page;
}

/** A phone of a new user with 100 USDT in this wallet, on its transfer form. */
async function transferOpen(email: string, wallet: 'main' | 'margin') {
  // The computed key places the money: 'margin' gives { margin: { USDT: '100' } } and leaves the
  // other wallets unfunded.
  await session.control('account-add', { email, balances: { [wallet]: { USDT: '100' } } });
  const page = await detailsOpen(email, 'USDT', wallet);
  await page.getByTestId('BalanceDetails').getByTestId('BalanceActionTransfer').click();
  // Waiting for the available amount keeps a test from typing into a form that doesn't know its
  // maximum yet.
  await page.getByTestId('Transfer').getByText('100 USDT').waitFor();
  return page;
}

test('the demo account receives 250 USDT and moves 100 to spot, without a reload', async () => {
  const page = await phoneSignedIn(session, '/balance/wallet');
  await usdtReads(page, 'main', '4,820.55');
  await session.control('balance', { ticker: 'USDT', amount: '250' });
  // 4,820.55 + 250 = 5,070.55, and it has to arrive in the page that is already open.
  await usdtReads(page, 'main', '5,070.55');

  await view(page, 'main').getByTestId('BalanceActionTransfer').click();
  await page.getByTestId('Transfer/currency-BTC').getByRole('button').click();
  await page.getByTestId('CurrencyModal').getByTestId('Currency/USDT').click();
  const amount = page.getByTestId('Transfer/amount');
  // One cent above the 5,070.55 in the main wallet, the smallest step that must be refused.
  await amount.fill('5070.56');
  await page.getByTestId('Submit').click();
  const tooHigh = page.getByText('That’s more than is available');
  await tooHigh.waitFor();

  // The side that is taken already swaps the two, and the maximum follows the source.
  await page.getByTestId('Transfer/from').click();
  await page.getByTestId('TransferTypeModalOption-spot').click();
  await page.getByTestId('Transfer/to').getByText('Main balance').waitFor();
  await tooHigh.waitFor({ state: 'detached' });
  // The source is now spot, so the maximum is its 2,150.4 and no longer the balance of main.
  await page.getByTestId('Transfer/amount/max').click();
  expect(await amount.inputValue()).toBe('2150.4');

  await page.getByTestId('Transfer/Swap').click();
  await amount.fill('100');
  // The second click must not send a second transfer: one leaves 5,070.55 - 100 = 4,970.55 in
  // main, two would leave 4,870.55.
  await page.getByTestId('Submit').dblclick();
  await page.getByText('Transfer complete').waitFor();
  await usdtReads(page, 'main', '4,970.55');
  await page.getByTestId('Balance/Tabs').getByText('Spot').click();
  await usdtReads(page, 'spot', '2,250.4');

  // A click into a page that still slides would scroll the pager to it by force.
  const spot = await view(page, 'spot').elementHandle();
  await page.waitForFunction((element) => element?.getBoundingClientRect().x === 0, spot);
  await view(page, 'spot').getByTestId('BalanceHide').click();
  await view(page, 'spot').getByTestId('BalanceCell-USDT').click();
  await page.getByTestId('OnTradeSection/available').waitFor();
  // The whole page is searched, because neither wallet's amount may stay readable anywhere once
  // balances are hidden, the details included.
  expect(await page.locator('body').innerText()).not.toMatch(/2,250|4,970/);
});

test('a transfer whose answer is lost says so, and is not sent again', async () => {
  const page = await transferOpen('lost@korvex.test', 'main');
  // The exchange carries the transfer out but the page gets no answer, so the page can't tell
  // success from failure.
  await session.control('fault', { path: TRANSFER, method: 'POST', isAnswerLost: true });
  await page.getByTestId('Transfer/amount').fill('30');
  await page.getByTestId('Submit').click();
  await page.getByText('Check your balances before you try again.').waitFor();
  // 100 - 30 = 70 shows that the money moved once; a repeated request would bring it down to 40.
  await page.getByTestId('Transfer').getByText('70 USDT').waitFor();
});

test('a transfer stands still while it is being sent, and can be changed once it was refused', async () => {
  const page = await transferOpen('still@korvex.test', 'main');
  // The promise resolves with the intercepted route, and the request hangs until the test answers
  // it. With times set to 1, a later transfer would pass through untouched.
  const held = new Promise<Route>((hold) => page.route(`**${TRANSFER}`, hold, { times: 1 }));
  const finger = await fingerOf(page);
  await finger.lookAndTap('Transfer/amount');
  await page.keyboard.type('10');
  await finger.lookAndTap('Submit');
  const sent = await held;

  // A raw DevTools session is needed for the input method events below, which page.keyboard
  // doesn't produce.
  const tools = await page.context().newCDPSession(page);
  await finger.tapOn('Transfer/amount');
  await page.keyboard.type('0');
  // Text from an on-screen keyboard can arrive as a composition without ordinary key presses, so
  // blocking keys alone would not keep the field still.
  await tools.send('Input.imeSetComposition', { text: '5', selectionStart: 1, selectionEnd: 1 });
  await tools.send('Input.insertText', { text: '5' });
  for (const control of ['Transfer/amount/max', 'Transfer/Swap', 'Transfer/from']) {
    expect(await finger.tapOn(control)).toBe(true);
  }
  const amount = page.getByTestId('Transfer/amount');
  const read = async () => [
    await page.getByTestId('Transfer/from').innerText(),
    await amount.inputValue(),
  ];
  // Still 10: the typed 0 would have made it 100, and the composed 5 would have added another
  // digit.
  expect(await read()).toEqual(['From\nMain balance', '10']);

  // The test answers in place of the exchange, so the transfer never reaches it and the account
  // keeps its 100 USDT.
  await sent.fulfill({ status: 422, json: { message: 'Not now' } });
  await page.getByText('Not now').waitFor();
  expect(await read()).toEqual(['From\nMain balance', '10']);
  // The form has to react again after the refusal, and the maximum of 100 confirms that nothing
  // was deducted.
  await finger.lookAndTap('Transfer/amount/max');
  expect(await amount.inputValue()).toBe('100');
});

test('collateral leaves only after a question while the positions are unknown', async () => {
  // Set before the page opens, so that the positions are unknown from its first request on.
  await session.control('fault', { path: 'position.query', isSilent: true, times: 0 });
  const page = await transferOpen('collateral@korvex.test', 'margin');
  await page.getByTestId('Transfer/amount').fill('30');
  await page.getByTestId('Submit').click();
  const question = page.getByTestId('TransferConfirmModal');
  // Cancelling must send nothing. If it did, the confirmed second try would end at 40 USDT instead
  // of 70.
  await question.getByText('Cancel').click();
  await question.waitFor({ state: 'detached' });
  await page.getByTestId('Submit').click();
  await question.getByTestId('Confirm').click();
  await page.getByTestId('BalanceDetailsAmount').getByText('70 USDT').waitFor();
});

test('after a partly failed change the switches show what the exchange has kept', async () => {
  // Both networks start switched off, so the test can turn both on and have just one of the two
  // changes fail.
  for (const network of ['TRC20', 'ERC20'] as const) {
    await session.control('network', { ticker: 'USDT', network, isDepositable: false });
  }
  const page = await detailsOpen('totp@korvex.test', 'USDT');
  await page.getByTestId('BalanceDetails').getByTestId('BalanceActionDeposit').click();
  // The checked state is part of the lookup, so the same helper finds a switch to click and, used
  // with waitFor, asserts its position.
  const toggle = (network: string, checked: boolean) =>
    page.getByTestId('SubscribeModal').getByRole('switch', { name: network, checked });
  await toggle('TRC20', false).click();
  await toggle('ERC20', false).click();
  const path = '/v2/deposit-withdraw-change/subscribe';
  // The first request passes and the next one is refused, so TRC20 is kept and ERC20 is not.
  await session.control('fault', { path, after: 1, status: 422, body: { message: 'Not now' } });
  await page.getByTestId('Confirm').click();
  await page.getByText('Not now').waitFor();
  // The switch was moved to on by the click above, so finding it off means that it went back to
  // what the exchange holds.
  await toggle('ERC20', false).waitFor();
  await toggle('TRC20', true).waitFor();
});

test('without prices the amounts still show, and the sum is no zero', async () => {
  // The blank page gives the test time to block the rates before the app sends its first request.
  const page = await phoneSignedIn(session, 'about:blank', 'totp@korvex.test');
  await page.route('**/v2/currencies/rates', (route) => route.fulfill({ status: 404 }));
  await page.goto('/balance');
  await usdtReads(page, 'total', '1,000');
  // A dash stands for an unknown sum; a zero would tell a user with 1,000 USDT that the money is
  // gone.
  expect(await view(page, 'total').getByTestId('BalanceSum').innerText()).toBe('–');
  // Nothing is pressed or reloaded after this, so the page has to ask for the rates again by
  // itself.
  await page.unroute('**/v2/currencies/rates');
  await view(page, 'total').getByTestId('BalanceSum').getByText('1,000.00 USDT').waitFor();
});

test('a bonus leaves the list and the balance when it expires', async () => {
  const page = await detailsOpen('bonus@korvex.test', 'USDT_BONUS');
  const first = page.getByText('25 USDT_BONUS');
  await first.waitFor();
  // Moving the exchange's clock by three days makes the 25 expire while the details stay open; the
  // other 50 must remain.
  await session.control('clock', { advance: 3 * DAY });
  await first.waitFor({ state: 'detached' });
  await page.getByTestId('BalanceDetailsAmount').getByText('50 USDT_BONUS').waitFor();
});
