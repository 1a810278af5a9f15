/*
 * Runs trading bots from creation to stop on a phone page and checks the user's wallets in the
 * exchange's ledger after each payment. Every test starts with a new session, one user with 5,000
 * USDT and SOL at 105. Tests about running bots create one directly with gridWithProfit, while the
 * others go through the form with gridCreate. The bots trade when solPin moves the price, so the
 * order of those calls decides what they earn.
 */
import type { Page } from 'playwright-core';
import { Decimal } from '../../exchange/engine/decimal';
import { Bots } from '../../exchange/features/bots/Bots';
import { answerAlter, phoneSignedIn, type Session, sessionStart } from './session';

const email = 'ann@korvex.test';
/**
 * Strings, since they are typed into the form; the amount of 1,000 leaves 4,000 of the user's
 * 5,000 USDT in main.
 */
const GRID = { minPrice: '80', maxPrice: '120', ordersQuantity: '5', amount: '1000' };

let session: Session;
beforeEach(async () => {
  session = await sessionStart();
  await session.control('account-add', { email, balances: { main: { USDT: '5000' } } });
  // Accepted up front, so that the legal sheet doesn't come between the form and its confirmation.
  bots().termsAccepted.add(ann());
  await solPin('105');
});
afterEach(() => session.close());

const ann = () => session.exchange.exchange.accounts.byEmail(email)!;
const bots = () => session.exchange.exchange.product(Bots);
const solPin = (price: string) => session.control('price', { ticker: 'SOL', price });

function held(wallet: 'bots' | 'main', ticker = 'USDT'): string {
  // Money tied up in open orders is frozen, so both parts are added to get all that the wallet
  // holds.
  const { available, frozen } = session.exchange.exchange.ledger.holding(ann(), wallet, ticker);
  return available.plus(frozen).toFixed();
}

/** A grid on SOL that has made some profit. */
async function gridWithProfit(): Promise<string> {
  const body = { ...GRID, market: 'SOL_USDT', ordersQuantity: 5 };
  const { id } = bots().create(ann(), 'spot_grid', body);
  // From 105 the price falls to 99, where the grid buys, and rises to 111, where it sells for
  // more. The other order would not complete the same cycle.
  await solPin('99');
  await solPin('111');
  return id;
}

async function gridCreate(page: Page, fields: Record<string, string>) {
  await page.getByTestId('BotCreateTab/manual').click();
  for (const [name, value] of Object.entries(fields))
    await page.getByTestId(`BotForm/${name}`).fill(value);
  await page.getByTestId('BotCreate').getByTestId('Submit').click();
  await page.getByTestId('BotConfirmModal').getByText('Start bot').click();
  // The form closes once the bot is made, so callers can go on to look at wallets and lists.
  await page.getByTestId('BotCreate').waitFor({ state: 'detached' });
}

const firstCell = (page: Page) => page.getByTestId(/^BotMainListCell\//).first();

async function sheetOpen(page: Page, action: 'stop' | 'withdraw') {
  // A sheet that is still closing could take the click meant for the button beneath it, so any
  // earlier one must be gone first.
  await page.getByTestId(/^BotSpot.*Modal$/).waitFor({ state: 'detached' });
  await page.getByTestId(`BotDetails/${action}`).click();
}

test('a grid bot trades, pays out its profit, and gives everything back when stopped', async () => {
  const page = await phoneSignedIn(session, '/trading-bot/trade/spot-grid/SOL-USDT', email);
  await gridCreate(page, GRID);
  expect(held('main')).toBe('4000');

  await page.goto('/trading-bot');
  await page.getByTestId('BotSummary').getByText('1,000.00 USDT').waitFor();
  await firstCell(page).click();
  await page.getByTestId('BotInfoCell/detailsCompletedCycles').getByText('0').waitFor();
  await solPin('99');
  await solPin('111');
  await page.getByTestId('BotInfoCell/detailsCompletedCycles').getByText(/[1-9]/).waitFor();

  await sheetOpen(page, 'withdraw');
  // The whole investment is far more than the profit, and only profit may be withdrawn while the
  // bot runs.
  await page.getByTestId('BotWithdrawAmount').fill('1000');
  await page.getByTestId('BotWithdrawConfirm').click();
  await page.getByText('Not enough funds').waitFor();
  await page.getByTestId('BotWithdrawMax').click();
  // The maximum is read from the field, so the test doesn't depend on what the grid earned.
  const profit = new Decimal(await page.getByTestId('BotWithdrawAmount').inputValue());
  await page.getByTestId('BotWithdrawConfirm').dblclick();
  await page.getByText('moved to your main balance').waitFor();
  expect(profit.gt(0)).toBe(true);
  // 4,000 plus the profit once; the double click must not pay it twice.
  expect(held('main')).toBe(profit.plus(4000).toFixed());

  await sheetOpen(page, 'stop');
  await page.getByTestId('BotStopMode/money').click();
  await page.getByTestId('BotStopConfirm').click();
  await page.getByTestId('BotDetails/replicate').waitFor();
  // Stopping for money sells the coins, so no SOL may be left in either wallet and nothing at all
  // with the bot.
  expect([held('bots'), held('bots', 'SOL'), held('main', 'SOL')]).toEqual(['0', '0', '0']);
  // The gain counts from the first 5,000 and so includes the profit withdrawn earlier. It is cut,
  // not rounded: 12.349 shows as 12.34.
  const gain = new Decimal(held('main')).minus(5000).toFixed(2, Decimal.ROUND_DOWN);
  expect(await page.getByTestId('BotTotalProfit').innerText()).toContain(`+${gain} USDT`);

  await page.getByTestId('BotSpotStopModal').waitFor({ state: 'detached' });
  await page.goBack();
  await page.getByText('No running bots').waitFor();
  await page.getByTestId('BotMainTabs/stopped').click();
  await firstCell(page).getByText('Stopped by you').waitFor();
});

test('a demo bot is made with demo tokens and leaves real money alone', async () => {
  // Puts the price in the middle of the demo grid's range of 50,000 to 70,000.
  await session.control('price', { ticker: 'BTC', price: '60000' });
  const page = await phoneSignedIn(session, '/trading-bot', email);
  await page.getByTestId('BotMainTryDemo').click();
  await page.getByTestId('BotDemoGetTokens').click();
  await page.getByTestId('BotDemoSwitch').click();
  await page.getByTestId('BotDemoBanner').waitFor();
  expect(held('main', 'DUSDT')).toBe('1000');

  await page.getByTestId('BotMainCreate').click();
  await page.getByTestId('BotTypesModal/spot_grid').click();
  await gridCreate(page, { ...GRID, minPrice: '50000', maxPrice: '70000', amount: '600' });
  await firstCell(page).getByText('Demo', { exact: true }).waitFor();
  // The 600 came out of the 1,000 demo tokens, while the real 5,000 USDT is untouched and no USDT
  // went to the bot.
  expect([held('main', 'DUSDT'), held('main'), held('bots')]).toEqual(['400', '5000', '0']);

  await page.getByTestId('BotDemoBannerExit').click();
  await page.getByTestId('BotDemoSwitch').click();
  await page.getByTestId('BotDemoBanner').waitFor({ state: 'detached' });
});

test('a withdrawal whose answer is lost says so, closes its sheet and is paid once', async () => {
  const id = await gridWithProfit();
  const page = await phoneSignedIn(session, `/trading-bot/spot-grid/${id}`, email);
  const path = `/bots/${id}/withdraw`;
  // The payout happens but its answer doesn't arrive, so the page can't know whether the money
  // moved.
  await session.control('fault', { isAnswerLost: true, method: 'POST', path });
  await sheetOpen(page, 'withdraw');
  await page.getByTestId('BotWithdrawAmount').fill('1');
  await page.getByTestId('BotWithdrawConfirm').click();
  await page.getByText('We don’t know if this went through').waitFor();
  await page.getByTestId('BotSpotWithdrawProfitsModal').waitFor({ state: 'detached' });
  // 5,000 - 1,000 invested + 1 withdrawn; a repeated request would make it 4,002.
  expect(held('main')).toBe('4001');
});

test('a bot in a state that the app doesn’t know can be stopped, and isn’t called stopped too early', async () => {
  const id = await gridWithProfit();
  const page = await phoneSignedIn(session, 'about:blank', email);
  // Replaces the first "active" in the answer with a status that the app has no name for, leaving
  // the real bot as it is.
  await page.route(`**/bots/grid/${id}`, (route) =>
    answerAlter(route, (text) => text.replace('"active"', '"rebalancing"')),
  );
  // The stop is answered here and doesn't reach the exchange, so the bot goes on running and the
  // page may say no more than that it is stopping.
  await page.route(`**/bots/${id}/stop`, (route) => route.fulfill({ json: {} }));
  await page.goto(`/trading-bot/spot-grid/${id}`);
  await page.getByTestId('BotDetails').getByText('Unknown').waitFor();
  await sheetOpen(page, 'stop');
  await page.getByTestId('BotStopConfirm').click();
  await page.getByText('Your bot is stopping').waitFor();
});

test('a list that fails to load says so, and comes once it can', async () => {
  await gridWithProfit();
  const page = await phoneSignedIn(session, 'about:blank', email);
  // Matches on the path, so a query string doesn't matter, and requests for single bots are left
  // alone.
  const isList = ({ pathname }: URL) => pathname.endsWith('/bots');
  await page.route(isList, (route) => route.fulfill({ status: 400, json: {} }));
  await page.goto('/trading-bot');
  await page.getByText('Your bots didn’t load').waitFor();
  // A failed load must not pass for an empty list, or the user would think that the bots are gone.
  expect(await page.getByText('No running bots').count()).toBe(0);
  // No retry is pressed, so the list has to load again by itself.
  await page.unroute(isList);
  await firstCell(page).waitFor();
});

test('hidden balances hide a bot’s money in the list and in its details', async () => {
  await gridWithProfit();
  const page = await phoneSignedIn(session, 'about:blank', email);
  // The shape in which the app keeps this setting; it is in place before the page starts because
  // init scripts run ahead of the page's own.
  const stored = JSON.stringify({ state: { isBalanceHidden: true }, version: 0 });
  await page.addInitScript(
    `localStorage.setItem('storage/mmkv.default/balanceStore', '${stored}')`,
  );
  await page.goto('/trading-bot');
  // Percentages stay visible, so this one shows that the summary has loaded. Without the wait, the
  // checks below would also pass on an empty page.
  await page.getByTestId('BotSummary').getByText('%').waitFor();
  expect(await page.getByTestId('BotSummary').innerText()).not.toMatch(/\d USDT/);
  expect(await firstCell(page).innerText()).not.toMatch(/\d USDT/);
  await firstCell(page).click();
  // Stricter than the checks above: holdings may show no digit at all, whatever the currency.
  expect(await page.getByTestId('BotInfoCell/detailsHoldings').innerText()).not.toMatch(/\d/);
});
