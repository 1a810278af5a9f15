/*
 * Runs phones over a line to the exchange that can be broken on purpose, and checks in the ledger
 * that money moves exactly once. One session and one line serve all the tests, so each makes its
 * own user with 1000 USDT. Two tests lose the answer to a request that was carried out, and the
 * third keeps the request from arriving at all.
 */
import { addressMake } from '../../exchange/engine/money/networkTable';
import { type BrokenLine, brokenLineOpen } from './brokenLine';
import { phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
let line: BrokenLine;
beforeAll(async () => {
  session = await sessionStart();
  line = await brokenLineOpen(session);
  // Its promotion would lie over the list of codes.
  await session.control('permissions', { permissions: { quickSend: 'hidden' } });
});
afterAll(async () => {
  await session.close();
  line.close();
});

/**
 * The phone opens on the line's own session, so its requests pass through the proxy. `left` asks
 * the ledger in this process instead, and so tells the truth whatever the page was told.
 */
async function userMake(email: string, path: string, more = {}) {
  await session.control('account-add', { email, balances: { main: { USDT: '1000' } }, ...more });
  const page = await phoneSignedIn(line.session, path, email);
  const { accounts, ledger } = session.exchange.exchange;
  const account = accounts.byEmail(email)!;
  return { page, left: () => ledger.holding(account, 'main', 'USDT').available.toFixed() };
}

test('a transfer moves money once when the line breaks before the answer', async () => {
  const { left, page } = await userMake('mover@korvex.test', '/balance/main');
  await page.getByTestId('TabPage-main').getByTestId('BalanceCell-USDT').click();
  await page.getByTestId('BalanceDetails').getByTestId('BalanceActionTransfer').click();
  await page.getByTestId('Transfer/amount').fill('100');
  // Armed just before the press, because it takes the first matching POST from here on. Only one
  // answer is lost, so a repeat gets through: a transfer done twice would leave 800 and not 900.
  const lost = line.lose(/^POST .*transfer/);
  await page.getByTestId('Transfer').getByTestId('Submit').click();
  await page.getByText('Transfer complete').waitFor();
  // Without this the test would pass as well if no connection had broken.
  expect(lost).toHaveLength(1);
  expect(left()).toBe('900');
});

test('a paid code shows when the line breaks before the answer', async () => {
  const email = 'giver@korvex.test';
  const { left, page } = await userMake(email, '/codes');
  await page.getByTestId('CodesCreate').click();
  await page.getByTestId('Currency/USDT').click();
  await page.getByTestId('CodeAmount').fill('50');
  await page.getByTestId('CodeCreate').getByTestId('Submit').click();
  const modal = page.getByTestId('EmailOnlyModal');
  await modal.locator('input').waitFor();
  await modal.locator('input').fill(String((await session.control('mail', { email }))?.code));
  // The pattern fits any POST with "code" in its path, so it is armed only after the earlier
  // steps, which might have used up the one loss.
  const lost = line.lose(/^POST .*code/);
  await modal.getByTestId('Submit').click();
  await page.getByTestId('CodeText').waitFor();
  expect(lost).toHaveLength(1);
  expect(left()).toBe('950');
});

test('codes that a broken line kept from leaving are still there, and good, once it is back', async () => {
  const email = 'tunnel@korvex.test';
  const path = '/withdraw?ticker=USDT&network=TRC20';
  const { left, page } = await userMake(email, path, { hasTotp: true });
  await page.getByTestId('Withdraw/address').fill(addressMake('TRC20', 'friend'));
  await page.getByTestId('Withdraw/amount').fill('100');
  await page.getByTestId('Withdrawal').getByTestId('Submit').click();
  // The wait begins before the press, or a quick answer would be missed. The mailed code can be
  // read only after that answer.
  const mailed = page.waitForResponse('**/v2/verification');
  await page.getByTestId('WithdrawReviewModal').getByTestId('Confirm').click();
  await mailed;
  const modal = page.getByTestId('EmailTotpModal');
  const codes = modal.locator('input');
  await codes.first().fill(String((await session.control('mail', { email }))?.code));
  await codes.last().fill(String((await session.control('totp', { email })).code));
  line.cut();
  await modal.getByTestId('Submit').click();
  await page.getByText('no connection to the exchange, so this wasn’t sent').waitFor();
  line.mend();
  // The codes aren't typed again: the form must have kept them, and the exchange must not have
  // seen them used.
  await modal.getByTestId('Submit').click();
  await page.getByText('99 USDT is on its way').waitFor();
  // The 100 typed in is all that leaves the balance, and 99 of it is sent on.
  expect(left()).toBe('900');
});
