/*
 * Compares the figures that the trading history shows with what really changed in the ledger. Each
 * test opens an account with 5000 in one wallet, trades by request, and then reads the history in
 * the browser. Since the account starts with a known sum and does nothing else, deals, fees,
 * profit and funding must account for the whole difference. The last test is about the list
 * itself, which must not jump while someone reads it.
 */
import type { Page } from 'playwright-core';
import { HOUR } from '../../exchange/engine/clock';
import { Decimal } from '../../exchange/engine/decimal';
import type { Wallet } from '../../exchange/engine/ledger';
import { conversionMake } from './conversionMake';
import { phoneSignedIn, placeAwait, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

/** "+1,234.5 USDT" is 1234.5. */
const numberOf = (text: string | null) => new Decimal(text!.replace(/[^\d.-]/g, ''));
/**
 * Takes the first match and doesn't wait for its value to settle, so callers open the details
 * beforehand.
 */
const readAt = async (page: Page, id: string) =>
  numberOf(await page.getByTestId(id).first().textContent());

/**
 * Returns a function and not a number: each call reads the ledger anew, so it can be used before
 * and after trades.
 */
async function accountOpen(email: string, wallet: Wallet, money = 'USDT') {
  await session.control('account-add', { email, balances: { [wallet]: { [money]: '5000' } } });
  const { exchange } = session.exchange;
  const account = exchange.accounts.byEmail(email)!;
  return (ticker: string) => exchange.ledger.holding(account, wallet, ticker).available;
}

test('the deals and fees of a partly filled order add up to the change of the spot balance', async () => {
  const email = 'ann@korvex.test';
  const held = await accountOpen(email, 'spot', 'EUR');
  const { markets } = session.exchange.exchange;
  const market = markets.find('BTC_EUR')!;
  const floor = markets.floor(market);
  // Prices here are in cents and amounts in millionths of a BTC. The book stands at 90,000 and
  // 110,000, so an order at 100,000.01 rests in between until the trades below reach it.
  floor.hold({ bids: [[9_000_000, 1_000_000]], asks: [[11_000_000, 1_000_000]] });
  const page = await phoneSignedIn(session, 'about:blank', email);
  const order = { amount: '0.01', market: 'BTC_EUR', price: '100000.01', side: 2 };
  await page.request.post('/v2/trade/spot/limit', { data: order });
  // The two sales fill 0.002 and 0.003 of the 0.01 ordered. The other half is cancelled, which
  // makes the order "Partly filled".
  floor.trade({ amount: 2000, isBuy: false, price: 10_000_001 });
  floor.trade({ amount: 3000, isBuy: false, price: 10_000_001 });
  await page.request.post('/v2/trade/orders/cancel_all', { data: {} });

  await page.goto('/history/main/investments');
  await page.getByTestId('HistoryTab/spot').click();
  await page.getByText('Partly filled').click();
  const deals = page.getByTestId(/^HistoryDeal\//);
  // Waiting for the second deal ensures that the texts aren't read while the list is half loaded.
  await deals.nth(1).waitFor();
  const texts = await deals.allTextContents();
  // The expression's first group has to hold the number. A row without a match throws, so no deal
  // is left out of the sum unnoticed.
  const sum = (row: RegExp) => Decimal.sum(...texts.map((text) => numberOf(row.exec(text)![1]!)));
  const bought = sum(/Amount([\d.,]+) BTC/);
  const fee = sum(/Fee([\d.,]+) BTC/);
  expect(texts).toHaveLength(2);
  expect(fee).toEqual(await readAt(page, 'HistoryOrderFeeValue'));
  // The account began without any BTC, so its whole holding is what was bought less the fee.
  expect(bought.minus(fee)).toEqual(held('BTC'));
  // Both deals together take whole cents.
  expect(sum(/Total([\d.,]+) €/).toFixed()).toBe('500.00005');
  // The deals cost 200.00002 and 300.00003, together 500.00005, which is charged as 500.01.
  // Rounding each deal up by itself would give 500.02.
  const paid = new Decimal(5000).minus(held('EUR'));
  expect([paid.toFixed(), await readAt(page, 'HistoryOrderTotalValue')]).toEqual(['500.01', paid]);
});

test('profit, fees and funding of a closed position add up to the change of the collateral', async () => {
  const email = 'ben@korvex.test';
  const held = await accountOpen(email, 'margin');
  const { markets } = session.exchange.exchange;
  // Once in some hundred periods nobody pays any funding.
  while (Number(markets.fundingRate(markets.find('ETH_PERP')!)) === 0) {
    await session.control('clock', { advance: HOUR });
  }
  const page = await phoneSignedIn(session, 'about:blank', email);
  // Side 2 opens the position, and side 1 with the same amount closes it completely.
  const trade = (side: number) =>
    page.request.post('/v2/trade/futures/market', {
      data: { amount: '0.02', market: 'ETH_PERP', side },
    });
  await trade(2);
  // The position stays open for nine hours so that funding falls due. The check for a funding
  // other than zero below confirms that it did.
  await session.control('clock', { advance: 9 * HOUR });
  await trade(1);

  await page.goto('/history/main/investments');
  const tabs = await page.getByTestId('HistoryTabs').elementHandle();
  await page.getByTestId('HistoryTab/collateral').click();
  // The handle belongs to one particular element. If the tabs are built anew, it is no longer
  // connected and the error names the cause, where a locator would silently find the new ones.
  await page.waitForFunction((row) => {
    if (!row?.isConnected) throw new Error('The tabs were mounted anew and forgot the press');
    return document.querySelector('[data-testid="TabPage-collateral"]:not([inert])');
  }, tabs);
  await page.getByTestId('HistorySubTab/collateralPositions').click();
  await page.getByTestId(/^HistoryPosition\//).click();
  await page.getByTestId('HistoryPositionFundingShow').click();
  const funding = await readAt(page, 'HistoryPositionFunding');
  const profit = await readAt(page, 'HistoryPositionProfitValue');
  const fee = await readAt(page, 'HistoryPositionFeeValue');
  const change = held('USDT').minus(5000);
  expect(funding.isZero()).toBe(false);
  // The profit shown is before fees and funding. Funding carries its own sign, so it is added,
  // while the fee is a cost and is subtracted.
  expect(profit.minus(fee).plus(funding)).toEqual(change);
  expect(await readAt(page, 'HistoryPositionResult')).toEqual(change);
});

test('rows of a history that is scrolled down stay where they are when records arrive above them', async () => {
  const email = 'cora@korvex.test';
  await accountOpen(email, 'main');
  const page = await phoneSignedIn(session, 'about:blank', email);
  // Twenty older and ten newer conversions surround the one being read, so the list can scroll and
  // the row has neighbours on both sides.
  for (let count = 0; count < 20; count += 1) await conversionMake(page);
  const read = await conversionMake(page);
  for (let count = 0; count < 10; count += 1) await conversionMake(page);
  await page.goto('/history');
  await page.getByTestId('HistoryTab/spot').click();
  await page.getByTestId('HistorySubTab/convert').click();
  const row = page.getByTestId(`HistoryConvert/${read}`);
  await row.waitFor();
  const rows = await page.getByTestId('HistoryRows').elementHandle();
  const scroll = (top: number) =>
    rows!.evaluate((view, to) => {
      view.scrollTop = to;
    }, top);
  // The list must be away from its top, for only then would a new row push the others down.
  await scroll(500);
  const place = await placeAwait(row);

  const newest = await conversionMake(page);
  // Its own row takes room above.
  await page.waitForFunction((view) => view!.scrollTop > 500, rows);
  // The scroll position has grown by the space the new row takes, so on screen the row that is
  // being read hasn't moved.
  expect(await placeAwait(row)).toEqual(place);
  await scroll(0);
  await page.getByTestId(`HistoryConvert/${newest}`).click();
});
