/*
 * Plays orders and charts through a browser page while the test changes the exchange behind it.
 * `session.control` sets books, deals and accounts, `phoneSignedIn` opens the page on them, and
 * locators wait until the page shows the outcome. One session serves all the tests and closes
 * after the last, so orders, books and accounts outlive the test that made them. A new test
 * therefore needs a market or account of its own: a second demo order on BTC_USDT, for instance,
 * would break the exact list checked after the phone is turned.
 */
import { chartOpen } from './chartOpen';
import { phoneSignedIn, placeHold, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

test('guards that stay when the side turns are refused, and a typed percent has its field’s sign', async () => {
  await session.control('book', {
    book: { asks: [['101', '10']], bids: [['100', '10']] },
    market: 'LTC_PERP',
  });
  const page = await phoneSignedIn(session, '/trade/LTC_PERP');
  const field = (name: string) => page.getByTestId(`Trade/Form/${name}`);
  await page.getByTestId('TooltipClose').click();
  await field('tpsl').click();
  // The stop is typed before the side turns to sell and isn't typed again. For a short at 500, a
  // stop at 20 lies where the price brings profit, so the order has to be refused.
  await field('stopLoss').fill('20');
  await page.getByTestId('TradeFormSide/sell').click();
  // Far above the bid of 100, so the sell order rests in the book instead of filling.
  await field('price').fill('500');
  await page.getByTestId('Trade/From/amount').fill('1');
  await field('submit/sell').click();
  await page.getByTestId('TradeFormConfirm').click();
  await page.getByTestId('Error').getByText('stop-loss of a short position').waitFor();

  await field('slPercent').fill('5');
  // A short loses when the price rises, so the 5 percent is added: 500 × 1.05 = 525, where a long
  // would get 475. With the value inside the locator, `waitFor` retries until the field holds it;
  // a single read could come too early.
  await field('stopLoss').and(page.locator('[value="525"]')).waitFor();
  await field('submit/sell').click();
  await page.getByTestId('TradeFormConfirm').click();
  await page.getByText('Order placed').waitFor();
});

test('a link to an unknown market says so, leaves the way to others, and isn’t remembered', async () => {
  const page = await phoneSignedIn(session, '/trade/NOPE_USDT');
  await page.getByText('We don’t know this market').waitFor();
  await page.getByTestId('Trade/market').click();
  await page.getByTestId('TradeMarketSelectModal').waitFor();
  // Without a market in the path the page picks one itself, and BTC shows that NOPE_USDT wasn't
  // kept.
  await page.goto('/trade');
  await page.getByTestId('Trade/market').getByText('BTC').waitFor();
});

test('on a small phone the chart’s sheet keeps its button in sight and leaves room for prices', async () => {
  const page = await phoneSignedIn(session, '/market/chart/ETH_PERP');
  await page.setViewportSize({ width: 360, height: 640 });
  const chart = page.getByTestId('TVChart').locator('iframe');
  await chart.contentFrame().locator('.last .label').waitFor();
  await chart.tap({ position: { x: 120, y: 120 } });
  await page.getByTestId('Trade/Form/tpsl').click();
  await page.getByTestId('Trade/Form/takeProfit').waitFor();

  const button = await page.getByTestId(/^Trade.Form.submit/).elementHandle();
  // `elementFromPoint` gives null outside the viewport and the upper element where something
  // covers the button, and `contains` is false for both. A point 2 pixels above the lower edge
  // thus proves that the button is in sight down to its bottom.
  await page.waitForFunction((element) => {
    const { x, y, width, height } = element!.getBoundingClientRect();
    return element!.contains(document.elementFromPoint(x + width / 2, y + height - 2));
  }, button);
  // A frame locator can't run `waitForFunction`, so the frame itself is fetched through the
  // element's handle.
  const frame = await (await chart.elementHandle())!.contentFrame();
  // A frame lower than 160 pixels means that the open sheet has taken its room; without this the
  // check could pass on the chart at full height. At 150 pixels the canvas must then be taller
  // than 75.
  await frame!.waitForFunction(
    () => innerHeight < 160 && document.querySelector('canvas')!.clientHeight > innerHeight / 2,
  );
});

test('turning the phone goes on with the order as it was left, and no press places it twice', async () => {
  // Init scripts only reach documents loaded after they are added, so the app must not be open
  // yet.
  const page = await phoneSignedIn(session, 'about:blank');
  // The app asks for full screen when it is turned, and a window can't be resized meanwhile.
  await page.addInitScript(() => {
    Object.defineProperty(document, 'fullscreenEnabled', { value: false });
  });
  await chartOpen(page, 'BTC_USDT');
  await page.getByTestId('Chart/buy').click();
  const sheet = page.getByTestId('TradeChartOrder');
  const panel = page.getByTestId('TradeChartOrderPanel');
  await sheet.getByTestId('ChartOrderPrice').fill('4700');
  await sheet.getByTestId('ChartOrderAmount').fill('0.007');

  // Wider than high, the page shows the order in the panel instead of the sheet. Each turn checks
  // values typed in the other form, and new ones are typed in between, so that old ones can't pass
  // for them.
  await page.setViewportSize({ width: 844, height: 390 });
  await panel.getByTestId('ChartOrderAmount').and(page.locator('[value="0.007"]')).waitFor();
  await panel.getByTestId('ChartOrderPrice').fill('4600');
  await panel.getByTestId('ChartOrderAmount').fill('0.009');
  await panel.getByTestId('ChartOrderUnit').click();

  await page.setViewportSize({ width: 390, height: 844 });
  await sheet.getByTestId('ChartOrderPrice').and(page.locator('[value="4600"]')).waitFor();
  // USDT is the unit chosen on the panel. The click changes it once more, and the typed 0.009 must
  // stay rather than be converted.
  await sheet.getByTestId('ChartOrderUnit').getByText('USDT').click();
  await sheet.getByTestId('ChartOrderAmount').and(page.locator('[value="0.009"]')).waitFor();

  // Holds the order's request open until the test lets it go on. `answer` does nothing before the
  // route is hit, so it may be called only after `asked` has resolved.
  let answer = () => {};
  const asked = new Promise<void>((resolve) => {
    void page.route('**/v2/trade/spot/limit', (route) => {
      answer = () => void route.continue();
      resolve();
    });
  });
  await sheet.getByTestId('Trade/Form/submit/buy').click();
  await asked;
  await page.setViewportSize({ width: 844, height: 390 });
  // The sheet was pressed, not this panel, so a disabled button here proves that both know of the
  // order under way.
  expect(await panel.getByTestId('Trade/Form/submit/buy').isDisabled()).toBe(true);
  answer();
  await panel.waitFor({ state: 'detached' });
  const { accounts, markets, trading } = session.exchange.exchange;
  const account = accounts.byEmail(session.exchange.demo.email)!;
  const placed = trading.orders(account, markets.find('BTC_USDT')!);
  // The engine counts in whole units: 0.009 is 9000 millionths and 4600 is 460,000 hundredths.
  // `toMatchObject` also compares the array's length, so a second order would fail here.
  expect(placed).toMatchObject([{ amount: 9000, price: 460_000 }]);
});

test('tiny prices fit their controls on a small phone, and screen readers meet no idle spinner', async () => {
  const page = await phoneSignedIn(session, '/trade/SHIB_PERP');
  await page.getByTestId('TooltipClose').click();
  await page.setViewportSize({ width: 360, height: 640 });
  const checkbox = page.getByTestId('Trade/Form/tpsl');
  await checkbox.click();
  await page.getByTestId('Trade/Form/takeProfit').fill('0.000088888');
  // Content wider than its box gives a `scrollWidth` above `clientWidth`, which means a price is
  // cut off.
  await page.waitForFunction(() =>
    ['Trade/Form/takeProfit', 'DepthAggregation'].every((testID) => {
      const { clientWidth, scrollWidth } = document.querySelector(`[data-testid="${testID}"]`)!;
      return scrollWidth <= clientWidth;
    }),
  );
  expect(await checkbox.evaluate(({ clientHeight }) => clientHeight)).toBeGreaterThanOrEqual(24);

  await page.goto('/markets?type=spot');
  await page.getByTestId('TabPage-spot').getByTestId('Market-BTC_USDT').waitFor();
  // Role locators pass over elements hidden from accessibility, so this ends once no spinner is
  // left that a screen reader would meet.
  await page.getByRole('progressbar').first().waitFor({ state: 'detached' });
});

test('a price that meets an offer is asked about, and the form leaves once its order is filled', async () => {
  const [email, market] = ['editor@korvex.test', 'LTC_USDT'];
  const book = (...asks: [string, string][]) =>
    session.control('book', { book: { asks, bids: [['70', '9']] }, market });
  const deal = (price: string, amount: string, type: 'buy' | 'sell') =>
    session.control('deals', { deals: [{ amount, price, type }], market });
  await session.control('account-add', { balances: { spot: { USDT: '1000' } }, email });
  await book(['100', '9']);
  await deal('100', '1', 'buy');
  const page = await phoneSignedIn(session, `/trade/${market}?tab=orders`, email);
  await page.getByTestId('TooltipClose').click();
  // At 80 the order rests between the bid of 70 and the ask of 100.
  const order = { amount: '2', market, price: '80', side: 2 };
  await page.request.post('/v2/trade/spot/limit', { data: order });
  // Somebody sells below the last price.
  await book(['95', '9'], ['100', '9']);
  await page.getByTestId('EditOrder').click();
  // 96 reaches the new ask of 95 yet is below the last price of 100, so a comparison with the last
  // price alone would ask nothing.
  await page.getByTestId('Price').fill('96');
  await page.getByTestId('Submit').click();
  await page.getByTestId('TradeOrderAtOnceModal').getByText('Cancel').click();
  // Cancel left the order at 80, and 99 sold there covers its whole amount of 2 while the form is
  // still open.
  await deal('80', '99', 'sell');
  await page.getByText('This order has been filled').waitFor();
  await page.getByTestId('TradeOrderEdit').waitFor({ state: 'detached' });
});

test('an order at the best price is worth what its own side of the book says, and its amount stays as typed', async () => {
  const [email, market] = ['hedger@korvex.test', 'SOL_PERP'];
  await session.control('account-add', { balances: { margin: { USDT: '1000' } }, email });
  // Only the ask moves; the bid stays at 99, so the totals below tell which side of the book was
  // used.
  const askSet = (price: string) =>
    session.control('book', { book: { asks: [[price, '9']], bids: [['99', '9']] }, market });
  await askSet('101');
  const page = await phoneSignedIn(session, 'about:blank', email);
  await page.request.post('/v2/trade/margin/position-mode', { data: { mode: 'hedge' } });
  await page.goto(`/trade/${market}`);
  await page.getByTestId('TooltipClose').click();
  await page.getByTestId('TradeFormTypeSelect').click();
  await page.getByTestId('TradeFormTypeOption/limit_advanced').click();
  await page.getByTestId('Trade/Form/bbo').click();
  await page.getByTestId('BboTypeSelectModal').getByText('Other side', { exact: true }).click();
  const amount = page.getByTestId('Trade/From/amount');
  const totalAwait = (text: string) =>
    page
      .getByTestId('Trade/From/total')
      .and(page.locator(`[value="${text}"]`))
      .waitFor();
  await amount.fill('2');
  await totalAwait('202');
  // The book moves while the button is held: the total goes from 2 × 101 = 202 to 2 × 102 = 204,
  // and the press must still open the confirmation.
  await placeHold(page.getByTestId('Trade/Form/submit/openShort'), async () => {
    await askSet('102');
    await totalAwait('204');
  });
  const confirmation = page.getByTestId('TradeFormConfirmModal');
  // A short sells to the bids, so its worth is 2 × 99 = 198, not the form's 204.
  await confirmation.getByText('≈ 198 USDT').waitFor();
  await confirmation.getByText('Cancel').click();
  await askSet('110');
  await totalAwait('220');
  expect(await amount.inputValue()).toBe('2');
});

test('a price of the order book that leaves while it is pressed is the one that the form takes', async () => {
  const market = 'ETH_USDT';
  const bookSet = (bids: [string, string][]) =>
    session.control('book', { book: { asks: [['3100', '1']], bids }, market });
  await bookSet([['3000', '1']]);
  const page = await phoneSignedIn(session, `/trade/${market}`);
  await page.getByTestId('TooltipClose').click();
  const rowOf = (price: string) =>
    page.getByTestId('DepthStack').getByRole('button', { name: price });
  // The pressed row's price is replaced before the finger lifts. Waiting for 2,900 inside the hold
  // makes sure that the page has drawn the new book by then.
  await placeHold(rowOf('3,000'), async () => {
    await bookSet([['2900', '1']]);
    await rowOf('2,900').waitFor();
  });
  await page.getByTestId('Trade/Form/price').and(page.locator('[value^="3000"]')).waitFor();

  // Keys and screen readers press what the row says now.
  await rowOf('2,900').press('Enter');
  await page.getByTestId('Trade/Form/price').and(page.locator('[value^="2900"]')).waitFor();
});
