/*
 * Follows crypto in and out through the deposit and withdrawal screens, and compares the result
 * with the exchange's ledger. A withdrawal is made of steps that build on each other: the form is
 * filled in, `reviewConfirm` accepts the review and waits for the mail, and `codesEnter` reads
 * that mail and submits both codes. The session and its clock are shared by the whole file, so the
 * tests that withdraw use separate accounts. Settling depends on time, so the tests advance the
 * exchange's clock instead of waiting.
 */
import { setTimeout as wait } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import { HOUR, MINUTE } from '../../exchange/engine/clock';
import { CONFIRMING_TIME } from '../../exchange/engine/money/Deposits';
import { addressMake } from '../../exchange/engine/money/networkTable';
import { SENDING_TIME } from '../../exchange/engine/money/Withdrawals';
import { clockStop, notificationTap, phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

const ADDRESS = addressMake('TRC20', 'friend');

/**
 * Gives a snapshot of the main USDT balance as the pair available and frozen, in exact decimal
 * text, beside the account's withdrawals. Call it again after each change.
 */
function ledgerOf(email: string) {
  const { accounts, ledger, withdrawals } = session.exchange.exchange;
  const account = accounts.byEmail(email)!;
  const { available, frozen } = ledger.holding(account, 'main', 'USDT');
  return { main: [available.toFixed(), frozen.toFixed()], withdrawals: withdrawals.of(account) };
}

async function networkChoose(page: Page, code: string) {
  await page.getByTestId('NetworkField').getByRole('button').click();
  await page.getByTestId('NetworkModal').getByTestId(`Network/${code}`).click();
  // Waits until the sheet is gone, as one that is still leaving could take the next press.
  await page.getByTestId('NetworkModal').waitFor({ state: 'detached' });
}

async function withdrawalType(page: Page) {
  await page.getByTestId('Withdraw/address').fill(ADDRESS);
  await page.getByTestId('Withdraw/amount').fill('100');
}

async function withdrawalFill(email: string, network: string) {
  const page = await phoneSignedIn(session, `/withdraw?ticker=USDT&network=${network}`, email);
  await withdrawalType(page);
  return page;
}

async function reviewConfirm(page: Page) {
  // The double press must lead to one withdrawal. The ledger checks at the end of the tests would
  // show a second one.
  await page.getByTestId('Withdrawal').getByTestId('Submit').dblclick();
  // Of the 100 typed, 99 arrive on TRC20. On ERC20 it is 96, so this also shows which network the
  // review is for.
  await page.getByTestId('WithdrawReview/receive').getByText('99 USDT').waitFor();
  expect(await page.getByTestId('WithdrawReview/address').innerText()).toBe(ADDRESS);
  const mailed = page.waitForResponse('**/v2/verification');
  await page.getByTestId('WithdrawReviewModal').getByTestId('Confirm').click();
  await mailed;
}

/**
 * A `wrongCode` replaces only the code from the mail; the authenticator's stays right, so a
 * refusal can have just one cause. `fill` overwrites what is there, which lets a second call
 * correct the first in the same modal.
 */
async function codesEnter(page: Page, email: string, wrongCode?: string) {
  const modal = page.getByTestId('EmailTotpModal');
  const mail = await session.control('mail', { email });
  const totp = await session.control('totp', { email });
  await modal
    .locator('input')
    .nth(0)
    .fill(wrongCode ?? String(mail?.code));
  await modal.locator('input').nth(1).fill(String(totp.code));
  await modal.getByTestId('Submit').click();
}

test('a deposit to the shown address arrives without a reload', async () => {
  const page = await phoneSignedIn(session, '/deposit?ticker=USDT&network=ERC20');
  const shown = page.getByTestId('Deposit/address');
  await shown.getByText(/^0x/).waitFor();
  await networkChoose(page, 'BEP20');
  await page.getByTestId('NetworkPausedAlert').waitFor();
  // `count` doesn't wait, so it comes after the alert has appeared. Checked earlier, it could
  // still find the address of the network before.
  expect(await shown.count()).toBe(0);
  await networkChoose(page, 'TRC20');
  // The paused network has removed the first address, so this read has to wait for the new one and
  // can't pick up the old.
  const address = await shown.innerText();
  expect(address).toMatch(/^T\w{33}$/);

  // The balance shown at the end includes these 250: 4,820.55 + 250 = 5,070.55.
  await session.control('deposit', { ticker: 'USDT', network: 'TRC20', amount: '250', address });
  await session.control('clock', { advance: CONFIRMING_TIME });
  await page.getByTestId('Deposit/balance').getByText('5,070.55 USDT').waitFor();
});

test('no address is shown without the memo that its network needs', async () => {
  // An answer that succeeds but carries no memo. It is given once, so the retry below gets the
  // exchange's real one.
  const body = { data: { address: 'rfGN1yqC3cm929wKWUY6sa7qCNc4bPWLJH' } };
  await session.control('fault', { path: '/v2/deposit/address', status: 200, body, times: 1 });
  const page = await phoneSignedIn(session, '/deposit?ticker=XRP');
  await page.getByText('The memo didn’t load').waitFor();
  expect(await page.getByTestId('Deposit/address').count()).toBe(0);
  await page.getByTestId('Retry').click();
  await page.getByTestId('Deposit/memo').waitFor();
});

test('a network that has closed since the start shows as paused', async () => {
  const page = await phoneSignedIn(session, '/deposit');
  await page.getByTestId('Currency/BTC').waitFor();
  // Closed after the list has loaded, so the page still believes that the network is open when the
  // currency is pressed.
  await session.control('network', { ticker: 'BTC', network: 'BTC', isDepositable: false });
  await page.getByTestId('Currency/BTC').click();
  await page.getByTestId('NetworkPausedAlert').waitFor();
});

test('a hold on withdrawals shows wherever crypto would leave, and ends by itself', async () => {
  const email = 'held@korvex.test';
  await session.control('account-add', { email, hasTotp: true });
  await session.control('withdrawals-restrict', { email, duration: HOUR });
  const page = await phoneSignedIn(session, '/codes/create?ticker=BTC', email);
  const alert = page.getByTestId('WithdrawCryptoBlockAlert');
  // Each round checks the screen that is open and then moves on. The last address is therefore
  // only opened here, and its alert is awaited after the loop.
  for (const next of ['/kx-check/create', '/withdraw?ticker=BTC']) {
    await alert.waitFor();
    expect(await page.getByTestId('Submit').isEnabled()).toBe(false);
    await page.goto(next);
  }
  await alert.waitFor();
  // Moves the browser's time alone, an hour and a minute on, past the end of the hold. Without a
  // reload, the page must notice by itself that the hold is over.
  await page.clock.setSystemTime(Date.now() + HOUR + MINUTE);
  await alert.waitFor({ state: 'detached' });
  expect(await page.getByTestId('Submit').isEnabled()).toBe(true);
});

test('a withdrawal is checked against its network, survives a wrong code and settles', async () => {
  const email = 'totp@korvex.test';
  const page = await withdrawalFill(email, 'ERC20');
  await page.getByText('This isn’t an address on Ethereum (ERC20)').waitFor();
  await page.getByTestId('Withdraw/receive').getByText('96 USDT').waitFor();
  // Only the network changes. Address and amount aren't typed again, so the review checks that
  // both were kept.
  await networkChoose(page, 'TRC20');
  await reviewConfirm(page);
  await codesEnter(page, email, '000000');
  await page.getByText('The code from the email is wrong or too old').waitFor();
  await codesEnter(page, email);
  await page.getByText('99 USDT is on its way').waitFor();

  await session.control('clock', { advance: SENDING_TIME });
  // The lists must be equally long to match, so the wrong code can't have left a second
  // withdrawal. The zero shows that nothing stays frozen after sending.
  expect(ledgerOf(email)).toMatchObject({
    main: ['900', '0'],
    withdrawals: [{ address: ADDRESS }],
  });
  await page.getByTestId('Done').click();
  await page.getByTestId('BalanceCell-USDT').getByText('900', { exact: true }).first().waitFor();
});

test('a link to another withdrawal comes over the one that is being filled in', async () => {
  const email = 'linked@korvex.test';
  await session.control('account-add', {
    email,
    balances: { main: { USDT: '1000' } },
    hasTotp: true,
  });
  const page = await withdrawalFill(email, 'TRC20');
  // The filter skips fields on hidden screens. A locator is looked up anew at each use, so this
  // one serves before, during and after the visit to the other withdrawal.
  const amount = page.getByTestId('Withdraw/amount').filter({ visible: true });
  await notificationTap(page, { route: 'korvex://withdraw/BTC' });
  await page.getByText('Withdraw BTC').waitFor();
  // The new form must open empty and not inherit the 100.
  expect(await amount.last().inputValue()).toBe('');
  await page.goBack();
  await page.getByText('Withdraw BTC').waitFor({ state: 'detached' });
  expect(await amount.inputValue()).toBe('100');
});

test('a withdrawal whose answer is lost says so, and is debited once', async () => {
  const email = 'lost@korvex.test';
  await session.control('account-add', {
    email,
    balances: { main: { USDT: '1000' } },
    hasTotp: true,
  });
  const page = await withdrawalFill(email, 'TRC20');
  await reviewConfirm(page);
  // The id exists only once the review has been confirmed, so the path can't be built any earlier.
  const path = `/v2/withdraw/${ledgerOf(email).withdrawals[0]?.id}/confirm`;
  await session.control('fault', { path, method: 'POST', isAnswerLost: true });
  await codesEnter(page, email);

  await page.getByText('Check your main balance before you try again.').waitFor();
  await page.getByTestId('Withdrawal').waitFor({ state: 'detached' });
  await session.control('clock', { advance: SENDING_TIME });
  // The exchange did carry it out although the app never heard so: one withdrawal, and 100 debited
  // once.
  expect(ledgerOf(email)).toMatchObject({
    main: ['900', '0'],
    withdrawals: [{ status: 'success' }],
  });
});

test('a withdrawal shows in the balance at once where no socket gets through', async () => {
  const email = 'socketless@korvex.test';
  await session.control('account-add', {
    email,
    balances: { main: { USDT: '1000' } },
    hasTotp: true,
  });
  const page = await phoneSignedIn(session, 'about:blank', email);
  // They open, and say nothing.
  await page.routeWebSocket(/.*/, () => {});
  // Installed before the page loads, so that the app's timers run on the clock that is stopped
  // later.
  await page.clock.install();
  await page.goto('/balance/main');
  await page.getByTestId('TabPage-main').getByTestId('BalanceCell-USDT').click();
  await page.getByTestId('BalanceDetails').getByTestId('BalanceActionWithdraw').click();
  await networkChoose(page, 'TRC20');
  await withdrawalType(page);
  await reviewConfirm(page);
  await codesEnter(page, email);
  await page.getByTestId('Done').click();
  const balance = page.getByTestId('BalanceCell-USDT').getByText('900', { exact: true }).first();
  // The app reads it every 15 seconds anyway: those pass more slowly than a busy machine answers.
  await clockStop(page);
  // Each round gives the page 20 ms but the machine 50 ms of real time for its answers. At most
  // 400 rounds run: 8 seconds for the page, at least 20 outside it.
  for (let passed = 0; !(await balance.isVisible()); passed += 20) {
    expect(passed).toBeLessThan(8_000);
    await page.clock.runFor(20);
    await wait(50);
  }
});
