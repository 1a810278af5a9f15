/*
 * Follows one account through every outcome of cancelling all its orders: a changed list, a
 * refusal, an answer that claims too much, success, orders that had ended before, and a lost
 * answer. Orders are placed by direct requests, while the cancelling goes through the sheet on the
 * page. Each step builds on the orders that the last one left, so the steps can't be moved around.
 * The trading engine is read directly to check what the page claims.
 */
import type { Page } from 'playwright-core';
import { phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

const EMAIL = 'leaver@korvex.test';
const PATH = '/v2/trade/orders/cancel_all';

/**
 * `page.request` shares the cookies of the page, so the order belongs to the user who is signed in
 * there.
 */
async function orderPlace(page: Page, price: string): Promise<string> {
  const data = { amount: '0.001', market: 'BTC_USDT', price, side: 2 };
  return (await (await page.request.post('/v2/trade/spot/limit', { data })).json()).orderId;
}

test('all open orders of all markets end together, and the question tells what that means', async () => {
  const market = 'LTC_PERP';
  const balances = { margin: { USDT: '1000' }, spot: { USDT: '1000' } };
  await session.control('account-add', { email: EMAIL, balances });
  // Gives the market order below something to trade with, 50 on either side, so that its 10 become
  // a position.
  await session.control('book', { market, book: { asks: [['100', '50']], bids: [['99', '50']] } });
  const page = await phoneSignedIn(session, '/trade/BTC_USDT', EMAIL);
  const { accounts, trading } = session.exchange.exchange;
  const me = accounts.byEmail(EMAIL)!;
  const all = page.getByTestId('TradeOrderCancelAll');
  const sheet = page.getByTestId('TradeOrderCancelAllModal');
  const confirm = sheet.getByTestId('TradeOrderCancelAllConfirm');

  await page.getByTestId('TooltipClose').click();
  const first = await orderPlace(page, '40000');
  await page.getByTestId(`TradeOrder-${first}`).waitFor();
  // `count` doesn't wait, so the row of the order has to be there first. A single order gets no
  // button for all.
  expect(await all.count()).toBe(0);
  await page.request.post('/v2/trade/futures/market', { data: { amount: '10', market, side: 2 } });
  // Both prices lie well away from the book at 99 and 100, so neither is reached. With the spot
  // order that makes 3 open orders.
  await page.request.post('/v2/trade/tpsl', { data: { market, sl: '80', tp: '120' } });
  await page.getByText('Orders (3)').waitFor();
  await all.click();
  await sheet.getByText('Cancel all 3 open orders?').waitFor();
  await sheet.getByText('The positions that they guard stay open').waitFor();

  // This order arrives while the sheet asks about 3. The press must then cancel nothing and ask
  // again about 4, two in each market.
  await orderPlace(page, '41000');
  await confirm.click();
  await page.getByText('1 order is new').waitFor();
  await sheet.getByText('Cancel all 4 open orders?').waitFor();
  const rows = await sheet.getByText(/^(BTC|LTC|\d$)/).allInnerTexts();
  expect(rows).toEqual(['BTC/USDT', '2', 'LTC PERP', '2']);
  expect(trading.orders(me)).toHaveLength(4);

  // One order fewer needs no new question: the next press goes on to the request, which is
  // refused.
  await page.request.delete(`/v2/trade/order/${first}`, { params: { market: 'BTC_USDT' } });
  await session.control('fault', { path: PATH, status: 422, body: { message: 'Not now' } });
  await confirm.click();
  await page.getByText('Not now').waitFor();
  // It says that all is done, and has done nothing.
  await session.control('fault', { path: PATH, status: 200, body: {} });
  await confirm.click();
  await page.getByText('3 orders are still open').waitFor();
  await all.click();
  await confirm.click();
  await page.getByText('No open orders are left').waitFor();
  await page.getByTestId('TradeOrderListEmpty').waitFor();
  // The orders that guarded the position are gone, and the position itself is still open.
  expect([trading.orders(me).length, trading.collateral.list(me).length]).toEqual([0, 1]);

  const twoPlace = async () => {
    await orderPlace(page, '40000');
    await orderPlace(page, '41000');
    await all.click();
  };
  await twoPlace();
  // Ends both orders behind the open sheet, so that its own request finds nothing left to cancel.
  await page.request.post(PATH, { data: {} });
  await confirm.click();
  await page.getByText('These orders have ended already').waitFor();
  await twoPlace();
  // The exchange does cancel here, but the page can't know that. It must not claim success, and
  // the list still ends up empty.
  await session.control('fault', { path: PATH, isAnswerLost: true });
  await confirm.click();
  await page.getByText('We don’t know if this went through').waitFor();
  await sheet.waitFor({ state: 'detached' });
  await page.getByTestId('TradeOrderListEmpty').waitFor();

  // Some exchanges know no conditional orders.
  const error = { code: 4, message: 'Method not found' };
  await session.control('fault', { path: 'conditional_order.query', times: 0, error });
  // Loaded anew, so that the page starts with the fault in place.
  await page.goto('/trade/BTC_USDT');
  await twoPlace();
  await confirm.click();
  await page.getByText('No open orders are left').waitFor();
});
