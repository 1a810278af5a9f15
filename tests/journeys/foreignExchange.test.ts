// The roads that money takes, on an exchange that nobody here has written: other wrappings, and of each
// record only what the app needs.
import { CONFIRMING_TIME } from '../../exchange/engine/money/Deposits';
import { addressMake } from '../../exchange/engine/money/networkTable';
import { QuickSends } from '../../exchange/features/quickSend/QuickSends';
import { pinCreate } from './pin';
import { phoneOpen, phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
// One foreign exchange serves all tests here. Each test adds an account of its own, so their
// balances don't mix, but a clock moved in one stays moved for the next.
beforeAll(async () => {
  session = await sessionStart({ isForeign: true });
});
afterAll(() => session.close());

const EMAIL = 'stranger@korvex.test';

// The main balance tells at the end whether every step took its money from the right wallet: 1000
// + 250 paid in − 250 converted − 100 withdrawn = 900. The order is paid from spot and must not
// show in that sum.
test('somebody signs in, pays in, buys, converts and withdraws', async () => {
  const balances = { main: { USDT: '1000' }, spot: { USDT: '1000' } };
  await session.control('account-add', { email: EMAIL, balances, hasTotp: true });
  const { accounts, ledger, trading } = session.exchange.exchange;
  const me = accounts.byEmail(EMAIL)!;
  // Asks for a new code at each use. Such codes hold only for a short time, and the clock moves
  // between the sign-in and the withdrawal.
  const totpRead = async () => String((await session.control('totp', { email: EMAIL })).code);

  // This phone goes through the whole sign-in form, second factor and PIN included. The rest runs
  // on another phone that is signed in directly.
  const guest = await phoneOpen(session, '/auth/login');
  await guest.getByTestId('LoginEmail').fill(EMAIL);
  await guest.getByTestId('LoginPassword').fill('Demo-2468');
  await guest.getByTestId('LoginSubmit').click();
  await guest
    .getByTestId('TwoFactorAuth')
    .getByTestId('FieldInput')
    .fill(await totpRead());
  await pinCreate(guest);
  await guest.getByTestId('PinCode').waitFor({ state: 'detached' });

  const page = await phoneSignedIn(session, '/deposit?ticker=USDT&network=TRC20', EMAIL);
  // Taken from the screen, so the deposit goes where a person would send it, and a wrongly read
  // address would fail the test.
  const address = await page.getByTestId('Deposit/address').innerText();
  const arrival = { ticker: 'USDT', network: 'TRC20', amount: '250', address } as const;
  await session.control('deposit', { email: EMAIL, ...arrival });
  await session.control('clock', { advance: CONFIRMING_TIME });
  // No reload comes before this: the page must notice the 250 by itself once the confirming time
  // has passed.
  await page.getByTestId('Deposit/balance').getByText('1,250').waitFor();

  await page.goto('/trade/BTC-USDT?type=spot');
  await page.getByTestId('TooltipClose').click();
  await page.getByTestId('Trade/Form/price').fill('50000');
  await page.getByTestId('Trade/From/amount').fill('0.001');
  await page.getByTestId('Trade/Form/submit/buy').click();
  await page.getByTestId('TradeFormConfirm').click();
  await page.getByText('Order placed').waitFor();
  // The message on the page isn't enough; the exchange must hold exactly one order.
  expect(trading.orders(me)).toHaveLength(1);

  await page.goto('/convert/USDT/BTC');
  await page.getByTestId('Convert/from/amount').fill('250');
  await page.getByTestId('Convert/submit').click();
  await page.getByTestId('Confirm').click();
  await page.getByTestId('Convert/SuccessModal/receive').waitFor();

  await page.goto('/withdraw?ticker=USDT&network=TRC20');
  await page.getByTestId('Withdraw/address').fill(addressMake('TRC20', 'friend'));
  await page.getByTestId('Withdraw/amount').fill('100');
  await page.getByTestId('Withdrawal').getByTestId('Submit').click();
  // The code below is read from the mailbox, so the mail must be out first. The wait starts before
  // the press, or a quick answer would slip by.
  const mailed = page.waitForResponse('**/v2/verification');
  await page.getByTestId('WithdrawReviewModal').getByTestId('Confirm').click();
  await mailed;
  const modal = page.getByTestId('EmailTotpModal');
  const mail = await session.control('mail', { email: EMAIL });
  await modal.locator('input').nth(0).fill(String(mail?.code));
  await modal
    .locator('input')
    .nth(1)
    .fill(await totpRead());
  await modal.getByTestId('Submit').click();
  await page.getByText('is on its way').waitFor();
  expect(ledger.holding(me, 'main', 'USDT').available.toFixed()).toBe('900');
});

test('somebody closes a fixed plan early, withdraws from a flexible one and closes a position', async () => {
  const email = 'closer@korvex.test';
  const market = 'LTC_PERP';
  const balances = { main: { ETH: '1', USDT: '1000' }, margin: { USDT: '1000' } };
  await session.control('account-add', { email, balances });
  // Both sides of the book are set before the position opens. Each offers 50, so an order for 5
  // can be filled at once when opening and again when closing.
  await session.control('book', { market, book: { asks: [['100', '50']], bids: [['99', '50']] } });
  const { accounts, ledger, trading } = session.exchange.exchange;
  const me = accounts.byEmail(email)!;
  const main = (ticker: string) => ledger.holding(me, 'main', ticker).available.toFixed();
  const page = await phoneSignedIn(session, 'about:blank', email);
  // Sets up plans and position by request, with the page's own cookies. A refused request doesn't
  // throw here, so the outcome has to be checked separately.
  const post = (path: string, data: object) => page.request.post(path, { data });
  await post('/v2/smart/invest', { amount: '600', id: 'usdt-90', rateBandVersion: 1 });
  await post('/v2/smart/flex-plans/investments/ETH/invest', { amount: '0.8' });
  await post('/v2/trade/futures/market', { amount: '5', market, side: 2 });
  // Proof that both investments were accepted: 1000 − 600 = 400 and 1 − 0.8 = 0.2.
  expect([main('USDT'), main('ETH')]).toEqual(['400', '0.2']);

  const planOpen = async (ticker: string) => {
    await page.goto('/balance/earn');
    await page.getByTestId('TabPage-earn').getByText(ticker, { exact: true }).first().click();
  };
  // The clock hasn't been moved since the plan began, and the full 600 comes back.
  await planOpen('USDT');
  await page.getByTestId('Earn/details/close').click();
  await page.getByTestId('Confirm').click();
  await page.getByText('600 USDT returned').waitFor();

  await planOpen('ETH');
  await page.getByTestId('Earn/details/withdraw').click();
  await page.getByTestId('Earn/withdrawal/amount').fill('0.3');
  await page.getByTestId('EarnFlexWithdrawal').getByTestId('Submit').click();
  await page.getByText('0.3 ETH returned').waitFor();
  // The fixed plan restores main to 400 + 600 = 1000. The flexible one gives back 0.3 of its 0.8,
  // so ETH goes from 0.2 to 0.5.
  expect([main('USDT'), main('ETH')]).toEqual(['1000', '0.5']);

  await page.goto(`/trade/${market}?tab=positions`);
  await page.getByTestId('TooltipClose').click();
  await page.getByTestId('ClosePosition').click();
  await page.getByTestId('ClosePositionConfirm').click();
  await page.getByTestId('TradePositionsEmpty').waitFor();
  // An empty list on the page could also be a failed read, so the exchange is asked as well.
  expect(trading.collateral.list(me)).toEqual([]);
});

test('a quick transfer that another phone has left unfinished can be taken back', async () => {
  const email = 'vera@korvex.test';
  await session.control('account-add', { email, balances: { main: { USDT: '100' } } });
  const { accounts, ledger, product } = session.exchange.exchange;
  const me = accounts.byEmail(email)!;
  const sends = product(QuickSends);
  const body = { amount: '40', color: '3B82F6', currency: 'USDT' };
  // Created on the exchange directly, which stands for the other phone: this page has never taken
  // part in the transfer.
  const transfer = sends.create(me, accounts.byEmail('noah88@korvex.test')!, body);

  const page = await phoneSignedIn(session, '/quicksend/chat?nickname=noah88', email);
  const chat = page.getByTestId(/^QuickTransferChatCell/);
  await chat.waitFor();
  // This exchange sends it by itself after a while.
  sends.confirm(transfer);
  // The transfer was confirmed after the chat appeared, so the page is entered with a state that
  // has since moved on.
  await chat.click();
  await page.getByTestId(/^QuickTransferBubble/).click();
  await page.getByTestId('QuickTransferCancel').click();
  await page.getByTestId('QuickTransferStatus').getByText('Cancelled').waitFor();
  // The cancelled 40 must be available again, with nothing held back.
  expect(ledger.holding(me, 'main', 'USDT').available.toFixed()).toBe('100');
});
