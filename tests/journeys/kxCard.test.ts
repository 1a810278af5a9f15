/*
 * Moves USDT between the main wallet and the card and upgrades the card's plan, with the codes
 * that these steps ask for. The tests work through the pages, and at the end `balances` reads both
 * wallets from the ledger. The accounts start with 1000 USDT in the main wallet, so each expected
 * pair shows whether something was charged twice or not at all.
 */
import type { Page } from 'playwright-core';
import { MINUTE } from '../../exchange/engine/clock';
import { passkeyAdd } from './authenticatorAdd';
import { phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeEach(async () => {
  session = await sessionStart();
});
afterEach(() => session.close());

/**
 * Gives the main wallet first and the card second, the order in which the expectations list them.
 */
function balances(email: string) {
  const { accounts, ledger } = session.exchange.exchange;
  return (['main', 'kxCard'] as const).map((wallet) =>
    ledger.holding(accounts.byEmail(email)!, wallet, 'USDT').available.toFixed(),
  );
}

async function cardOpen(email: string) {
  const page = await phoneSignedIn(session, '/', email);
  await page.getByTestId('HomeProductsAll').click();
  await page.getByTestId('Products').getByTestId('HomeProduct/kxCard').click();
  await page.getByTestId('KxCardBalance').waitFor();
  return page;
}

async function transferStart(page: Page, button: string, amount: string) {
  await page.getByTestId(button).click();
  await page.getByTestId('KxCardAmount').fill(amount);
  // A double click, as from an impatient user. The balances at the end would show a transfer that
  // was made twice.
  await page.getByTestId('Submit').dblclick();
}

/**
 * Serves the confirmation in both directions. The mailed code goes into the first field, and the
 * authenticator's code is added only if there is a second one. `wrongCode` stands in for the
 * mailed code alone, so a refusal can only be due to that.
 */
async function codesSubmit(page: Page, email: string, wrongCode?: string) {
  const modal = page.getByTestId(/^KxCardConfirm\w+Modal$/);
  const fields = modal.getByRole('textbox');
  await fields.first().waitFor();
  await fields.first().fill(wrongCode ?? (await session.control('mail', { email }))!.code!);
  if ((await fields.count()) > 1) {
    await fields.last().fill((await session.control('totp', { email })).code!);
  }
  await modal.getByTestId('Submit').click();
}

test('100 USDT go to the card with both codes, and 40 come back', async () => {
  const email = 'totp@korvex.test';
  const page = await cardOpen(email);
  await transferStart(page, 'KxCardToCard', '100');
  await codesSubmit(page, email, '000000');
  await page.getByText('The code from the email is wrong').waitFor();
  await codesSubmit(page, email);
  await page.getByTestId('GoToKxCard').click();
  await page.getByTestId('KxCardBalance').getByText('100 USDT').waitFor();

  await transferStart(page, 'KxCardToExchange', '40');
  await codesSubmit(page, email);
  await page.getByTestId('KxCardSuccessWithdraw').getByText('40 USDT moved').waitFor();
  // 1000 - 100 + 40 = 940 in the main wallet, and 100 - 40 = 60 on the card.
  expect(balances(email)).toEqual(['940', '60']);
});

test('an upgrade can’t be left under way; its lost answer offers no second factor and shows the plan', async () => {
  const email = 'both@korvex.test';
  const page = await cardOpen(email);
  await passkeyAdd(session, page, email);
  await transferStart(page, 'KxCardToCard', '25');
  await codesSubmit(page, email);
  await page.getByTestId('GoToKxCard').click();

  await page.getByTestId('KxCardUpgrade').click();
  await page.getByTestId('Upgrade').click();
  const path = '/v2/kx-card/plans/upgrade';
  // The delay keeps the request under way while the user tries to go back. After it the upgrade is
  // done, but its answer never arrives.
  await session.control('fault', { path, method: 'POST', delay: 2000, isAnswerLost: true });
  // Waiting starts before the click, and going back only once the request is out; earlier, there
  // would be nothing under way to leave.
  const sent = page.waitForRequest(`**${path}`);
  await page.getByText('Pay 15 USDT and upgrade').dblclick();
  await sent;
  await page.goBack();
  await page.getByText('Check your plan before you try again').waitFor();
  await page.getByTestId('KxCardTariffPlan').getByTestId('KxCardPlan/plus').waitFor();
  expect(await page.getByTestId('TwoFaAuth').count()).toBe(0);
  // 1000 - 25 - 15 = 960: the double click and the lost answer together cost one payment.
  expect(balances(email)).toEqual(['960', '25']);
});

// The request names no plan.
test('an upgrade that another phone has just bought doesn’t buy the plan after it', async () => {
  const email = 'totp@korvex.test';
  const page = await cardOpen(email);
  await page.getByTestId('KxCardUpgrade').click();
  await page.getByTestId('Upgrade').click();
  await page.getByText('Pay 15 USDT and upgrade').click();
  const modal = page.getByTestId('TotpModal');
  await modal.waitFor();
  // A code counts once, so the clock moves on before the next is read. The two upgrades below need
  // different ones.
  const totpNext = async () => {
    await session.control('clock', { advance: MINUTE });
    return (await session.control('totp', { email })).code!;
  };
  // `page.request` shares the page's cookies, so this is the same user buying while the sheet on
  // the page still offers the first upgrade.
  await page.request.post('/v2/kx-card/plans/upgrade', { data: { totp: await totpNext() } });
  await modal.getByRole('textbox').fill(await totpNext());
  await modal.getByTestId('Submit').click();
  // The page now offers the next plan at 49, but hasn't bought it: 1000 - 15 = 985 is left.
  await page.getByText('Pay 49 USDT and upgrade').waitFor();
  expect(balances(email)).toEqual(['985', '0']);
});
