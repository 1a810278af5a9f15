/*
 * Tests what the app does when its screen is out of date because the same account was changed
 * elsewhere. The page under test plays one phone; its page.request, which shares the sign-in
 * cookies, plays the other by calling the exchange directly. Most tests open a form, call
 * lateBegin, make the other change and then submit, so the app still shows the old state at that
 * moment. The order matters: with lateness on from the start, the form itself might open without
 * its data. All tests share one session, so each uses an account of its own.
 */
import type { Page } from 'playwright-core';
import { CardAccounts } from '../../exchange/features/cryptoCard/CardAccounts';
import { phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

/** A phone that hears of changes only after `lateness` milliseconds; what it asks is answered at once. */
async function latePhoneOpen(path: string, email: string, lateness = 20_000) {
  // The blank page comes first because the socket route has to be in place before the app opens
  // its connection.
  const page = await phoneSignedIn(session, 'about:blank', email);
  let isLate = false;
  // Once server.onMessage is set, messages from the exchange no longer pass by themselves, so each
  // must be handed on here. Those from the app still go straight through.
  await page.routeWebSocket(/.*/, (socket) => {
    const server = socket.connectToServer();
    const pass = (message: string | Buffer) => socket.send(message);
    server.onMessage((message) => {
      // Only pushed changes match, for example "method":"order.update". Answers to requests lack
      // it and overtake the updates that are held back.
      if (isLate && /"method":"\w+\.update"/.test(String(message))) {
        setTimeout(() => pass(message), lateness);
      } else pass(message);
    });
  });
  await page.goto(path);
  // A function, because callers take the result apart and a plain flag would be copied out of
  // reach.
  const lateBegin = () => {
    isLate = true;
  };
  return { lateBegin, page };
}

const accountOf = (email: string) => session.exchange.exchange.accounts.byEmail(email)!;
const press = (page: Page, testID: string) => page.getByTestId(testID).click();

test('a new price keeps the amount that another phone has just cut', async () => {
  const email = 'order@korvex.test';
  const market = 'BTC_USDT';
  await session.control('account-add', { email, balances: { spot: { USDT: '2000' } } });
  const { lateBegin, page } = await latePhoneOpen(`/trade/${market}?tab=orders`, email);
  // Freezes 0.02 × 50000 = 1000 of the 2000 USDT.
  const order = { amount: '0.02', market, price: '50000', side: 2 };
  await page.request.post('/v2/trade/spot/limit', { data: order });
  await press(page, 'TooltipClose');
  await press(page, 'EditOrder');
  // From here the open form goes on showing 0.02, although the order is cut to 0.002.
  lateBegin();
  const [placed] = session.exchange.exchange.trading.orders(accountOf(email));
  const cut = { amount: '0.002', market, orderId: placed!.id, price: '50000' };
  await page.request.post('/v2/trade/order/modify', { data: cut });
  await page.getByTestId('TradeOrderEdit').getByTestId('Price').fill('51000');
  await press(page, 'Submit');
  await page.getByTestId('TradeOrderEdit').waitFor({ state: 'detached' });
  const { frozen } = session.exchange.exchange.ledger.holding(accountOf(email), 'spot', 'USDT');
  // 0.002 × 51000 = 102. Had the form sent its old amount, 0.02 × 51000 = 1020 would be frozen.
  expect(frozen.toFixed()).toBe('102');
});

test('a new take-profit keeps the stop-loss that another phone has just moved', async () => {
  const email = 'guards@korvex.test';
  const market = 'LTC_PERP';
  await session.control('account-add', { email, balances: { margin: { USDT: '1000' } } });
  // Fixed asks at 100 and bids at 99 let the market order below fill at a known price.
  await session.control('book', { market, book: { asks: [['100', '50']], bids: [['99', '50']] } });
  const { lateBegin, page } = await latePhoneOpen(`/trade/${market}?tab=positions`, email);
  const guard = (sl: string) =>
    page.request.post('/v2/trade/tpsl', { data: { market, sl, tp: '0' } });
  await page.request.post('/v2/trade/futures/market', { data: { amount: '10', market, side: 2 } });
  await guard('80');
  await press(page, 'TooltipClose');
  await press(page, 'PositionTpsl');
  // The form must have taken up the stop-loss of 80 before updates turn late; otherwise it would
  // have no old value to send.
  await page.locator('[data-testid="Tpsl/sl"][value="80"]').waitFor();
  lateBegin();
  await guard('90');
  await page.getByTestId('Tpsl/tp').fill('120');
  await press(page, 'Submit');
  await page.getByTestId('TradePositionTpsl').waitFor({ state: 'detached' });
  const orders = session.exchange.exchange.trading.orders(accountOf(email));
  // Activation prices are divided by 100 to read as entered, 12000 as 120. An 'sl 80' here would
  // mean that the form had overwritten the other phone's 90.
  expect(orders.map(({ activation, tpsl }) => `${tpsl} ${activation / 100}`)).toEqual([
    'tp 120',
    'sl 90',
  ]);
});

test('a position that another phone has just closed isn’t closed again by a limit order', async () => {
  const email = 'closer@korvex.test';
  const market = 'SOL_PERP';
  await session.control('account-add', { email, balances: { margin: { USDT: '1000' } } });
  await session.control('book', { market, book: { asks: [['100', '50']], bids: [['99', '50']] } });
  const { lateBegin, page } = await latePhoneOpen(`/trade/${market}?tab=positions`, email);
  const trade = (side: 1 | 2, amount: string) =>
    page.request.post('/v2/trade/futures/market', { data: { amount, market, side } });
  await trade(2, '5');
  await press(page, 'TooltipClose');
  await press(page, 'ClosePositionLimit');
  await page.getByTestId('LimitClose/price').fill('120');
  await page.getByTestId('TradePositionCloseLimit').getByText('Reduce-only').click();
  await page.getByTestId('LimitClose/amount').fill('4');
  lateBegin();
  // Of the 5 held, 2 are left, so the 4 in the form are too many.
  await trade(1, '3');
  await press(page, 'Submit');
  await page.getByText('This is more than the position holds').waitFor();
  // Closes the remaining 2. The second press then meets no position at all, which has its own
  // message.
  await trade(1, '2');
  await press(page, 'Submit');
  await page.getByText('This position is closed').first().waitFor();
  // Neither press may leave an order behind: it could later open a position the other way.
  expect(session.exchange.exchange.trading.orders(accountOf(email))).toEqual([]);
});

/** A phone that looks at a loan of 0.4 ETH, and one that changes the loan meanwhile. */
async function loanOpen(name: string) {
  const email = `${name}@korvex.test`;
  // Margin starts without ETH, so what is moved out of it is borrowed against the USDT. The ETH in
  // spot is there to repay with.
  const balances = { main: { ETH: '1' }, margin: { USDT: '5000' }, spot: { ETH: '1' } };
  await session.control('account-add', { email, balances });
  // Loans that the app asks for come as updates, too, and late: it waits for them, but not for ever.
  const { lateBegin, page } = await latePhoneOpen('/crypto-borrow', email, 8_000);
  const borrow = (amount: string) => {
    const transfer = { amount, from: 'margin', ticker: 'ETH', to: 'main', withBorrow: 1 };
    return page.request.post('/v2/balances/transfer', { data: transfer });
  };
  await borrow('0.4');
  await press(page, 'TermsCheckbox');
  await press(page, 'TermsAgree');
  await page.getByText('Active loans').click();
  await press(page, 'BorrowActiveItem-ETH');
  // Only the available part, read at the time of the call; the debt itself is in the holding's
  // borrowed.
  const held = (wallet: 'margin' | 'spot') =>
    session.exchange.exchange.ledger.holding(accountOf(email), wallet, 'ETH').available.toFixed();
  return { borrow, held, lateBegin, page };
}

/**
 * Goes from the open loan to one of its two repayment forms, and hands on the loan's helpers for
 * the other phone's part.
 */
async function repaymentOpen(name: string, method: 'fully' | 'partially') {
  const loan = await loanOpen(name);
  await press(loan.page, 'BorrowDetails/repay');
  await press(loan.page, `BorrowMethod/${method}`);
  return loan;
}

test('a loan that another phone has just repaid isn’t repaid again', async () => {
  const { held, lateBegin, page } = await repaymentOpen('repaid', 'partially');
  await page.getByTestId('BorrowPartiallyRepay/amount').fill('0.4');
  lateBegin();
  // The other phone repays everything from spot, while this form still offers its 0.4.
  await page.request.post('/v2/trade/borrow/positions/spot-close', { data: { currency: 'ETH' } });
  await press(page, 'BorrowPartiallyRepay/submit');
  await page.getByText('You have no open ETH loan').first().waitFor();
  // Margin holds no ETH, as before, so the refused repayment has put nothing there.
  expect(held('margin')).toBe('0');
});

test('a debt that has just grown is shown before all of it is repaid', async () => {
  const { borrow, held, lateBegin, page } = await repaymentOpen('grown', 'fully');
  await page.getByTestId('BorrowFullyRepay').getByText('0.4 ETH').first().waitFor();
  lateBegin();
  // The debt is now 0.4 + 0.2 = 0.6, while the form still says 0.4.
  await borrow('0.2');
  await press(page, 'BorrowFullyRepay/submit');
  await page.getByTestId('BorrowFullyRepay').getByText('0.6 ETH').first().waitFor();
  // The first press has only brought up the new amount; nothing has left spot yet.
  expect(held('spot')).toBe('1');
  await press(page, 'BorrowFullyRepay/submit');
  await page.getByTestId('BorrowSuccess').waitFor();
  // The second press repays what was shown: 1 − 0.6 = 0.4.
  expect(held('spot')).toBe('0.4');
});

test('a debt that has just grown is shown before collateral is sold for it', async () => {
  const { borrow, lateBegin, page } = await loanOpen('seller');
  await press(page, 'BorrowDetails/close');
  const sheet = page.getByTestId('BorrowCloseModal');
  await sheet.getByText('0.4 ETH').waitFor();
  lateBegin();
  await borrow('0.2');
  await press(page, 'Confirm');
  await sheet.getByText('0.6 ETH').waitFor();
  const debt = session.exchange.exchange.ledger.holding(
    accountOf('seller@korvex.test'),
    'margin',
    'ETH',
  );
  // The whole 0.6 is still owed after the first confirmation, so no collateral has been sold for
  // the debt yet.
  expect(debt.borrowed.toFixed()).toBe('0.6');
  await press(page, 'Confirm');
  await page.getByTestId('BorrowSuccess').waitFor();
});

test('a flexible plan is closed for what it holds by then', async () => {
  const email = 'saver@korvex.test';
  await session.control('account-add', { email, balances: { main: { USDT: '3000' } } });
  const page = await phoneSignedIn(session, 'about:blank', email);
  const invest = (amount: string) =>
    page.request.post('/v2/smart/flex-plans/investments/USDT/invest', { data: { amount } });
  // Invested before the app loads, so the plan is in the list from the start.
  await invest('300');
  await page.goto('/balance/earn');
  await page.getByTestId('TabPage-earn').getByText('USDT', { exact: true }).click();
  await press(page, 'Earn/details/close');
  const sheet = page.getByTestId('EarnFlexClosePlanDetailsModal');
  await sheet.getByText('300 USDT').waitFor();
  // No update is held back here; the plan simply grows while the sheet is open, to 300 + 2000 =
  // 2300. The first confirmation shows the new sum and the second closes the plan.
  await invest('2000');
  await press(page, 'Confirm');
  await sheet.getByText('2,300 USDT').waitFor();
  await press(page, 'Confirm');
  await page.getByTestId('EarnClosePlanSuccess').getByText('2,300 USDT').waitFor();
});

test('cashback categories and login settings keep what another phone has changed', async () => {
  const email = 'card@korvex.test';
  await session.control('account-add', { email, balances: { main: { EUR: '10' } } });
  const { accountId } = await session.control('card-grant', { email });
  // Keeps the exchange's own cashback object, whose categories are read again at the end, after
  // both phones have changed them.
  const { cashback } = session.exchange.exchange.product(CardAccounts).of(accountOf(email));
  const page = await phoneSignedIn(session, '/', email);
  const otherPhoneChoose = (categoryIds: string[]) =>
    page.request.put(`/crypto-card/v2/accounts/${accountId}/cashback/categories`, {
      data: { categoryIds },
    });
  await otherPhoneChoose(['taxi', 'pets', 'travel']);
  await page.goto('/crypto-card/cashback');
  await press(page, 'CashbackSettings');
  const settings = page.getByTestId('CryptoCardCashbackSettings');
  await settings.getByRole('checkbox', { name: 'Pets' }).click();
  await settings.getByRole('checkbox', { name: 'Subscriptions' }).click();
  // Changes taxi to auto while this phone has swapped pets for subscriptions but not yet
  // submitted.
  await otherPhoneChoose(['auto', 'pets', 'travel']);
  await press(page, 'Submit');
  await press(page, 'Confirm');
  await settings.waitFor({ state: 'detached' });
  // This phone's swap is applied to the newest list. Sending its whole old selection would have
  // brought taxi back and lost auto. The list is copied before sorting, so the exchange's own
  // order stays.
  expect([...cashback.categoryIds].sort()).toEqual(['auto', 'subscriptions', 'travel']);

  await page.goto('/');
  await press(page, 'HomeAccount');
  await press(page, 'AccountSignIn');
  await page.getByTestId('LogoutTime-15').waitFor();
  // The open screen is left alone; its choice has to move from 15 to 60 by itself.
  await page.request.post('/v2/settings/general', { data: { logoutTime: 60 } });
  await page
    .getByTestId('LogoutTime-60')
    .and(page.getByRole('radio', { checked: true }))
    .waitFor();
});
