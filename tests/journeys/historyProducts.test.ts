/*
 * Closes a fixed earning plan early from its details page, after one refused attempt, and checks
 * both the wallets and the history. The plan is opened directly in the exchange, and the page does
 * the rest. The refusal is staged in the browser, so it has to be lifted again before the real
 * closing can reach the exchange.
 */
import type { Wallet } from '../../exchange/engine/ledger';
import { FixedEarn } from '../../exchange/features/earn/FixedEarn';
import { RewardCurrencies } from '../../exchange/features/earn/RewardCurrencies';
import { phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeEach(async () => {
  session = await sessionStart();
});
afterEach(() => session.close());

test('a fixed plan is closed from its details, and the history lists it once', async () => {
  const email = 'saver@korvex.test';
  await session.control('account-add', { email, balances: { main: { USDT: '1000' } } });
  const { accounts, ledger, product } = session.exchange.exchange;
  const account = accounts.byEmail(email)!;
  const balance = (wallet: Wallet) => ledger.holding(account, wallet, 'USDT').available.toFixed();
  const earn = product(FixedEarn);
  earn.open(account, { id: 'usdt-90', amount: '600', rateBandVersion: 1 });
  product(RewardCurrencies).choose(account, earn.plan('usdt-90'), 'BTC');
  // Of the 1000 USDT, 600 now lie in the earn wallet and 400 remain in main.
  expect([balance('main'), balance('earn')]).toEqual(['400', '600']);

  const page = await phoneSignedIn(session, '/history/main/investments', email);
  const rows = page.getByTestId(/^HistoryEarnCell\//);
  await rows.getByText('Active', { exact: true }).click();
  const close = page.getByTestId('HistoryEarnDetails').getByTestId('Earn/details/close');
  const sheet = page.getByTestId('EarnFixedClosePlanSimpleModal');
  const confirm = sheet.getByTestId('Confirm');

  // A refusal is told, and leaves the plan as it is.
  await page.route('**/investments/close', (route) => {
    // The route answers in the exchange's place, so the request never gets there and the plan
    // stays open.
    const json = { message: 'Plans can’t be closed right now' };
    return route.fulfill({ status: 409, json });
  });
  await close.click();
  // The sheet has to name the reward currency chosen above, not the plan's own USDT.
  await sheet.getByText('BTC', { exact: true }).waitFor();
  await confirm.click();
  await page.getByText('Plans can’t be closed right now').waitFor();
  await page.unroute('**/investments/close');

  await close.click();
  await confirm.click();
  await page.getByTestId('EarnClosePlanSuccess').getByText('600 USDT returned').waitFor();
  // Closing early returns the full 600: 400 and 600 make 1000 again, and nothing stays behind in
  // earn.
  expect([balance('main'), balance('earn')]).toEqual(['1000', '0']);

  await page.getByTestId('Earn/closeSuccess/done').click();
  await rows.getByText('Closed early').waitFor();
  // The closed plan must replace the active row instead of standing beside it. The press below
  // relies on this too, as it needs exactly one match.
  expect(await rows.count()).toBe(1);
  await rows.click();
  await page.getByTestId('HistoryEarnStatus').getByText('Closed early').waitFor();
  expect(await close.count()).toBe(0);
});
