/*
 * Drives the earn screens in a phone browser and then checks the exchange's own books, so a figure
 * on the page counts only when the ledger agrees. Every test starts a fresh session, since clock
 * moves, faults and bookings would otherwise leak into the next one. The usual path goes from the
 * earn view to a plan's details, through a form and its confirmation, to a success screen. Waiting
 * for that screen comes before each ledger check, because the booking is asynchronous to the
 * press.
 */
import type { Page } from 'playwright-core';
import { DAY } from '../../exchange/engine/clock';
import type { Wallet } from '../../exchange/engine/ledger';
import { FlexEarn } from '../../exchange/features/earn/FlexEarn';
import { phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeEach(async () => {
  session = await sessionStart();
});
afterEach(() => session.close());

const FLEX = '/v2/smart/flex-plans/investments/ETH';

/**
 * Reads the ledger inside the test process, not the page. The email must belong to an existing
 * account, as the `!` only silences the compiler.
 */
function balance(email: string, wallet: Wallet, ticker: string) {
  const { accounts, ledger } = session.exchange.exchange;
  return ledger.holding(accounts.byEmail(email)!, wallet, ticker).available;
}

/** Opens a plan's details from the earn view of the balance. */
async function detailsOpen(page: Page, ticker: string) {
  await page.goto('/balance/earn');
  // `exact` keeps a ticker from matching a longer text that merely contains it.
  await page.getByTestId('TabPage-earn').getByText(ticker, { exact: true }).click();
  return page.getByTestId('EarnPlanDetails');
}

async function formSubmit(page: Page, kind: string, modal: string) {
  await page.getByTestId(`TabPage-${kind}`).getByTestId('Submit').click();
  await page.getByTestId(modal).getByTestId('Confirm').click();
  await page.getByTestId('EarnPlanSuccess').waitFor();
}

const returned = (page: Page, amount: string) =>
  page.getByTestId('EarnClosePlanSuccess').getByText(`${amount} returned`).waitFor();

test('a payout passes while the close sheet is open: it asks again, and the second figure is booked', async () => {
  const email = 'saver@korvex.test';
  await session.control('account-add', { email, balances: { main: { USDT: '1000' } } });
  const page = await phoneSignedIn(session, '/earn/crypto-lending/create/fixed/USDT', email);
  await page.getByTestId('Lending/open/plan/usdt-90').click();
  await page.getByTestId('Lending/open/fixed/amount').fill('1000');
  await page.getByTestId('EarnPeriodicToggle').click();
  await page.getByTestId('EarnPeriodicTerms').waitFor();
  await formSubmit(page, 'fixed', 'EarnOpenPlanModal');
  await session.control('clock', { advance: 29 * DAY });
  const close = (await detailsOpen(page, 'USDT')).getByTestId('Earn/details/close');

  // A preview that doesn't load leaves no doubt: nothing was closed.
  await page.route('**/close-preview', (route) => route.abort(), { times: 1 });
  // The route above aborts one request only, so this press fails and the next one gets a real
  // preview.
  await close.click();
  await page.getByText('It’s safe to try again').waitFor();

  await close.click();
  const sheet = (figure: string) =>
    page
      .getByTestId('EarnFixedPeriodicCloseModal')
      .filter({ has: page.getByTestId('Earn/close/returned').getByText(figure) });
  await sheet('1,000 USDT').getByText('there has been no payout yet').waitFor();
  // Day 29 becomes day 31 while the sheet still shows the figure from before the payout. The
  // confirmation that follows therefore carries an outdated amount.
  await session.control('clock', { advance: 2 * DAY });
  await sheet('1,000 USDT').getByTestId('Confirm').click();

  await sheet('995 USDT').getByText('An early unlock fee applies').waitFor();
  // Read after the refused confirmation and before the accepted one. The plan took all 1000 from
  // main, so what lies here now is the payout, and it shows that the first press returned nothing.
  const before = balance(email, 'main', 'USDT');
  expect(before.toFixed()).toBe('9.86301369');
  await sheet('995 USDT').getByTestId('Confirm').click();
  await returned(page, '995 USDT');
  expect(balance(email, 'main', 'USDT').minus(before).toFixed()).toBe('995');
  expect(balance(email, 'earn', 'USDT').toFixed()).toBe('0');
  expect(session.pageErrors).toEqual([]);
});

test('the flexible plan is added to, and a withdrawal of too much closes all of it', async () => {
  const { email } = session.exchange.demo;
  const { demo, product } = session.exchange.exchange;
  const position = product(FlexEarn).running(demo.main, 'ETH');
  // Main less the interest earned so far, worked out anew at each call. Interest arriving during
  // the test would otherwise blur the comparison of the two readings.
  const withoutInterest = () => balance(email, 'main', 'ETH').minus(position.earned);
  const before = withoutInterest();
  const page = await phoneSignedIn(session, 'about:blank');
  const details = await detailsOpen(page, 'ETH');
  await details.getByTestId('Earn/details/add').click();
  await page.getByTestId('Lending/open/flex/amount').fill('0.3');
  await formSubmit(page, 'flex', 'EarnOpenFlexPlanModal');
  await page.getByTestId('Earn/success/done').click();
  await details.getByText('0.8 ETH', { exact: true }).waitFor();

  await details.getByTestId('Earn/details/withdraw').click();
  // An unfinished number has to be refused in the form, before any request for a withdrawal is
  // confirmed.
  await page.getByTestId('Earn/withdrawal/amount').fill('0.');
  await page.getByTestId('EarnFlexWithdrawal').getByTestId('Submit').click();
  await page.getByText('Enter an amount').waitFor();
  // Taking 0.79 out of 0.8 would leave 0.01, so the app offers to close the plan and the whole 0.8
  // comes back.
  await page.getByTestId('Earn/withdrawal/amount').fill('0.79');
  await page.getByTestId('EarnFlexWithdrawal').getByTestId('Submit').click();
  await page.getByTestId('EarnFlexClosePlanSimpleModal').getByTestId('Confirm').click();
  await returned(page, '0.8 ETH');
  expect(balance(email, 'earn', 'ETH').toFixed()).toBe('0');
  // The plan held 0.5 before the test: main goes down by 0.3, then up by 0.8, which is 0.5 more
  // than at the start.
  expect(withoutInterest().minus(before).toFixed()).toBe('0.5');

  // The details of the plan that is gone don't wait behind the confirmation. A sheet that is still
  // leaving would take the press.
  await page.getByTestId('EarnFlexClosePlanSimpleModal').waitFor({ state: 'detached' });
  await page.goBack();
  const earnView = page.getByTestId('TabPage-earn');
  await earnView.getByText('Fixed plans').waitFor();
  await earnView.getByText('Flexible plans').waitFor({ state: 'detached' });
  expect(session.pageErrors).toEqual([]);
});

test('auto-savings asks once, and a withdrawal whose answer is lost shows in the details', async () => {
  const page = await phoneSignedIn(session, 'about:blank');
  const details = await detailsOpen(page, 'ETH');
  await details.getByTestId('AutoSavings').click();
  await page.getByTestId('EarnFlexAutoSavingsModal').getByTestId('Confirm').click();
  await details.getByRole('switch', { checked: true }).waitFor();

  await session.control('fault', { path: `${FLEX}/withdraw`, method: 'POST', isAnswerLost: true });
  await details.getByTestId('Earn/details/withdraw').click();
  await page.getByTestId('Earn/withdrawal/amount').fill('0.1');
  // Two quick presses must withdraw once. From 0.5 that leaves 0.4; a second booking would leave
  // 0.3.
  await page.getByTestId('EarnFlexWithdrawal').getByTestId('Submit').dblclick();
  await page.getByText('We don’t know if this went through').waitFor();
  // The page never received the answer, so the new amount has to come from reading the plan again.
  await details.getByText('0.4 ETH', { exact: true }).waitFor();
  expect(balance(session.exchange.demo.email, 'earn', 'ETH').toFixed()).toBe('0.4');
});
