/*
 * Browser journeys through putting KXT on hold, taking it off again, and paying for the check of
 * an address. One session serves the whole file, so whatever a test does to the exchange is still
 * there for the next; the later tests therefore add an account of their own with exactly the
 * balance they need. The page is driven as a user would drive it, while `session.control` acts on
 * the exchange behind it: it adds accounts, loses answers and sets verdicts. Results are mostly
 * awaited on the page, not read once, because they arrive after the press that causes them.
 */
import type { Page } from 'playwright-core';
import { addressMake } from '../../exchange/engine/money/networkTable';
import { phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

const UNHOLD = '/v2/kxt/unhold-requests';

/**
 * The text must end the element and must not follow a digit, so "5 KXT" is not satisfied by "45
 * KXT", nor "Level 1" by "Level 12". It goes into the pattern unescaped: a dot or a bracket in it
 * would act as pattern syntax.
 */
const reads = (page: Page, testID: string, text: string) =>
  page
    .getByTestId(testID)
    .filter({ hasText: new RegExp(`(^|\\D)${text}$`) })
    .waitFor();

/**
 * Both screens use the same ids for their amount and button, so these are looked up inside the
 * screen that was opened. It returns right after the press; the caller has to wait for the
 * outcome.
 */
async function amountSubmit(page: Page, way: 'hold' | 'unhold', amount: string) {
  await page.getByTestId(`Boost/${way}Open`).click();
  const screen = page.getByTestId(way === 'hold' ? 'TokenHold' : 'TokenUnhold');
  await screen.getByTestId('KxtAmount').fill(amount);
  await screen.getByTestId('Submit').click();
}

/**
 * Several modals have a `Confirm`, so the press is bound to one of them by name.
 */
const confirm = (page: Page, modal: string) =>
  page.getByTestId(modal).getByTestId('Confirm').click();

test('the demo account holds 120 KXT, reaches level 2 and unholds 50 at once', async () => {
  const page = await phoneSignedIn(session, '/kxt/boost');
  await reads(page, 'Boost/level', 'Level 1');
  await reads(page, 'Boost/hold', '100 KXT');
  await amountSubmit(page, 'hold', '120');
  await reads(page, 'Boost/level', 'Level 2');
  await page.getByText('2 of 2 left today').waitFor();

  // Of the 220 on hold, 10 are queued already.
  await amountSubmit(page, 'unhold', '210.00000001');
  // 220 less the 10 queued leaves 210, and the amount is 0.00000001 above that. The screen stays
  // open after the refusal, so the amount is corrected in place; `amountSubmit` would press the
  // opening button again.
  await page.getByText('That’s more than is available').waitFor();
  await page.getByTestId('TokenUnhold').getByTestId('KxtAmount').fill('50');
  await page.getByTestId('TokenUnhold').getByTestId('Submit').click();
  // The modal already tells the level that would remain: 220 less 50 is 170, which is back at
  // level 1.
  await page.getByTestId('KxtUnholdModal').getByText('Level 1').waitFor();
  await page.getByTestId('KxtUnholdModal/instant').click();
  await confirm(page, 'KxtUnholdModal');
  await reads(page, 'KxtUnhold/fee', '5 KXT');
  await confirm(page, 'KxtUnholdConfirmModal');

  await reads(page, 'Boost/main', '50 KXT');
  // The hold falls by exactly the 50 asked for, from 220 to 170, so the fee of 5 is not taken from
  // it on top.
  await reads(page, 'Boost/hold', '170 KXT');
  await reads(page, 'Boost/level', 'Level 1');
});

test('fees that have been read follow a level that is reached', async () => {
  const email = 'owner@korvex.test';
  await session.control('account-add', { email, balances: { main: { KXT: '200' } } });
  const page = await phoneSignedIn(session, '/analytics/account', email);
  const spotMaker = page.getByTestId('AnalyticsSection/fees').getByText(/%$/).first();
  // The old fee has to be on the page before the level changes; otherwise the test could pass with
  // a fee that was first read afterwards.
  await spotMaker.filter({ hasText: /^0\.1%$/ }).waitFor();

  await page.getByTestId('AnalyticsPromo').click();
  await amountSubmit(page, 'hold', '200');
  await reads(page, 'Boost/level', 'Level 2');
  // Going back while the hold screen is still there could close that screen instead of leaving the
  // page.
  await page.getByTestId('TokenHold').waitFor({ state: 'detached' });
  await page.goBack();
  // The locator is looked up anew at each use, so it finds the section again after the way back.
  await spotMaker.filter({ hasText: /^0\.08%$/ }).waitFor();
});

test('an unhold whose answer is lost is found in the queue, and can be taken back', async () => {
  const email = 'queue@korvex.test';
  await session.control('account-add', { email, balances: { main: { KXT: '60' } } });
  const page = await phoneSignedIn(session, '/kxt/boost', email);
  await amountSubmit(page, 'hold', '60');
  await reads(page, 'Boost/level', 'Level 1');

  await amountSubmit(page, 'unhold', '20');
  await confirm(page, 'KxtUnholdModal');
  // Set only now, with the last modal open, so that it meets the request that creates the unhold.
  // The exchange still carries that request out, which is why the queue shows it below.
  await session.control('fault', { path: UNHOLD, method: 'POST', isAnswerLost: true });
  await confirm(page, 'KxtUnholdConfirmModal');
  await page.getByText('We don’t know if this went through').waitFor();
  await reads(page, 'Boost/queued', '20 KXT');
  // With 20 of the 60 queued, 40 are left to count, too few for level 1; taking the request back
  // restores it.
  await reads(page, 'Boost/level', 'No level');

  await page.getByTestId('KxtUnholdRequest/delete').click();
  await confirm(page, 'ConfirmUnholdRequestCancelationModal');
  await page.getByTestId('KxtUnholdRequest').waitFor({ state: 'detached' });
  await reads(page, 'Boost/level', 'Level 1');
});

test('an address is checked for 1 USDT, and its result arrives by itself', async () => {
  const email = 'careful@korvex.test';
  const address = addressMake('TRC20', 'stranger');
  await session.control('account-add', { email, balances: { main: { USDT: '3' } } });
  // The verdict is set before the check is ordered, and for the same `address` that is typed into
  // the form later.
  await session.control('aml-verdict', { address, verdict: 'severe' });
  const page = await phoneSignedIn(session, '/aml-service', email);
  await page.getByTestId('AmlCheckCreateAddFunds').click();
  await page.getByTestId('AmlAddFunds/deposit').waitFor();
  await page.goBack();
  await page.getByTestId('AmlCheckCreateDepositModal').waitFor({ state: 'detached' });

  await page.getByTestId('AmlCheckCreate/currency').getByRole('button').click();
  await page.getByTestId('AmlCurrencySelectModalItem-USDT_TRC20').click();
  await page.getByTestId('AmlCheckCreate/address').getByRole('textbox').fill(address);
  await page.getByTestId('Submit').click();
  await confirm(page, 'AmlCheckCreateConfirmModal');
  await page.getByTestId('AmlCheckHistory').getByText('High risk').waitFor();

  await page.goBack();
  // 3 USDT less the price of 1. The pattern ends with the text, so "2.5" would not pass.
  await reads(page, 'AmlCheckCreateBalance', 'Main balance 2');
  expect(await page.getByTestId('AmlCheckCreate/address').getByRole('textbox').inputValue()).toBe(
    '',
  );
});
