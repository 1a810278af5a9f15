/*
 * Opens savings plans through the app and checks that the form, the confirmation sheet and the
 * exchange agree on amounts and interest. Each test starts a session of its own, most with a saver
 * who has 5,000 USDT. Balances are read straight from the ledger, and control calls change the
 * clock, the terms or the connection midway. The last two tests are about the list of offers and
 * how it scrolls.
 */
import type { Page, Route } from 'playwright-core';
import { DAY } from '../../exchange/engine/clock';
import type { Wallet } from '../../exchange/engine/ledger';
import { FixedEarn } from '../../exchange/features/earn/FixedEarn';
import { RewardCurrencies } from '../../exchange/features/earn/RewardCurrencies';
import { fingerOf } from './finger';
import { phoneSignedIn, placeAwait, type Session, sessionStart } from './session';

let session: Session;
beforeEach(async () => {
  session = await sessionStart();
});
afterEach(() => session.close());

const SAVER = 'saver@korvex.test';

const accountOf = (email: string) => session.exchange.exchange.accounts.byEmail(email)!;

const usdt = (email: string, wallet: Wallet) =>
  session.exchange.exchange.ledger.holding(accountOf(email), wallet, 'USDT').available;

async function saverSignedIn(path: string) {
  await session.control('account-add', { email: SAVER, balances: { main: { USDT: '5000' } } });
  return phoneSignedIn(session, path, SAVER);
}

async function ninetyDaysEnter(page: Page, amount: string) {
  await page.getByTestId('Lending/open/plan/usdt-90').click();
  await page.getByTestId('Lending/open/fixed/amount').fill(amount);
}

/**
 * The button is looked up within the tab page of its kind, because the test id Submit alone
 * doesn't say which form is meant.
 */
const submit = (page: Page, kind: string) =>
  page.getByTestId(`TabPage-${kind}`).getByTestId('Submit');

test('1,000 USDT for 90 days come back with exactly the interest that the form showed', async () => {
  const email = 'family@korvex.test';
  const before = usdt(email, 'main');
  const page = await phoneSignedIn(session, '/earn/crypto-lending', email);
  await page.getByTestId('Lending/available/asset/USDT').click();
  const interest = page.getByTestId('Lending/open/interest');
  await ninetyDaysEnter(page, '500');
  // This fits 12 percent a year: 500 × 0.12 × 90 / 365 is 14.794520547…, cut after eight places.
  // For 1,000 the same sum gives 29.58904109.
  await interest.getByText('+14.79452054 USDT').waitFor();

  // Whoever presses at once waits for the figures of the new amount.
  const held = new Promise<Route>((hold) => page.route('**/calculate-profit', hold, { times: 1 }));
  await page.getByTestId('Lending/open/fixed/amount').fill('1000');
  await submit(page, 'fixed').click();
  // Resolves once the request for the new amount is on its way, and leaves it unanswered. During
  // that time no sheet may open, as it would show the interest of the old amount. The press itself
  // must not be lost: the sheet opens once the request goes on.
  const calculation = await held;
  const sheet = page.getByTestId('EarnOpenPlanModal');
  expect(await sheet.count()).toBe(0);
  await calculation.continue();

  await sheet.getByText('29.58904109 USDT').waitFor();
  expect(await interest.textContent()).toBe('+29.58904109 USDT');
  await sheet.getByTestId('Confirm').click();
  await page.getByTestId('Earn/success/plans').click();
  await page.getByTestId('Lending/active/fixed/USDT').getByText('+29.58904109 USDT').waitFor();
  expect(before.minus(usdt(email, 'main')).toFixed()).toBe('1000');

  // One day more than the term, so the plan has ended. Measured against the balance before the
  // deposit, what remains is the interest alone, which means the 1,000 are back too.
  await session.control('clock', { advance: 91 * DAY });
  expect(usdt(email, 'main').minus(before).toFixed()).toBe('29.58904109');
  await page.getByText('No active plans').waitFor();
  expect(session.pageErrors).toEqual([]);
});

test('the advanced settings keep the form, and so do terms that have changed meanwhile', async () => {
  await session.control('flag', {
    name: 'crypto-lending-fixed-advanced-settings-test',
    isOn: true,
  });
  const page = await saverSignedIn('/earn/crypto-lending/create/fixed/USDT');
  // So little interest that a running plan couldn't change its currency any more.
  await page.getByTestId('Lending/open/plan/usdt-30').click();
  await page.getByTestId('Lending/open/fixed/amount').fill('100');
  await page.getByTestId('EarnAdvancedSettings').click();
  await page.getByTestId('Lending/open/reward').click();
  await page.getByTestId('EarnRewardCurrencySelectModal').getByTestId('Currency/BTC').click();
  await page.getByTestId('Earn/RewardCurrency/Apply').click();
  await page.getByTestId('Save').click();
  await submit(page, 'fixed').click();
  const sheet = page.getByTestId('EarnOpenPlanModal');
  await sheet.getByText('100 USDT').waitFor();
  // Closes the sheet without opening a plan. The reward currency chosen so far has to carry over
  // to the 90 days and the new amount, as BTC is expected at the end without being chosen again.
  await sheet.getByTestId('ModalClose').click();

  await ninetyDaysEnter(page, '2000');
  await page.getByTestId('EarnAdvancedSettings').click();
  await page.getByTestId('EarnPeriodicToggle').click();
  await page.getByTestId('EarnPeriodicTerms').waitFor();
  await page.getByTestId('Save').click();

  await submit(page, 'fixed').click();
  await sheet.getByText('2,000 USDT').waitFor();
  // With a reward in another currency, Confirm stays locked until the disclaimer is pressed.
  expect(await sheet.getByTestId('Confirm').isDisabled()).toBe(true);
  await sheet.getByTestId('Earn/RewardCurrency/Disclaimer').click();
  // The terms change while the sheet is open, so this confirmation is refused and the sheet
  // closes. The form has to keep its entries, since it is submitted again without being filled in.
  await session.control('earn-version', { planId: 'usdt-90', of: 'terms' });
  await sheet.getByTestId('Confirm').click();
  await page.getByText('The payout terms have changed').waitFor();
  await sheet.waitFor({ state: 'detached' });

  await submit(page, 'fixed').click();
  await sheet.getByTestId('Confirm').click();
  await page.getByTestId('EarnPlanSuccess').waitFor();
  const { product } = session.exchange.exchange;
  // Taking the rest apart shows that exactly one plan was opened, so the refused attempt left none
  // behind. It has the second amount and three periodic payouts.
  const [opened, ...others] = product(FixedEarn).active(accountOf(SAVER));
  expect([opened?.amount.toFixed(), opened?.periodic?.payouts.length, others]).toEqual([
    '2000',
    3,
    [],
  ]);
  expect(product(RewardCurrencies).of(accountOf(SAVER)).get(opened!.plan)?.ticker).toBe('BTC');
  expect(session.pageErrors).toEqual([]);
});

test('a flexible deposit whose answer is lost leads to the plans, where it shows once', async () => {
  const page = await saverSignedIn('/earn/crypto-lending/create/flex/USDT');
  const path = '/v2/smart/flex-plans/investments/USDT/invest';
  await session.control('fault', { path, method: 'POST', isAnswerLost: true });
  await page.getByTestId('Lending/open/flex/amount').fill('300');
  await submit(page, 'flex').click();
  await page.getByTestId('EarnOpenFlexPlanModal').getByTestId('Confirm').click();

  await page.getByText('Check your plans and your balance').waitFor();
  await page.getByTestId('Lending/active/flex/USDT').getByText('300 USDT').waitFor();
  // 5,000 less 300. A deposit repeated after the lost answer would leave 4,400.
  expect(usdt(SAVER, 'main').toFixed()).toBe('4700');
});

test('kind, search and the user’s assets narrow the offer together', async () => {
  const page = await saverSignedIn('/earn/crypto-lending');
  const row = (ticker: string) => page.getByTestId(`Lending/available/asset/${ticker}`);
  await row('BTC').waitFor();
  await page.getByTestId('EarnAvailablePlansTabs').getByText('Flexible').click();

  // The first letter shortens the list, which then scrolls back by itself.
  await row('TON').scrollIntoViewIfNeeded();
  const search = page.getByTestId('TabPage-available').getByTestId('FieldInput');
  // Focuses the field without scrolling to it, which a click would do. The list therefore still
  // stands far down when the first letter shortens it.
  await search.evaluate((input) => input.focus({ preventScroll: true }));
  await page.keyboard.type('u');
  await row('BTC').waitFor({ state: 'hidden' });
  await page.keyboard.type('sd', { delay: 100 });
  // Shows that the field kept its focus while the list moved, as no letter is missing.
  expect(await search.inputValue()).toBe('usd');

  await row('USDC').waitFor();
  // USDC fits both the search and the kind, but this account holds USDT alone. Its row going away
  // shows that the three filters work together.
  await page.getByTestId('Lending/available/onlyMyAssets').click();
  await row('USDC').waitFor({ state: 'hidden' });
  await row('USDT').click();
  const kind = page.getByTestId('Lending/open/tabs').getByRole('tab', { selected: true });
  expect(await kind.textContent()).toBe('Flexible');
});

test('a slanted scroll that begins on a special offer scrolls the page', async () => {
  const page = await phoneSignedIn(session, '/earn/crypto-lending');
  const offers = page.getByTestId(/^Lending\/special/);
  // Until the others have come, the first one stands there alone.
  await offers.nth(1).waitFor({ state: 'attached' });
  const { x, y } = await placeAwait(offers.first());
  // The finger goes 120 pixels to the right and 150 up, so the movement is mostly vertical and has
  // to scroll the page rather than the row of offers.
  await (await fingerOf(page)).drag({ x, y }, { x: x + 120, y: y - 150 });
  const offer = await offers.first().elementHandle();
  await page.waitForFunction((row) => row!.getBoundingClientRect().y < 100, offer);
});
