/*
 * Walks through the card dashboard: converting coins to euros, revealing card details, the offer
 * of a second account, and the dashboard as start page. The tests change balances and settings, so
 * each gets a fresh session. A conversion first moves the coins from the main to the spot balance
 * and then converts them there. The tests break it at either step and compare all balances with
 * the ledger.
 */
import type { Page } from 'playwright-core';
import { cardGreetingsSkip } from './cardGreetings';
import { recentAppsRead } from './recentAppsRead';
import { phoneSignedIn, placeTap, type Session, sessionStart } from './session';

const email = 'holder@korvex.test';

let session: Session;
let accountId: string;
beforeEach(async () => {
  session = await sessionStart();
  // The spot balance holds coins and euros of its own, to show that a conversion takes only what
  // it brought there. On the main balance 0.01 BTC at 100,000 and 0.5 ETH at 4,000 make 3,000
  // dollars.
  const balances = { main: { BTC: '0.01', ETH: '0.5', EUR: '20' }, spot: { BTC: '1', EUR: '7' } };
  await session.control('account-add', { email, balances });
  accountId = (await session.control('card-grant', { email })).accountId!;
  await session.control('price', { ticker: 'BTC', price: '100000' });
  await session.control('price', { ticker: 'ETH', price: '4000' });
});
afterEach(() => session.close());

/**
 * Gives the amounts in the order BTC, ETH, EUR, which the tests rely on when they compare or
 * unpack them.
 */
function holdings(wallet: 'main' | 'spot') {
  const { accounts, ledger } = session.exchange.exchange;
  return ['BTC', 'ETH', 'EUR'].map((ticker) =>
    ledger.holding(accounts.byEmail(email)!, wallet, ticker).available.toFixed(),
  );
}

async function dashboardOpen(): Promise<Page> {
  const page = await phoneSignedIn(session, 'about:blank', email);
  await cardGreetingsSkip(page);
  await page.goto('/crypto-card/dashboard');
  // The balance shows that the account has loaded, so the tests can press at once.
  await page.getByTestId('CardBalance').getByText('20.00 €').waitFor();
  return page;
}

/**
 * Stops before the last press, so that a test can set a fault or choose how to confirm.
 */
async function conversionPrepare(page: Page) {
  await page.getByTestId('SpendingPower').click();
  for (const name of ['BTC', 'ETH']) await page.getByRole('switch', { name }).click();
  await page.getByTestId('Next').click();
  return page.getByTestId('CryptoCardSpendPowerConfirmModal');
}

async function conversionExpect(page: Page) {
  await page.getByText('is on your main balance').waitFor();
  // The euros include the 20 from the start. More than 2,400 thus asks for 2,380 out of 3,000
  // dollars, which holds while a euro costs less than about 1.26 dollars.
  const [btc, eth, euros] = holdings('main');
  expect([btc, eth]).toEqual(['0', '0']);
  // Both are worth 3,000 dollars together, at whatever the euro stands.
  expect(Number(euros)).toBeGreaterThan(2_400);
  expect(holdings('spot')).toEqual(['1', '0', '7']);
  // Writes the amount as the page does, with a comma and at least two decimals: 2620.5 becomes
  // 2,620.50.
  const shown = Number(euros).toLocaleString('en', { minimumFractionDigits: 2 });
  await page.getByTestId('CardBalance').getByText(`${shown} €`).waitFor();
}

test('spend power converts two coins into euros and leaves the spot balance as it was', async () => {
  const page = await dashboardOpen();
  const modal = await conversionPrepare(page);
  // The second click of the pair must not start another conversion.
  await modal.getByTestId('Confirm').dblclick();
  await conversionExpect(page);
});

test('a refused conversion says where the coins are, and a second press moves them no further', async () => {
  const page = await dashboardOpen();
  const modal = await conversionPrepare(page);
  const path = `/crypto-card/v2/accounts/${accountId}/convert`;
  // Refuses the second step only, so the coins have already moved: 1 + 0.01 BTC and 0.5 ETH on the
  // spot balance.
  await session.control('fault', { path, method: 'POST', status: 422 });
  await modal.getByTestId('Confirm').click();
  await modal.getByText('Now on your spot balance: 0.5 ETH, 0.01 BTC').waitFor();
  expect(holdings('spot')).toEqual(['1.01', '0.5', '7']);

  // Has to go on from the spot balance. The main balance has no coins left to move a second time.
  await modal.getByTestId('Confirm').click();
  await conversionExpect(page);
});

test('after a lost answer nothing is converted and nothing can be repeated', async () => {
  const page = await dashboardOpen();
  const modal = await conversionPrepare(page);
  await session.control('fault', {
    path: '/v2/balances/transfer',
    method: 'POST',
    isAnswerLost: true,
  });
  await modal.getByTestId('Confirm').click();
  await modal.getByText('We don’t know if the last step went through').waitFor();
  // Another press might move coins again, so the button is gone as long as the outcome is unknown.
  expect(await modal.getByTestId('Confirm').count()).toBe(0);
  expect(holdings('spot')).toEqual(['1.01', '0.5', '7']);
});

test('card details are fetched at each reveal, and are gone after hiding', async () => {
  const page = await dashboardOpen();
  await page.getByTestId('Cards').click();
  await page.getByTestId('Card/virtual').click();
  const card = page.getByTestId('CardPage/virtual');
  await card.getByTestId('DetailsToggle').click();
  const warning = page.getByTestId('CryptoCardDetailsWarningModal');
  await warning.getByTestId('Confirm').click();
  // A click that is tried under the leaving sheet scrolls the pager away from the card.
  await warning.waitFor({ state: 'detached' });
  // Taken without its spaces, to look for it in the storage after the details are hidden.
  const number = (await card.getByText(/^\d{4}( \d{4}){3}$/).innerText()).replaceAll(' ', '');
  expect(await recentAppsRead(page)).toBe('');
  await placeTap(card.getByTestId('DetailsHide'));
  await card.getByTestId('Detail/cardNumber').waitFor({ state: 'detached' });
  expect(await page.evaluate('JSON.stringify(localStorage)')).not.toContain(number);

  // From here on the details can't be fetched. If the page had kept them, the second reveal would
  // show them all the same.
  await page.route('**/details', (route) => route.abort());
  await card.getByTestId('DetailsToggle').click();
  await page.getByText('It’s safe to try again').waitFor();
  expect(await card.getByTestId('Detail/cardNumber').count()).toBe(0);
});

test('back from the offer of a USD account, the dashboard is that of the account in use', async () => {
  const page = await dashboardOpen();
  await page.getByTestId('Slide/usd').click();
  await page.getByTestId('CryptoCardOpenUsdAccountModal').getByTestId('Confirm').click();
  await page.getByTestId('CryptoCardLanding').waitFor();
  // The offer led to the page of the USD account. Going back must not leave that account chosen,
  // and the 20 euros prove it.
  await page.goBack();
  await page.getByTestId('CryptoCardLanding').waitFor({ state: 'detached' });
  await page.getByTestId('CardBalance').getByText('20.00 €').waitFor();
});

test('as the start page the dashboard opens first, and back leads to the tabs', async () => {
  const page = await dashboardOpen();
  await page.getByTestId('Slide/startPage').click();
  await page.getByText('The app now opens on your card').waitFor();
  // A full load, so the choice of start page has to outlast the page on which it was made.
  await page.goto('/');
  await page.getByTestId('CryptoCardDashboard').getByTestId('BackButton').click();
  await page.getByTestId('HomeProductsAll').waitFor();
});
