/*
 * Places spot orders from the form and breaks the connection at the worst moment: after the
 * exchange has taken the order, before the page hears of it. The page must then say that it
 * doesn't know, and the order must exist just once. To lose an answer, a route passes the request
 * on and aborts it afterwards; `networkSwitch` adds a lost connection to that. Both tests share a
 * session, but the second uses an account of its own.
 */
import type { Page } from 'playwright-core';
import { phoneOpen, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart({ isMoving: true });
});
afterAll(() => session.close());

async function orderEnter(page: Page, price: string, amount: string) {
  await page.getByTestId('Trade/Form/price').fill(price);
  await page.getByTestId('Trade/From/amount').fill(amount);
  await page.getByTestId('Trade/Form/submit/buy').click();
}

test('an order is placed once, also when its answer gets lost', async () => {
  const page = await phoneOpen(session);
  await page.request.post('/__control/sign-in', { data: {} });
  await page.goto('/trade/BTC-USDT?type=spot');
  await page.getByTestId('TooltipClose').click();

  await orderEnter(page, '50000.5', '0.001');
  await page.getByTestId('TradeFormConfirm').click();
  await page.getByText('Order placed').waitFor();
  // An emptied amount is the sign that the form has let go of the order, so another press can't
  // send it again.
  expect(await page.getByTestId('Trade/From/amount').inputValue()).toBe('');
  await page.getByTestId('TradeOpenOrders').getByText('50,000.5').first().waitFor();
  await page.getByTestId('TooltipFinish').click();

  await page.route('**/v2/trade/spot/limit', async (route) => {
    // The order matters: `fetch` lets the exchange carry out the request, and only then is the
    // page told of a broken connection. An abort alone would mean that no order was placed.
    await route.fetch();
    await route.abort('connectionreset');
  });
  await orderEnter(page, '40000', '0.002');
  await page.getByTestId('TradeFormConfirm').click();
  await page.getByText('We don’t know if your order was placed').waitFor();
  expect(await page.getByTestId('Trade/From/amount').inputValue()).toBe('');
  await page.getByTestId('TradeOpenOrders').getByText('40,000').first().waitFor();
  const { accounts, trading } = session.exchange.exchange;
  const me = accounts.byEmail(session.exchange.demo.email)!;
  // One at 50,000.5 and one at 40,000. Had the app quietly repeated the request whose answer was
  // lost, there would be three.
  expect(trading.orders(me)).toHaveLength(2);
});

/** A machine that has no network at all never tells its browser of a change. */
async function networkSwitch(page: Page, isOn: boolean): Promise<void> {
  await page.context().setOffline(!isOn);
  // Works without a network too, because the test reaches the page through the browser and not
  // over the line.
  await page.evaluate((name) => dispatchEvent(new Event(name)), isOn ? 'online' : 'offline');
}

test('an unknown outcome stays told while the connection is lost, and shows where it says', async () => {
  const page = await phoneOpen(session);
  const email = 'unsure@korvex.test';
  await session.control('account-add', { email, balances: { spot: { USDT: '1000' } } });
  await page.request.post('/__control/sign-in', { data: { email } });
  await page.goto('/trade/BTC-USDT?type=spot');
  await page.getByTestId('TooltipClose').click();
  await page.getByTestId('TradeFormTypeSelect').click();
  await page.getByTestId('TradeFormTypeOption/market').click();
  // Pressed with nothing filled in, to see that the message calls the field by the name it has for
  // a market order.
  await page.getByTestId('Trade/Form/submit/buy').click();
  await page.getByText('Check the field “Total”').waitFor();
  await page.getByTestId('Trade/From/amount').fill('100');
  await page.getByTestId('Trade/Form/submit/buy').click();
  await page.route('**/v2/trade/spot/market', async (route) => {
    // The exchange has the order before the network goes. The page thus learns of the lost
    // connection and of the failed request at nearly the same time.
    await route.fetch();
    await networkSwitch(page, false);
    await route.abort('connectionreset');
  });
  await page.getByTestId('TradeFormConfirm').click();

  // A locator looks anew at each use, so this one serves for the notice's coming, staying and
  // going.
  const notice = page.getByText('Check the order history');
  await notice.waitFor();
  await page.getByTestId('Toast/error').getByText('Live data has stopped').waitFor();
  await networkSwitch(page, true);
  await page.getByText('Live data is back').waitFor();
  // `isVisible` doesn't wait. Asked after both messages about live data, it shows that neither of
  // them pushed the notice out.
  expect(await notice.isVisible()).toBe(true);
  // The notice sends the user to the history, so it has done its work once that is open.
  await page.getByTestId('Trade/userInfo/history').click();
  await notice.waitFor({ state: 'detached' });
  await page.getByTestId('HistoryRows').getByText('Filled').waitFor();
});
