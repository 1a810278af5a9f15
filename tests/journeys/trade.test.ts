/*
 * Plays trading on a phone, from the order form to open positions, the chart and the leverage. The
 * first two tests fix the order book through control requests, so that it is known which orders
 * fill and at what price. Where the exact moment of a touch matters, fingerOf sends its start,
 * moves and end one by one instead of a click. Results are read from the screen, from the app's
 * endpoints or from the exchange itself, which the tests share.
 */
import type { Page, Route } from 'playwright-core';
import { fingerOf } from './finger';
import { phoneOpen, phoneSignedIn, type Session, sessionStart, touchesWait } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

/** Each tab of the trade screen explains itself once, and again after the first order. */
async function tourClose(page: Page) {
  await page.getByTestId('TooltipClose').click();
  // The card has to be gone before the caller goes on, or it could take the next press.
  await page.getByTestId('TooltipCard').waitFor({ state: 'detached' });
}

/**
 * Sends the form as it is filled in and confirms it. The form must be on its buying side, and the
 * confirmation has to close before the next step.
 */
async function orderPlace(page: Page) {
  await page.getByTestId('Trade/Form/submit/buy').click();
  await page.getByTestId('TradeFormConfirm').click();
  await page.getByTestId('TradeFormConfirmModal').waitFor({ state: 'detached' });
}

test('a limit order is listed until it is cancelled; a purchase at market adds to what can be sold', async () => {
  const page = await phoneOpen(session);
  // Signs in by request, which shares its cookies with the page; the address loaded below then
  // opens signed in.
  await page.request.post('/__control/sign-in', { data: {} });
  // The lowest offer is 100000. A purchase limited to 90000 therefore finds no seller and stays in
  // the list, while one at market fills at 100000.
  const book = { asks: [['100000', '1']], bids: [['99000', '1']] };
  await page.request.post('/__control/book', { data: { book, market: 'BTC_USDT' } });
  await page.goto('/trade/BTC_USDT');
  await tourClose(page);

  await page.getByTestId('Trade/Form/price').fill('90000');
  await page.getByTestId('Trade/From/amount').fill('0.01');
  await orderPlace(page);
  await tourClose(page);
  const order = page.getByTestId(/^TradeOrder-/);
  expect(await order.textContent()).toContain('90,000');
  await order.getByTestId('Cancel').click();
  await page.getByTestId('TradeOrderCancelConfirm').click();
  await page.getByTestId('TradeOrderListEmpty').waitFor();

  // Matches only once the value has a digit, so a value that is still empty isn't read.
  const sellable = page.getByTestId('TradeFormMaxAmountValue').filter({ hasText: /\d/ });
  await page.getByTestId('TradeFormSide/sell').click();
  // The amount that can be sold before the purchase, which the one after it is compared with.
  const before = await sellable.innerText();
  await page.getByTestId('TradeFormSide/buy').click();
  await page.getByTestId('TradeFormTypeSelect').click();
  await page.getByTestId('TradeFormTypeOption/market').click();
  // An amount in USDT this time: 1000 at a price of 100000 buys 0.01.
  await page.getByTestId('Trade/From/amount').fill('1000');
  await orderPlace(page);
  await page.getByTestId('TradeFormSide/sell').click();
  // Waits for a figure that differs from the one before, as the new balance may reach the form
  // later than the switch of sides.
  const after = await sellable.filter({ hasNotText: before }).innerText();
  const bought = Number.parseFloat(after) - Number.parseFloat(before);
  // A hundredth of a coin, less the fee.
  expect(bought).toBeGreaterThan(0.0099);
  expect(bought).toBeLessThanOrEqual(0.01);
});

test('a futures order opens a position, which tells what it earns until it is closed', async () => {
  const page = await phoneOpen(session);
  await page.request.post('/__control/sign-in', { data: {} });
  // The offer at 101 matches the limit below, so the order for 2 fills at once and opens a
  // position.
  const book = { asks: [['101', '10']], bids: [['100', '10']] };
  await page.request.post('/__control/book', { data: { book, market: 'LTC_PERP' } });
  await page.goto('/trade/LTC_PERP');
  await tourClose(page);
  await page.getByTestId('Trade/Form/price').fill('101');
  await page.getByTestId('Trade/From/amount').fill('2');
  await orderPlace(page);
  await tourClose(page);

  await page.getByTestId('Trade/userInfo/openPositions').click();
  const position = page.getByTestId(/^TradePosition-/);
  // One deal at 100 moves the price below the entry at 101. For a position of 2 that makes (100 -
  // 101) * 2 = -2.00 USDT.
  const deals = [{ amount: '1', price: '100', type: 'sell' }];
  await page.request.post('/__control/deals', { data: { deals, market: 'LTC_PERP' } });
  await position.getByText('-2.00 USDT').waitFor();

  // Back can't take the sheet away under its order: a second one would open a short position.
  const held = new Promise<Route>((resolve) => page.route('**/v2/trade/futures/market', resolve));
  await position.getByTestId('ClosePosition').click();
  await page.getByTestId('ClosePositionConfirm').click();
  // Resolves with the route as soon as the app sends the order. Nothing passes it on until
  // continue below, so the order is still unanswered when back is pressed.
  const order = await held;
  await page.goBack();
  // A press on a text inside the sheet works only while the sheet is there and uncovered.
  await page.getByTestId('TradePositionCloseModal').getByText('Entry price').click();
  await order.continue();
  await page.getByTestId('TradePositionsEmpty').waitFor();
});

test('an order from the chart is for the amount that was seen at the touch, though the balance changes before the finger is lifted', async () => {
  const email = 'charlotte@korvex.test';
  await session.control('account-add', { email, balances: { spot: { USDT: '1000' } } });
  const page = await phoneSignedIn(session, '/market/chart/BTC_USDT', email);
  const chart = page.getByTestId('TVChart').locator('iframe');
  // The label of the last price shows that the chart has drawn its data; a tap before that would
  // find nothing to go by.
  await chart.contentFrame().locator('.last .label').waitFor();
  await touchesWait(page);
  await chart.tap({ position: { x: 120, y: 250 } });
  const slider = page.getByTestId('ChartOrderPercent');
  // A quarter along the slider makes the amount a share of the balance, so it has to change when
  // the balance does.
  await slider.tap({ position: { x: (await slider.boundingBox())!.width / 4, y: 20 } });
  const amount = page.getByTestId('ChartOrderAmount');
  // Waits until the field holds an amount other than the given one. Empty and 0 don't count, as
  // they may show for a moment while it is worked out anew.
  const amountAwait = (other: string) =>
    page.waitForFunction((text) => {
      // This function runs in the browser, where the test's locators don't exist, so the field is
      // looked up again and the text is handed over as an argument.
      const field = document.querySelector<HTMLInputElement>('[data-testid=ChartOrderAmount]');
      return field && ![text, '', '0'].includes(field.value);
    }, other);
  await amountAwait('');

  // What changes next isn't taken for an effect of that. Nobody sells at this price.
  await page.getByTestId('ChartOrderPrice').fill('90000');
  const buy = page.getByTestId('Trade/Form/submit/buy');
  // Raw touches wait for nothing, so a trial click first makes sure that the button stands still
  // and can be pressed.
  await buy.click({ trial: true });
  const { height, width, x, y } = (await buy.boundingBox())!;
  const { touch } = await fingerOf(page);
  await touch('touchStart', { x: x + width / 2, y: y + height / 2 });
  // Read after the finger has gone down, since this is the amount the order must carry.
  const seen = await amount.inputValue();
  await session.control('balance', { email, wallet: 'spot', ticker: 'USDT', amount: '500' });
  // The finger may be lifted only once the halved balance has changed the amount on the screen;
  // otherwise the test would pass without a change to withstand.
  await amountAwait(seen);
  await touch('touchEnd');
  await page.getByTestId('TradeChartOrder').waitFor({ state: 'detached' });
  // The order is read from the exchange and not from the screen. An amount seen as 0.0027 is 2700
  // there, in steps of a millionth, and rounding removes what the multiplication leaves behind. As
  // the expected list has one entry, a second order would fail as well.
  const { accounts, trading } = session.exchange.exchange;
  // The exchange counts in steps.
  expect(trading.orders(accounts.byEmail(email)!)).toMatchObject([
    { amount: Math.round(Number(seen) * 1e6) },
  ]);
});

test('a leverage that a quick finger has set is the one that is saved', async () => {
  const page = await phoneSignedIn(session, '/', 'totp@korvex.test');
  await page.getByTestId('HomeAccount').click();
  // Waits for a number with its x, so the sheet isn't opened before the current leverage is known.
  await page.getByTestId('AccountLeverage').getByText(/\dx/).click();
  const slider = page.getByTestId('LeverageSlider');
  await slider.click({ trial: true });
  // Measured after the trial click, when the slider has stopped moving. The finger goes from its
  // middle to 2 pixels before its right end.
  const { height, width, x, y } = (await slider.boundingBox())!;
  const { touch } = await fingerOf(page);
  // Nothing is drawn in between.
  await Promise.all([
    touch('touchStart', { x: x + width / 2, y: y + height / 2 }),
    touch('touchMove', { x: x + width - 2, y: y + height / 2 }),
    touch('touchEnd'),
  ]);
  await page.getByTestId('AccountLeverageSave').click();
  await page.getByTestId('AccountLeverageModal').waitFor({ state: 'detached' });
  // Asks the exchange for what was saved. The end of the slider stands for 100; a value from the
  // middle would mean that the last move was lost.
  expect(await (await page.request.get('/v2/trade/margin/leverage')).json()).toMatchObject({
    leverage: 100,
  });
});

test('whoever scrolls while the first tour begins can go through it, also on a phone that is turned', async () => {
  const page = await phoneSignedIn(session, '/trade/BTC_USDT');
  const finger = await fingerOf(page);
  await page.getByTestId('Trade/From/amount').waitFor();
  const card = page.getByTestId('TooltipCard');
  // Drags 400 pixels upwards again and again until the card shows, so the tour begins in the
  // middle of the scrolling.
  while (!(await card.isVisible())) await finger.drag({ x: 120, y: 650 }, { x: 120, y: 250 });

  await finger.lookAndTap('TooltipNext');
  await card.getByText('See the chart').waitFor();
  // Width and height change places, as on a phone that is laid on its side.
  await page.setViewportSize({ width: 844, height: 390 });
  await page.getByTestId('TradeTablet').waitFor();
  // There the card makes room for the chart itself. While it goes to its new place, it takes no tap.
  while ((await card.boundingBox())!.y < 390 / 2) await page.waitForTimeout(50);
  await finger.lookAndTap('TooltipNext');
  await card.getByText('Place an order').waitFor();
  await finger.lookAndTap('TooltipClose');
  await card.waitFor({ state: 'detached' });
});
