/*
 * Fills in the forms that create, extend and edit trading bots, and compares the amounts they
 * promise with the money that leaves the main balance. The helpers account, bots and main look
 * into the exchange inside the test process, while input and amountShown work on the page. Each
 * test has a session of its own with SOL at 100, so balances and bot counts start afresh. Reading
 * a balance before and after an action is what ties a shown cost to the real one.
 */
import type { Page } from 'playwright-core';
import { Bots } from '../../exchange/features/bots/Bots';
import type { BotSpotDcaDetails } from '../../src/features/bots/core/bot';
import { phoneOpen, phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeEach(async () => {
  session = await sessionStart();
  await session.control('price', { ticker: 'SOL', price: '100' });
});
afterEach(() => session.close());

const account = () => session.exchange.exchange.demo.main;
const bots = () => session.exchange.exchange.product(Bots);
/**
 * Counts what is available and leaves out frozen money. It is a decimal, so differences can be
 * compared exactly with the text on the page.
 */
const main = () => session.exchange.exchange.ledger.holding(account(), 'main', 'USDT').available;
const input = (page: Page, name: string) => page.getByTestId(`BotForm/${name}`);

/** The number of "1,234.5 USDT". */
async function amountShown(page: Page, testId: string) {
  // The filter waits until a digit appears, so a placeholder such as a dash isn't read as the
  // amount.
  const text = await page.getByTestId(testId).filter({ hasText: /\d/ }).innerText();
  // Everything but digits and dots is dropped, so the element may hold one number only: "2 of 50
  // USDT" would become 250.
  return text.replace(/[^\d.]/g, '');
}

test('a DCA bot from the proposal buys a fall, takes more money and moves its take profit', async () => {
  // Without this the user would count as having accepted the terms, and the legal sheet would not
  // come up.
  bots().termsAccepted.delete(account());
  const before = main();
  const page = await phoneSignedIn(session, '/trading-bot/trade/spot-dca/SOL-USDT');
  await input(page, 'amount').fill('1');
  await page.getByTestId('Submit').click();
  await page.getByTestId('BotForm/amountError').getByText('Enter at least').waitFor();
  await input(page, 'amount').fill('500');
  await session.control('fault', { path: '/terms/trading-bots', status: 500 });
  await page.getByTestId('Submit').click();
  const terms = page.getByTestId('BotLegalModal');
  await terms.getByText('The page didn’t load').waitFor();
  // Terms that haven't loaded can't be accepted, so the button has to stay disabled until the
  // retry works.
  expect(await terms.getByTestId('Accept').isDisabled()).toBe(true);
  await terms.getByTestId('Retry').click();
  await terms.getByTestId('Accept').click();
  const investment = await amountShown(page, 'BotRow/investedAmount');
  await page.getByTestId('BotConfirmModal').getByTestId('Confirm').click();
  await page.getByText('Your bot is created').waitFor();
  // The confirmed figure must be exactly what left the balance, whereas the check below lets it
  // differ from the 500 entered by less than 0.5, room for rounding.
  expect(before.minus(main()).toFixed()).toBe(investment);
  expect(Number(investment)).toBeCloseTo(500, 0);

  // Relies on the bot just made being the first in the account's list.
  const { id } = bots().of(account())[0]!;
  const read = async (): Promise<BotSpotDcaDetails> =>
    (await (await page.request.get(`/bots/dca/${id}`)).json()).data;
  const priceOf = (bot: BotSpotDcaDetails, type: string) =>
    Number(bot.openOrders!.find((order) => order.type === type)!.price);
  const created = await read();
  // Just under the first safety order found: with one at 98.00 the price becomes 97.80, enough to
  // fill it.
  const fallen = (priceOf(created, 'safety') - 0.2).toFixed(2);
  await session.control('price', { ticker: 'SOL', price: fallen });
  expect(await read()).toMatchObject({ creationType: 'ai', filledSafetyOrders: 1 });

  await page.goto(`/trading-bot/spot-dca/${id}`);
  await page.getByTestId('BotDetails/increase').click();
  const estimate = `/bots/dca/${id}/investment`;
  // An estimate moves no money, so here a lost answer may simply be tried again, unlike a lost
  // create.
  await session.control('fault', { path: estimate, method: 'POST', isAnswerLost: true });
  await input(page, 'safetyOrder').fill('10');
  await page.getByText('We couldn’t work out the cost').waitFor();
  await page.getByRole('button', { name: 'Try again' }).click();
  const cost = await amountShown(page, 'BotInvestment');
  // Long enough to have read it.
  await page.waitForTimeout(1000);
  // The cost has been on screen for a second, so the form sends at once without asking.
  await page.getByTestId('Submit').click();
  await page.getByText('Funds added to your bot').waitFor();
  const left = main();
  // What is gone since the start, less the first investment, must equal the cost shown for the
  // increase.
  expect(before.minus(investment).minus(left).toFixed()).toBe(cost);

  // Whoever presses at once is asked.
  await page.getByTestId('BotDetails/increase').click();
  await input(page, 'safetyOrder').fill('20');
  await page.getByTestId('Submit').click();
  // Pressed without time to read, the form asks first, and the figure in its question is the one
  // to be charged.
  const next = await amountShown(page, 'BotDcaIncreaseModal');
  await page.getByTestId('BotDcaIncreaseModal').getByTestId('Confirm').click();
  await page.getByTestId('BotSpotDcaIncreaseInvestment').waitFor({ state: 'detached' });
  expect(left.minus(main()).toFixed()).toBe(next);

  await page.getByTestId('BotDetails/edit').click();
  await input(page, 'takeProfit').fill('10');
  // The number of rounds has to be whole, so 5.5 is refused and the sheet stays open for a
  // correction.
  await input(page, 'stopExecution').fill('5.5');
  await page.getByTestId('BotEdit').getByTestId('Submit').click();
  await page.getByText('Enter a whole number').waitFor();
  await input(page, 'stopExecution').fill('5');
  await page.getByTestId('BotEdit').getByTestId('Submit').click();
  await page.getByTestId('BotEdit').waitFor({ state: 'detached' });
  const edited = await read();
  // A take profit of 10 percent puts the order at 1.1 times the average price, 110 for an average
  // of 100; the tolerance is 0.05.
  expect(priceOf(edited, 'tp')).toBeCloseTo(Number(edited.averagePrice) * 1.1, 1);
  expect(edited.parameters.stopExecution).toBe(5);
  // One details screen means that saving closed the sheet without stacking a second copy on top.
  expect(await page.getByTestId('BotDetails').count()).toBe(1);
});

test('a create whose answer is lost says so and leaves the form; one bot exists', async () => {
  // The account may have bots already, so the test compares counts and doesn't expect exactly one.
  const count = bots().of(account()).length;
  const page = await phoneSignedIn(session, '/trading-bot/trade/spot-grid/SOL-USDT');
  await input(page, 'amount').fill('1000');
  // A lost preview has moved nothing: the form stays.
  await page.route('**/bots/grid/preview', (route) => route.abort());
  await page.getByTestId('Submit').click();
  await page.getByText('It’s safe to try again').waitFor();
  await page.unroute('**/bots/grid/preview');

  // Now the bot is made but the answer is lost. The form has to go, because another press would
  // make a second bot.
  await session.control('fault', { path: '/bots/grid', method: 'POST', isAnswerLost: true });
  await page.getByTestId('Submit').click();
  await page.getByTestId('BotConfirmModal').getByTestId('Confirm').click();
  await page.getByText('We don’t know if this went through').waitFor();
  await page.getByTestId('BotCreate').waitFor({ state: 'detached' });
  expect(bots().of(account())).toHaveLength(count + 1);
});

test('a guest sees what a bot needs; a real market ends demo mode and clears the plan', async () => {
  const page = await phoneOpen(session, '/trading-bot/trade/spot-dca/DBTC-DUSDT');
  await page.getByTestId('BotDemoBanner').waitFor();
  await page.getByTestId('BotCreateTab/manual').click();
  await input(page, 'takeProfit').fill('2');
  // The value filled in before gives the button something to clear; the fields are then filled
  // again for the market change below.
  await page.getByTestId('BotCreateClearAll').click();
  await input(page, 'takeProfit').fill('2');
  await input(page, 'initialOrder').fill('50');
  await page.getByTestId('BotInvestment').getByText('50 DUSDT').waitFor();
  const card = page.getByTestId('BotPreviewChart');
  await card.click();
  await page.frameLocator('iframe').getByText('Take profit').waitFor();
  await page.getByTestId('BotCreate').getByText('1h', { exact: true }).click();
  // Changing the candle interval must not fold the opened chart.
  expect(await card.getAttribute('aria-expanded')).toBe('true');

  await page.getByTestId('BotMarketField').getByText('DBTC/DUSDT').click();
  await page.getByTestId('BotMarketSelectModal').getByText('ETH/USDT').click();
  await page.getByTestId('BotDemoBanner').waitFor({ state: 'detached' });
  // The 50 DUSDT planned in demo tokens must not turn into 50 real USDT on the new market.
  expect(await page.getByTestId('BotInvestment').innerText()).toBe('–');
  expect(await input(page, 'initialOrder').inputValue()).toBe('');
  await page.getByTestId('Submit').click();
  await page.getByTestId('Login').waitFor();
});
