/*
 * Works the chart screen by tap, drag, swipe and hold, and checks the price, the side and the
 * place of the page that come out of it. The chart is drawn in a frame, so its marks are found
 * through the frame while the order form is in the page around it. One session with moving prices
 * serves all the tests, so prices and books that one test sets stay in the exchange for those
 * after it.
 */
import type { Page } from 'playwright-core';
import { fingerOf } from './finger';
import {
  framePress,
  phoneOpen,
  phoneSignedIn,
  placeAwait,
  placeHold,
  type Session,
  sessionStart,
} from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart({ isMoving: true });
});
afterAll(() => session.close());

/** What a browser tells when an on-screen keyboard covers so many points of the page. */
function keyboardShow(page: Page, covered: number): Promise<void> {
  // The function runs in the browser and can't see the test's variables, so the number of points
  // is handed over as an argument.
  return page.evaluate((points) => {
    const { visualViewport: view } = window;
    if (!view) return;
    // The height is normally read-only, so a fixed property is laid over it on the object itself.
    // It can't be redefined with another height until the page is loaded again.
    Object.defineProperty(view, 'height', { value: view.height - points });
    // Changing the property tells nobody, so the event that a keyboard would cause is sent by
    // hand.
    view.dispatchEvent(new Event('resize'));
  }, covered);
}

function priceRead(page: Page): Promise<string> {
  return page.getByTestId('ChartOrderPrice').inputValue();
}

test('a price tapped on the chart becomes an order, which can be dragged, placed and cancelled there', async () => {
  const page = await phoneOpen(session);
  await page.request.post('/__control/sign-in', { data: {} });
  // With the last price at the chart's top, a tap further down picks one to buy at.
  const { data: rates } = await (await page.request.get('/v2/currencies/rates')).json();
  // Raises the price by 5%, from 60000 to 63000.00 for example.
  await session.control('price', { ticker: 'BTC', price: (rates.BTC * 1.05).toFixed(2) });
  await page.goto('/markets?type=spot');
  await page.getByTestId('TabPage-spot').getByTestId('Market-BTC_USDT').click();
  const chart = page.getByTestId('TVChart').locator('iframe');
  const marks = chart.contentFrame();
  await marks.locator('.last .label').waitFor();

  await chart.tap({ position: { x: 120, y: 200 } });
  const tapped = await priceRead(page);
  // The handle is moved 20 points down while it is held. Lower on the chart means a lower price.
  await placeHold(marks.locator('.handle'), ({ x, y }) => page.mouse.move(x, y + 20), {
    x: 10,
    y: 10,
  });
  // The form takes the dragged price a little later than the mouse moves. Reading it at once could
  // give the tapped price again.
  await page.locator(`[data-testid=ChartOrderPrice]:not([value="${tapped}"])`).waitFor();
  const dragged = await priceRead(page);
  expect(Number(dragged)).toBeLessThan(Number(tapped));

  await page.getByTestId('ChartOrderAmount').fill('0.001');
  await keyboardShow(page, 300);
  // The form has to move up by itself: the button's lower edge must lie within the height that the
  // keyboard leaves free before it is clicked.
  await page.waitForFunction(() => {
    const button = document.querySelector('[data-testid="Trade/Form/submit/buy"]');
    return button && button.getBoundingClientRect().bottom <= visualViewport!.height;
  });
  await page.getByTestId('Trade/Form/submit/buy').click();
  await page.getByTestId('TradeChartOrder').waitFor({ state: 'detached' });
  const { accounts, trading } = session.exchange.exchange;
  // A function, because the orders are read twice: once after placing and again after cancelling.
  const orders = () => trading.orders(accounts.byEmail(session.exchange.demo.email)!);
  // The exchange counts in steps.
  expect(orders()).toMatchObject([{ amount: 1000, price: Math.round(Number(dragged) * 100) }]);

  await framePress(marks.getByRole('button', { name: 'Cancel order' }));
  await page.getByTestId('TradeOrderCancelConfirm').click();
  await marks.getByRole('button', { name: 'Cancel order' }).waitFor({ state: 'detached' });
  expect(orders()).toHaveLength(0);
});

test('candles give way when those of another interval don’t come', async () => {
  // Starts on an empty page because only sockets opened after the route is set pass through it.
  const page = await phoneSignedIn(session, 'about:blank');
  let isCut = false;
  await page.routeWebSocket(/.*/, (socket) => {
    const server = socket.connectToServer();
    // Only what the page sends is filtered. While the cut lasts, messages that mention klines are
    // dropped and the others go on to the server. The server's own messages still reach the page.
    socket.onMessage((message) => {
      if (!isCut || !String(message).includes('kline')) server.send(message);
    });
  });
  await page.goto('/market/chart/BTC_USDT');
  const chart = page.getByTestId('TVChart');
  const price = chart.locator('iframe').contentFrame().locator('.last .label');
  await price.waitFor();
  isCut = true;
  await chart.getByText('4h', { exact: true }).click();
  // The old candles must not stay under the new interval, so their price label has to go even
  // though nothing has come to replace them.
  await price.waitFor({ state: 'hidden' });
  // Nothing is pressed after the cut ends. The label can come back only if the app asks for the
  // candles again by itself.
  isCut = false;
  await price.waitFor();
});

test('a swipe on the chart moves the page; the readout of a held candle leaves the crosshair’s button free, and goes when an order begins there', async () => {
  const page = await phoneSignedIn(session, '/market/chart/BTC_USDT');
  const chart = page.getByTestId('TVChart').locator('iframe');
  const marks = chart.contentFrame();
  await marks.locator('.last .label').waitFor();

  const finger = await fingerOf(page);
  const middle = await placeAwait(chart, { x: 120, y: 150 });
  const before = (await chart.boundingBox())!;
  await finger.drag(middle, { ...middle, y: middle.y - 60 }, { stops: true });
  const { x, y } = (await chart.boundingBox())!;
  // Swiping 60 points up scrolls the page, so the chart now stands higher than before.
  expect(y).toBeLessThan(before.y);

  // Counted from the chart's new place, since the swipe has moved it.
  const held = { x: x + 20, y: y + 80 };
  await finger.touch('touchStart', held);
  const readout = page.getByTestId('ChartTooltip');
  await readout.waitFor();
  // Once the readout is there, the finger's movement belongs to the crosshair. The chart's y must
  // stay the same, or the page has scrolled under the finger.
  await finger.touch('touchMove', { ...held, y: held.y + 30 });
  await finger.touch('touchEnd');
  expect((await chart.boundingBox())!.y).toBe(y);
  const plus = marks.locator('.plus');
  const box = (await readout.boundingBox())!;
  // The readout's right edge must end before the button begins, so that it can't cover it.
  expect(box.x + box.width).toBeLessThan((await plus.boundingBox())!.x);

  await plus.click();
  await marks.locator('.handle').waitFor();
  await readout.waitFor({ state: 'detached' });
});

test('a price of the order book begins an order with the side and the price that were touched, and the page then stands where it stood', async () => {
  const market = 'ETH_USDT';
  // Far below the last price, where one picked on the chart is for buying.
  const ask = (price: string) =>
    session.control('book', { market, book: { asks: [[price, '1']], bids: [['99', '1']] } });
  await ask('101');
  const page = await phoneSignedIn(session, `/market/chart/${market}`);
  const row = page.getByRole('group', { name: 'Sell orders' }).getByRole('button');
  const from = await placeAwait(row);
  const to = { x: from.x - 100, y: from.y - 150 };
  // Scrolls the page with a swipe that begins on the row itself. That must not count as touching
  // the price, and it gives the page a place to come back to.
  await (await fingerOf(page)).drag(from, to, { stops: true });
  const { y } = await placeAwait(row);
  expect(y).toBeLessThan(from.y);

  // The row changes from 101 to 102 while it is being pressed. The order must take 101, the price
  // that was there when the finger came down.
  await placeHold(row, async () => {
    await ask('102');
    await row.getByText('102.00').waitFor();
  });
  expect(Number(await priceRead(page))).toBe(101);
  await page.getByTestId('TradeChartOrder').getByTestId('Trade/Form/submit/sell').waitFor();
  await page.goBack();
  await page.getByTestId('TradeChartOrder').waitFor({ state: 'detached' });
  // After the order is left, the row is at the very same height, so opening the form did not lose
  // the scroll position.
  expect((await placeAwait(row)).y).toBe(y);
});
