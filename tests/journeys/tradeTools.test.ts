/*
 * Tries the tools around trading (grids, price alerts, chart intervals, the TradFi consent and the
 * tablet layout) in the page and compares them with the exchange's own state. `traderOpen` adds an
 * account with chosen balances, signs it in and returns the engine's account beside the page, so a
 * test can read money, messages and orders directly. The tests share one session, and what they
 * set through `session.control` stays for those that follow. Own accounts keep exact balances and
 * order counts free of the others' trades.
 */
import type { Balances } from '../../exchange/engine/seeding';
import { fingerOf } from './finger';
import { notificationTap, phoneSignedIn, placeAwait, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

/**
 * The account must exist before the sign-in that uses its address. Names have to differ between
 * tests, as the session keeps its accounts; empty balances are fine where nothing is bought.
 */
async function traderOpen(name: string, path: string, balances: Balances) {
  const email = `${name}@korvex.test`;
  await session.control('account-add', { email, balances });
  const page = await phoneSignedIn(session, path, email);
  await page.getByTestId('TooltipClose').click();
  return { page, account: session.exchange.exchange.accounts.byEmail(email)! };
}

test('a grid is previewed, placed, partly filled and cancelled', async () => {
  const market = 'LTC_USDT';
  await session.control('book', { market, book: { asks: [['100', '50']], bids: [] } });
  const { account, page } = await traderOpen('gina', '/trade/LTC-USDT?type=spot', {
    spot: { USDT: '2000' },
  });
  const { inbox, ledger } = session.exchange.exchange;
  // Available and frozen USDT as decimal strings, which compare exactly. Resting buy orders move
  // money from the first to the second.
  const money = () => {
    const { available, frozen } = ledger.holding(account, 'spot', 'USDT');
    return [available.toFixed(), frozen.toFixed()];
  };
  await page.getByTestId('TradeForm').getByText('Limit', { exact: true }).click();
  await page.getByText('Many limit orders across a price range').click();
  const submit = page.getByTestId('GridForm').getByTestId('Trade/Form/submit/buy');
  // The limits are the wrong way round on purpose, to meet the first refusal.
  await page.getByTestId('Grid/lowerPrice').fill('90');
  await page.getByTestId('Grid/upperPrice').fill('60');
  await page.getByTestId('GridSizeInput').fill('4');
  await page.getByTestId('GridAmountInput').fill('4');
  await submit.click();
  await page.getByText('Must be below the upper').waitFor();
  await page.getByTestId('Grid/lowerPrice').fill('60');
  // 900 is above the ask of 100, so the upper orders would buy at once instead of waiting.
  await page.getByTestId('Grid/upperPrice').fill('900');
  await submit.click();
  await page.getByText('Orders at this price or above buy at once').waitFor();
  await page.goBack();
  await page.getByTestId('Grid/upperPrice').fill('90');
  await submit.click();

  await page.getByTestId('GridConfirmPreview').click();
  // Four prices from 60 to 90 are 60, 70, 80 and 90, and the amount of 4 gives each 1 LTC: 60 + 70
  // + 80 + 90 = 300 USDT.
  await page.getByTestId('GridPreviewSum').getByText('300.00').waitFor();
  expect(await page.getByTestId('GridPreviewOrder').count()).toBe(4);
  // A preview must not freeze any money; that comes with the confirmation below.
  expect(money()).toEqual(['2000', '0']);
  await page.goBack();
  await page.getByTestId('GridConfirm').click();
  await page.getByText('4 of 4').waitFor();
  expect(money()).toEqual(['1700', '300']);

  await page.getByTestId('GridDetailsOpen').click();
  await page.getByTestId('GridOrderListCount').getByText('4').waitFor();
  // The deal is as large as one order and its price is only reached by the order at 90, so exactly
  // one of the four fills.
  await session.control('deals', { market, deals: [{ amount: '1', price: '90', type: 'sell' }] });
  await page.getByTestId('GridOrderListCount').getByText('3').waitFor();
  expect(inbox.of(account)[0]!.text).toBe('You bought 1 LTC at 90 USDT.');
  await page.getByTestId('GridOrderCard').first().getByText('Cancel').click();
  await page.getByTestId('TradeOrderCancelConfirm').click();
  await page.getByTestId('GridOrderListCount').getByText('2').waitFor();
  // The list may tell it first, and Back would only close the question.
  await page.getByTestId('TradeOrderCancelConfirm').waitFor({ state: 'hidden' });
  await page.goBack();
  await page.getByTestId('GridCancel').click();
  await page.getByTestId('GridCancelConfirm').click();
  await page.getByText('No grids on LTC/USDT').waitFor();
  // Only the filled order has cost anything: 2000 − 90 = 1910. The 210 frozen for the other three
  // is back, whether they were cancelled singly or with the grid.
  expect(money()).toEqual(['1910', '0']);
});

test('an alert fires while the user looks elsewhere: one push, and it is gone', async () => {
  await session.control('price', { price: '20', ticker: 'LINK' });
  const { page } = await traderOpen('alma', '/trade/LINK-USDT?type=spot', {});
  const alertsOpen = async () => {
    await page.getByTestId('Trade/more').click();
    await page.getByTestId('TradeMore/alerts').click();
  };
  await alertsOpen();
  await page.getByTestId('AlertAdd').click();
  await page.getByTestId('Alert/value').fill('25');
  await page.getByTestId('AlertCreateSubmit').click();
  await page.getByTestId('AlertRow').getByText('Reaches 25 USDT').waitFor();
  await page.goBack();
  await page.getByTestId('Trade/tabs/futures').waitFor();

  // The spy has to be in place before the price moves. It still calls the real `send`.
  const send = jest.spyOn(session.exchange.exchange.pushes, 'send');
  await page.goto('/trade/ETH-USDT?type=spot');
  await page.getByTestId('Trade/market').getByText('ETH/USDT').waitFor();
  // The price jumps from 20 to 26 and passes 25 without touching it. The push must name the
  // alert's 25, not the 26.
  await session.control('price', { price: '26', ticker: 'LINK' });
  await alertsOpen();
  await page.getByText('No price alerts').waitFor();
  // The array's length counts too, so a second push would fail here. The wait for the empty list
  // comes first, to give the push time to be sent.
  expect(send.mock.calls).toMatchObject([
    [{ notification: { title: 'LINK/USDT reached 25 USDT' } }, {}],
  ]);

  // A tap on the notification leads to its market.
  await notificationTap(page, send.mock.calls[0]![0].data!);
  await page.getByTestId('Trade/market').getByText('LINK/USDT').waitFor();
});

test('two alerts deleted one after the other are the two that were touched', async () => {
  const page = await phoneSignedIn(session, '/trade/BTC-USDT?type=spot');
  await page.getByTestId('TooltipClose').click();
  await page.getByTestId('Trade/more').click();
  await page.getByTestId('TradeMore/alerts').click();
  const alerts = page.getByTestId('AlertRow');
  await alerts.nth(2).waitFor();
  const left = await alerts.nth(2).textContent();
  const finger = await fingerOf(page);
  const binOf = (row: number) => placeAwait(alerts.nth(row).getByTestId('AlertDelete'));
  // Both places are measured before anything is deleted, as a user aims at what is on the screen.
  // If the rows moved up after the first tap, the second would hit the third alert.
  const bins = [await binOf(0), await binOf(1)];
  for (const [index, { x, y }] of bins.entries()) {
    await finger.tap(x, y);
    await page.waitForFunction(
      (count) => document.querySelectorAll('[data-testid=AlertRow]').length === count,
      2 - index,
    );
  }
  expect(await alerts.allTextContents()).toEqual([left]);
  // Then the others move up.
  const { y } = bins[0]!;
  // The remaining row was third, well below this height. Its top rises above the first bin's place
  // only when the gap has closed.
  await page.waitForFunction(
    (top) => document.querySelector('[data-testid=AlertRow]')!.getBoundingClientRect().top < top,
    y,
  );
});

test('the intervals beside the chart’s tools are the user’s choice, also after a new start', async () => {
  const page = await phoneSignedIn(session, '/market/chart/BTC_USDT');
  await page.getByTestId('IntervalMore').click();
  await page.getByTestId('IntervalEdit').click();
  await page.getByRole('checkbox', { name: '4h' }).click();
  await page.getByRole('checkbox', { name: '30m' }).click();
  // A full load drops what the page held in memory, so the choice must have been stored.
  await page.goto('/market/chart/BTC_USDT');
  const intervals = page.getByTestId('TVChart').getByRole('tab');
  await intervals.first().waitFor();
  // 30m was ticked last yet stands between 15m and 1h: the order follows the length, not the
  // clicks.
  expect(await intervals.allTextContents()).toEqual(['15m', '30m', '1h', '1D']);
});

test('TradFi asks for consent once for each version of its disclaimer', async () => {
  const { account, page } = await traderOpen('theo', '/trade/XAU_PERP?type=tradFi', {
    margin: { USDT: '1000' },
  });
  const submit = async () => {
    await page.getByTestId('Trade/Form/price').fill('1000');
    await page.getByTestId('Trade/From/amount').fill('0.01');
    await page.getByTestId('Trade/Form/submit/buy').click();
  };
  const consent = async () => {
    await page.getByTestId('TradFiDisclaimerCheck').click();
    await page.getByTestId('TradFiDisclaimerAccept').click();
  };
  // `count` is the number of open orders after this one. The modal must be gone before the caller
  // fills the form again, or it would still lie above it.
  const confirm = async (count: number) => {
    await page.getByTestId('TradeFormConfirm').click();
    await page.getByText(`Orders (${count})`).waitFor();
    await page.getByTestId('TradeFormConfirmModal').waitFor({ state: 'hidden' });
  };

  await submit();
  await page.getByTestId('EnableTradFi').click();
  await consent();
  await confirm(1);
  await page
    .getByTestId(/^Tooltip(Close|Finish)$/)
    .first()
    .click();

  // No consent in between: the version accepted a moment ago still holds.
  await submit();
  await confirm(2);

  await session.control('tradfi-disclaimer-raise', undefined);
  await submit();
  // It changes once more while the user reads it.
  await page.getByTestId('TradFiDisclaimerModal').waitFor();
  await session.control('tradfi-disclaimer-raise', undefined);
  // This accepts a version that is already outdated. The disclaimer closes, but no order may
  // follow, so the next submit has to ask again.
  await consent();
  // Otherwise the next `consent` could press the buttons of the modal that is just leaving.
  await page.getByTestId('TradFiDisclaimerModal').waitFor({ state: 'detached' });
  await submit();
  await consent();
  await confirm(3);
  // Three confirmations, three orders: the outdated consent placed none.
  expect(session.exchange.exchange.trading.orders(account)).toHaveLength(3);
});

test('a small tablet has room for the market’s name, and its order book fills the form', async () => {
  const market = 'ETC_PERP';
  await session.control('book', { market, book: { asks: [['31', '5']], bids: [['12.34', '5']] } });
  const { page } = await traderOpen('tabea', `/trade/${market}`, {});
  await page.setViewportSize({ width: 600, height: 960 });
  await page.getByTestId('Trade/tablet/tabs/orderbook').click();
  await page
    .getByTestId('TradeTablet')
    .getByText(/^12\.34/)
    .click();
  // Compared by its start, so zeros added after 12.34 don't matter.
  await page.locator('[data-testid="Trade/Form/price"][value^="12.34"]').waitFor();
  expect((await page.getByTestId('Trade/market').boundingBox())!.width).toBeGreaterThan(100);
});
