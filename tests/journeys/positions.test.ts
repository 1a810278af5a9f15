/*
 * Plays journeys of somebody who opens, guards and closes futures positions on one market, against
 * an exchange that runs in the test's own process. `holderOpen` prepares an account with a filled
 * position and an open page, and hands back functions that read orders, positions and balance
 * straight from the exchange, so a test can compare what the screen says with what is stored. The
 * tests share one session and with it one order book, so the book is set anew before a test
 * trades. Accounts aren't shared.
 */
import type { Page } from 'playwright-core';
import { phoneSignedIn, type Session, sessionStart, touchesWait } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

const market = 'LTC_PERP';

/** A new account that is long 10 LTC at 100, looking at its positions. */
async function holderOpen(name: string) {
  const email = `${name}@korvex.test`;
  await session.control('account-add', { email, balances: { margin: { USDT: '1000' } } });
  await session.control('book', { market, book: { asks: [['100', '50']], bids: [['99', '50']] } });
  // The page stays blank until the socket route below is in place: a route catches only sockets
  // that are opened after it.
  const page = await phoneSignedIn(session, 'about:blank', email);
  let isDead = false;
  await page.routeWebSocket('**/socket/**', (socket) => {
    const server = socket.connectToServer();
    // With a handler here the driver no longer forwards the server's messages by itself, so they
    // are passed on by hand or dropped. What the page sends still goes through.
    server.onMessage((message) => {
      if (!isDead) socket.send(message);
    });
  });
  await page.goto(`/trade/${market}?tab=positions`);
  // Side 2 buys, and the 10 LTC find the ask of 50 at 100. The position has to exist before its
  // precisions are read below.
  await page.request.post('/v2/trade/futures/market', { data: { amount: '10', market, side: 2 } });
  await page.getByTestId('TooltipClose').click();
  await page.getByTestId('TooltipCard').waitFor({ state: 'detached' });
  await touchesWait(page);
  const { accounts, ledger, trading } = session.exchange.exchange;
  const account = accounts.byEmail(email)!;
  // The exchange keeps prices and amounts as whole numbers, scaled by these precisions. They are
  // read once, so `guards` still works after the position is gone. With a money precision of 2, an
  // activation of 12000 would read as 120.
  const { moneyPrecision, stockPrecision } = trading.collateral.list(account)[0]!.market;
  return {
    page,
    /** Nothing comes over the phone's sockets any more, and nobody tells it. */
    socketsDie: () => {
      isDead = true;
    },
    positions: () => trading.collateral.list(account),
    balance: () => ledger.holding(account, 'margin', 'USDT').available.toFixed(),
    guards: () =>
      trading.orders(account).map(({ activation, left, tpsl }) => ({
        tpsl,
        price: activation / 10 ** moneyPrecision,
        amount: left / 10 ** stockPrecision,
      })),
  };
}

/**
 * Looks at the `value` attribute and takes an exact match only, so a field with "120.0" would not
 * do for "120". It waits, since one field is worked out from the other.
 */
function fieldHolds(page: Page, testID: string, value: string) {
  return page.locator(`[data-testid="${testID}"][value="${value}"]`).waitFor();
}

async function submit(page: Page, screen: string) {
  // Two clicks stand for an impatient finger. Were both sent, the checks after it would fail:
  // closing half twice, for instance, would leave nothing of the 5 LTC expected.
  await page.getByTestId('Submit').dblclick();
  await page.getByTestId(screen).waitFor({ state: 'detached' });
}

test('a take-profit and then a stop-loss both stay; closing half shrinks them and books the profit', async () => {
  const { balance, guards, page } = await holderOpen('guardian');
  await page.getByTestId('PositionTpsl').click();
  await page.getByTestId('Tpsl/tpPercent').fill('20');
  // 20 % above the entry at 100.
  await fieldHolds(page, 'Tpsl/tp', '120');
  await submit(page, 'TradePositionTpsl');

  await page.getByTestId('PositionTpsl').click();
  await fieldHolds(page, 'Tpsl/tp', '120');
  // "0" would take a guard away.
  await page.getByTestId('Tpsl/slPercent').fill('100');
  await page.getByTestId('Submit').click();
  await page.getByText('Enter a number above 0').waitFor();
  await page.getByTestId('Tpsl/sl').fill('101');
  await page.getByTestId('Submit').click();
  await page.getByText('The stop-loss of a long position must be below the price').waitFor();
  await page.getByTestId('Tpsl/sl').fill('90');
  await fieldHolds(page, 'Tpsl/slPercent', '10');
  await submit(page, 'TradePositionTpsl');
  // The take-profit comes from an earlier visit to the form. Sending the stop-loss must neither
  // drop it nor place it a second time.
  expect(guards()).toEqual([
    { tpsl: 'tp', price: 120, amount: 10 },
    { tpsl: 'sl', price: 90, amount: 10 },
  ]);

  // The best bid rises to 110, so that the limit order at 110 below is filled at once instead of
  // waiting in the book.
  await session.control('book', { market, book: { asks: [['111', '50']], bids: [['110', '50']] } });
  await page.getByTestId('ClosePositionLimit').click();
  await page.getByTestId('LimitClose/price').fill('110');
  await page.getByTestId('LimitClose/amount').fill('11');
  await page.getByTestId('Submit').click();
  await page.getByText('This is more than the position holds').waitFor();
  await page.getByTestId('LimitClose/share/50').click();
  // Half of the position is 5 LTC, and each of them gains 110 − 100 = 10 USDT.
  await page.getByTestId('LimitClose/estimate').getByText('+50.00 USDT').waitFor();
  await submit(page, 'TradePositionCloseLimit');
  await page
    .getByTestId(/^TradePosition-/)
    .getByText('5 LTC')
    .waitFor();
  // The balance checked below is 1000 + 50 − 0.55 − 0.3025: both fees come to 0.055 % of what was
  // traded. The stake of the 5 LTC still open is not taken off it.
  expect(guards().map(({ amount }) => amount)).toEqual([5, 5]);
  // 50 more, less the fees on 1,000 and on 550.
  expect(balance()).toBe('1049.1475');
});

test('a lost answer is told and not sent again; the form leaves when its position is closed', async () => {
  const { guards, page } = await holderOpen('unlucky');
  await page.getByTestId('PositionDetails').click();
  await page.getByTestId('TradePositionDetails').getByTestId('PositionTpsl').click();
  await page.getByTestId('Tpsl/sl').fill('95');
  // The exchange carries the request out and only its answer goes missing, so the app can't tell
  // whether the guard exists. The fault must be set before the form is sent.
  await session.control('fault', { path: '/v2/trade/tpsl', method: 'POST', isAnswerLost: true });
  await page.getByTestId('Submit').click();
  await page.getByText('Check your open orders').waitFor();
  // Exactly one guard shows both that the lost request took effect and that the app didn't repeat
  // it.
  expect(guards()).toEqual([{ tpsl: 'sl', price: 95, amount: 10 }]);

  // Buyers stand at 95 before the deal at 95 sets off the stop-loss, which then has somebody to
  // sell to.
  await session.control('book', { market, book: { asks: [['96', '50']], bids: [['95', '50']] } });
  await session.control('deals', { market, deals: [{ amount: '1', price: '95', type: 'sell' }] });
  await page.getByText('This position is closed').first().waitFor();
  await page.getByTestId('TradePositionDetails').waitFor({ state: 'detached' });
  await page.getByTestId('TradePositionsEmpty').waitFor();
});

test('closing a position that another phone has just closed opens none the other way', async () => {
  const { page, positions } = await holderOpen('hasty');
  await page.getByTestId('ClosePosition').click();
  // The last deal was made at 100, but others pay 99.
  await page.getByTestId('TradePositionCloseModal').getByText('≈ -10.00 USDT').waitFor();
  // Holds the app's order back until the other phone's sale has closed all 10 LTC. Requests made
  // through `page.request` don't pass this route, so the handler doesn't call itself.
  await page.route('**/v2/trade/futures/market', async (route) => {
    const otherPhone = { amount: '10', market, reduceOnly: true, side: 1 };
    await page.request.post('/v2/trade/futures/market', { data: otherPhone });
    await route.continue();
  });
  await page.getByTestId('ClosePositionConfirm').click();
  await page.getByText('There is no position to reduce').waitFor();
  // Without the limit to reducing, a late sale of 10 LTC would have left a short position here.
  expect(positions()).toEqual([]);
});

test('one amount for two positions may be all of the smaller one, and only that confirmation says so', async () => {
  const email = 'hedged@korvex.test';
  await session.control('account-add', { email, balances: { margin: { USDT: '1000' } } });
  await session.control('book', { market, book: { asks: [['100', '50']], bids: [['99', '50']] } });
  const page = await phoneSignedIn(session, 'about:blank', email);
  // In this mode a long and a short position of one market stand side by side. It is set before
  // the orders, which name the side that they belong to.
  await page.request.post('/v2/trade/margin/position-mode', { data: { mode: 'hedge' } });
  const long = { amount: '7', market, positionSide: 'hedge_long', side: 2 };
  const short = { amount: '2', market, positionSide: 'hedge_short', side: 1 };
  for (const data of [long, short]) await page.request.post('/v2/trade/futures/market', { data });
  await page.goto(`/trade/${market}`);
  await page.getByTestId('TooltipClose').click();
  await page.getByTestId('TradeForm').getByText('Close', { exact: true }).click();
  await page.getByTestId('TradeFormTypeSelect').click();
  await page.getByTestId('TradeFormTypeOption/market').click();
  // Half of the long position's 7 LTC, but more than the 2 LTC of the short one. The same entry
  // therefore closes a part of the first and the whole of the second.
  await page.getByTestId('Trade/From/amount').fill('3.5');

  const confirmation = page.getByTestId('TradeFormConfirmModal');
  const whole = confirmation.getByText('This order is for your whole position.');
  await page.getByTestId('Trade/Form/submit/closeLong').click();
  await confirmation.getByText('3.5 LTC').waitFor();
  // `count` doesn't wait, so the amount must have appeared before it: otherwise 0 could just mean
  // that the sheet wasn't drawn yet.
  expect(await whole.count()).toBe(0);
  await confirmation.getByText('Cancel').click();
  await page.getByTestId('Trade/Form/submit/closeShort').click();
  await confirmation.getByText('2 LTC').waitFor();
  await whole.waitFor();
});

test('a position that an order goes on filling can be closed', async () => {
  const { page } = await holderOpen('filled');
  // Lies between the bid at 99 and the ask at 100, so it rests in the book until the deals below
  // reach it.
  const order = { amount: '5', market, price: '99.5', side: 2 };
  await page.request.post('/v2/trade/futures/limit', { data: order });
  await page.getByTestId('ClosePosition').click();
  let isOver = false;
  // Not awaited yet, since the deals must go on while the driver tries to click. `finally` ends
  // the loop after a failed click too, and awaiting `closing` then brings up the error.
  const closing = page
    .getByTestId('ClosePositionConfirm')
    .click()
    .finally(() => {
      isOver = true;
    });
  while (!isOver) {
    // At 0.1 LTC a round, the order for 5 LTC lasts for some 50 rounds, or about 30 seconds.
    const deals = [{ amount: '0.1', price: '99.5', type: 'sell' as const }];
    await session.control('deals', { market, deals });
    await page.waitForTimeout(600);
  }
  await closing;
  await page.getByTestId('TradePositionCloseModal').waitFor({ state: 'detached' });
});

test('closing a position that others take only a part of tells how much stays open', async () => {
  const { page } = await holderOpen('thin');
  // Buyers now want 1 LTC only, far less than the 10 to be sold.
  await session.control('book', { market, book: { asks: [['100', '50']], bids: [['99', '1']] } });
  await page.getByTestId('ClosePosition').click();
  await page.getByTestId('ClosePositionConfirm').click();
  await page.getByText(/^[\d.]+ LTC of 10 LTC are closed, and [\d.]+ LTC stay open/).waitFor();
});

test('on a dead socket a position is still guarded as shown, and closed by the price of now', async () => {
  const { guards, page, positions, socketsDie } = await holderOpen('unheard');
  await page.getByTestId('PositionTpsl').click();
  await page.getByTestId('Tpsl/sl').fill('70');
  // The sockets stay open and merely fall silent, so the app gets no closing event that would tell
  // it. The form was filled in while prices still came.
  socketsDie();
  await page.getByTestId('Submit').click();
  await page.getByTestId('TradeUnreadModal').getByTestId('Confirm').click();
  await page.getByTestId('TradePositionTpsl').waitFor({ state: 'detached' });
  expect(guards()).toEqual([{ tpsl: 'sl', price: 70, amount: 10 }]);

  // 80 is still above the stop-loss at 70, so the position stays open for the user to close. The
  // app can't hear of this price over its sockets, yet has to show (80 − 100) × 10 = −200.
  await session.control('book', { market, book: { asks: [['81', '50']], bids: [['80', '50']] } });
  await session.control('deals', { market, deals: [{ amount: '1', price: '80', type: 'sell' }] });
  await page.getByTestId('ClosePosition').click();
  await page.getByTestId('TradePositionCloseModal').getByText('≈ -200.00 USDT').waitFor();
  // Once sockets have been silent for a while, the app asks another way how it ended, or finds it closed. The
  // page itself looks out for that: it may be gone before a busy machine looks again.
  const ends = /The order history shows how much|Closing order filled|This position is closed/;
  // Begins to watch before the click. A pattern's source is handed over as text, which `match`
  // turns into a pattern again inside the page.
  const told = page.waitForFunction((text) => document.body.textContent.match(text), ends.source);
  await page.getByTestId('ClosePositionConfirm').click();
  await told;
  expect(positions()).toEqual([]);
});
