/*
 * Checks conversions from the form to the ledger: plain ones, top-ups for trading, the sweep of
 * dust, and quotes that are frozen for a guest or a new account. Each test has a session of its
 * own, sets prices and faults through control calls, and works the page like a user. The amounts
 * shown are then held against the balances on the exchange. The quote tests share freeze,
 * signInAfterReload and cardConfirmOpen, which follow one another in that order when a guest goes
 * on to pay by card.
 */
import type { Page } from 'playwright-core';
import { MINUTE } from '../../exchange/engine/clock';
import { Decimal } from '../../exchange/engine/decimal';
import type { Wallet } from '../../exchange/engine/ledger';
import type { Balances } from '../../exchange/engine/seeding';
import { Offers } from '../../exchange/features/rfq/Offers';
import { pinCreate } from './pin';
import { answerAlter, phoneOpen, phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeEach(async () => {
  session = await sessionStart();
});
afterEach(() => session.close());

const ANN = 'ann@korvex.test';
const NEWCOMER = 'offer@korvex.test';

const accountOf = (email: string) => session.exchange.exchange.accounts.byEmail(email)!;

/**
 * Gives the available amount as plain decimal text, from the main balance unless another wallet is
 * named. Text lets a test compare it with the figure on the screen digit by digit.
 */
const balanceOf = (email: string, ticker: string, wallet: Wallet = 'main') =>
  session.exchange.exchange.ledger.holding(accountOf(email), wallet, ticker).available.toFixed();

async function annOpen(path: string, balances: Balances) {
  await session.control('account-add', { email: ANN, balances });
  return phoneSignedIn(session, path, ANN);
}

test('500 USDT become exactly the second quote’s BTC, once, although its answer gets lost', async () => {
  await session.control('price', { ticker: 'BTC', price: '100000' });
  const page = await annOpen('/convert/USDT/BTC', { main: { USDT: '1200' } });
  await page.getByTestId('Convert/from/available').getByText('1,200').waitFor();
  // 1,250.5 is 50.5 more than the 1,200 there are, which is the sum the top-up has to name.
  await page.getByTestId('Convert/from/amount').fill('1250.5');
  await page.getByTestId('Convert/submit').click();
  await page.getByTestId('TopUpMethodModal').getByText('You need 50.5 USDT more.').waitFor();
  await page.goBack();
  await page.getByTestId('TopUpMethodModal').waitFor({ state: 'detached' });

  await page.getByTestId('Convert/from/amount').fill('500');
  await page.getByTestId('Convert/submit').click();
  const receive = page.getByTestId('ConvertConfirm/receive');
  const first = await receive.innerText();
  // The price rises while the confirmation is open, so 500 USDT buy less: about 0.004 BTC instead
  // of 0.005. The test waits for the first figure to go before it reads the second, as it would
  // otherwise compare with the outdated one.
  await session.control('price', { ticker: 'BTC', price: '125000' });
  await receive.getByText(first, { exact: true }).waitFor({ state: 'detached' });
  const second = await receive.innerText();
  expect(balanceOf(ANN, 'USDT')).toBe('1200');

  const confirmPath = '/v2/trade/convert/confirm';
  await session.control('fault', { path: confirmPath, method: 'POST', isAnswerLost: true });
  await page.getByTestId('Confirm').click();
  await page.getByTestId('ConvertConfirm/unknown').waitFor();
  // The first Confirm was carried out, but its answer was lost. A minute later the same sheet is
  // confirmed again and has to lead to that same conversion. 700 USDT left means that 500 were
  // taken once; twice would leave 200.
  await session.control('clock', { advance: MINUTE });
  await page.getByTestId('Confirm').click();
  await page.getByTestId('Convert/SuccessModal/receive').getByText(`${second} BTC`).waitFor();
  expect([balanceOf(ANN, 'USDT'), balanceOf(ANN, 'BTC')]).toEqual(['700', second]);
});

test('an amount keeps the currency that stood there when its field was touched', async () => {
  const page = await phoneSignedIn(session, '/balance/wallet');
  // The executor of a promise runs at once, so answer is the real resolver before anyone calls it.
  // Until then the request for the preferred pair hangs, and the field is touched while the form
  // still stands on its first currency.
  let answer = () => {};
  const isAnswered = new Promise<void>((resolve) => {
    answer = resolve;
  });
  await page.route('**/v2/trade/convert/preferred-pair', async (route) => {
    await isAnswered;
    await route.continue();
  });
  await page.goto('/convert');
  await page.getByTestId('Convert/from/amount').click();
  const lastPair = page.waitForResponse('**/v2/trade/convert/preferred-pair');
  answer();
  // Makes sure that the late answer really names another currency than the form. If it named EUR
  // too, the last expectation would hold without proving anything.
  expect(await (await lastPair).json()).toMatchObject({ data: { convert: { from: 'USDT' } } });
  // Some requests have no body, for which postDataJSON gives null, hence the question mark. The
  // wait begins before the typing so that the estimate isn't missed.
  const estimate = page.waitForRequest((request) => request.postDataJSON()?.amount === '500');
  await page.keyboard.type('500');
  expect((await estimate).postDataJSON().from).toBe('EUR');
});

test('money that has just come can be converted at once; what the exchange takes at most is asked anew', async () => {
  const page = await annOpen('/convert/USDT/ETH', { main: { USDT: '400' }, spot: { USDT: '200' } });
  const available = page.getByTestId('Convert/from/available');
  const amount = page.getByTestId('Convert/from/amount');
  // The form counts both wallets: 400 in main and 200 in spot.
  await available.getByText('600').waitFor();
  // The limits of this pair are read with a balance that is known.
  await page.getByTestId('Convert/to/currency').click();
  await page.getByTestId('Currency/BTC').click();
  await page.getByTestId('Convert/rate').getByText('BTC').waitFor();

  let answer = () => {};
  const isAnswered = new Promise<void>((resolve) => {
    answer = resolve;
  });
  // From here on the limits are held back. The 100 that come in make 700, and Max has to offer
  // these at once from the balance alone. The answer then lowers the limit to 500, and Max must
  // follow it.
  await page.route('**/v2/trade/convert/data?*', async (route) => {
    await isAnswered;
    // This exchange converts from the main balance only.
    await answerAlter(route, (text) => text.replace('"maxGive":"700"', '"maxGive":"500"'));
  });
  await session.control('balance', { email: ANN, ticker: 'USDT', amount: '100' });
  await available.getByText('700').waitFor();
  await page.getByTestId('Convert/from/max').click();
  expect(await amount.inputValue()).toBe('700');

  answer();
  await available.getByText('500').waitFor();
  await page.getByTestId('Convert/from/max').click();
  expect(await amount.inputValue()).toBe('500');
});

test('a top-up from the trade screen raises spot ETH and the form’s maximum, and ends there', async () => {
  // The user leaves before the market's last price is known, which the form needs all the same.
  await session.control('fault', { path: 'deals.subscribe', delay: 12_000 });
  const page = await annOpen('/trade/ETH-USDT?type=spot', { main: { USDT: '5000' } });
  await page.getByTestId('TooltipClose').click();
  await page.getByTestId('Trade').getByText('Sell', { exact: true }).first().click();
  await page.getByTestId('Trade/Form/transfer').click();
  await page.getByTestId('TopUpMethod/convert').click();

  await page.getByTestId('Convert/to/currency').getByText('ETH').waitFor();
  await page.getByTestId('Convert/from/currency').click();
  await page.getByTestId('Currency/USDT').click();
  await page.getByTestId('ConvertCurrencyModal').waitFor({ state: 'detached' });
  // The amount is typed on the receiving side, so exactly 0.25 ETH has to arrive, whatever that
  // costs in USDT.
  await page.getByTestId('Convert/to/amount').fill('0.25');
  await page.getByTestId('Convert/submit').click();
  await page.getByTestId('ConvertConfirm/balance').getByText('Spot balance').waitFor();
  await page.getByTestId('Confirm').click();
  await page.getByTestId('Convert/SuccessModal').getByTestId('ModalClose').click();

  await page.getByTestId('Tab/Trade').click();
  await page.getByTestId('TradeFormMaxAmountValue').getByText('0.25').waitFor();
  // Waits until the price field holds a value, which shows that the form got its price although
  // the subscription to the deals was held up.
  await page.getByTestId('Trade/Form/price').and(page.locator('[value]:not([value=""])')).waitFor();
  expect([balanceOf(ANN, 'ETH', 'spot'), balanceOf(ANN, 'ETH')]).toEqual(['0.25', '0']);

  // Opened from its own tab, the convert screen must have forgotten the top-up. This 0.5 ETH
  // belongs in the main balance, and the 0.25 in spot stays as it was.
  await page.getByTestId('Tab/Convert').click();
  await page.getByTestId('Convert/to/amount').fill('0.5');
  await page.getByTestId('Convert/submit').click();
  await page.getByTestId('Confirm').click();
  await page.getByTestId('Convert/SuccessModal/earn').click();
  await page.getByTestId('Lending/open/fixed/amount').waitFor();
  expect([balanceOf(ANN, 'ETH', 'spot'), balanceOf(ANN, 'ETH')]).toEqual(['0.25', '0.5']);
});

test('dust is swept weekly; a switch that fails doesn’t make the sweep a failure', async () => {
  const { email } = session.exchange.demo;
  const before = new Decimal(balanceOf(email, 'KXT'));
  const page = await phoneSignedIn(session, '/balance/wallet');
  const weeklyConfirm = async () => {
    await page.getByTestId('ConvertDustEntry').click();
    await page.getByTestId('ConvertDustFlow/weekly').click();
    await page.getByTestId('ConvertCurrencyPopular-KXT').click();
    await page.getByTestId('Confirm').click();
    await page.getByTestId('ConvertDustFlowModal').waitFor({ state: 'detached' });
  };
  const badge = page.getByTestId('ConvertDustEntry').getByText('Weekly');

  // With the switch jammed, the sweep itself still has to go through: the three small balances
  // fall to zero and KXT grows. What fails is the weekly repetition, so the app reports that and
  // shows no badge.
  await session.control('dust-weekly-jam', {});
  await weeklyConfirm();
  await page.getByText('weekly conversion didn’t turn on').waitFor();
  expect(['TRX', 'SHIB', 'XLM'].map((ticker) => balanceOf(email, ticker))).toEqual(['0', '0', '0']);
  expect(before.lt(balanceOf(email, 'KXT'))).toBe(true);
  expect(await badge.count()).toBe(0);

  await session.control('dust-weekly-jam', { isJammed: false });
  await weeklyConfirm();
  await badge.waitFor();
});

/** A link of the attribution service, from the offer's campaign. */
const CAMPAIGN = '/?deep_link_value=korvex%3A%2F%2Frfq&c=rfq&pid=email';

/**
 * Picks 100, waits for a BTC figure and submits. The figure is read before the submit, because the
 * screen is left afterwards, and it is returned as shown, with its unit, for the tests to hold the
 * quote against.
 */
async function freeze(page: Page) {
  await page.getByTestId('AmountChip/100').click();
  await page
    .getByTestId('RfqFreeze/figures')
    .getByText(/^0\.\d+ BTC$/)
    .waitFor();
  const promised = await page
    .getByTestId('RfqFreeze/figures')
    .getByText(/^0\.\d+ BTC$/)
    .innerText();
  await page.getByTestId('Submit').click();
  return promised;
}

async function cardConfirmOpen(page: Page) {
  await page.getByTestId('RfqPayment/method').click();
  await page.getByTestId('Method/card/4242').click();
  await page.getByTestId('MethodConfirm').click();
  await page.getByTestId('RfqPayment/continue').click();
  await page.getByTestId('RfqConfirm/method').getByText('4242').waitFor();
  await page.getByTestId('CardCvv').fill('123');
}

/**
 * Opening the address loads the app anew, so whatever a guest has frozen has to outlast the page's
 * memory. The helper ends once the PIN has been made.
 */
async function signInAfterReload(page: Page, email: string) {
  await page.goto('/auth/login');
  await page.getByTestId('LoginEmail').fill(email);
  await page.getByTestId('LoginPassword').fill('Demo-2468');
  await page.getByTestId('LoginSubmit').click();
  await pinCreate(page);
}

test('a guest of the campaign freezes 100 EUR, signs in, and gets that BTC after the price has moved', async () => {
  await session.control('price', { ticker: 'BTC', price: '100000' });
  const page = await phoneOpen(session, CAMPAIGN);
  const promised = await freeze(page);
  await page.getByTestId('AuthLanding').waitFor();

  // BTC gets dearer between freezing and paying. A quote worked out anew would give less than was
  // promised, so the equal amount at the end shows that the frozen one was kept.
  await session.control('price', { ticker: 'BTC', price: '125000' });
  await signInAfterReload(page, NEWCOMER);
  await page.getByTestId('Tab/Convert').click();
  await page.getByTestId('Convert').getByTestId('RfqQuoteBanner').click();

  await cardConfirmOpen(page);
  // Two quick presses must buy once. A second purchase would make the balance differ from the
  // promised amount.
  await page.getByTestId('RfqConfirm/pay').dblclick();
  await page.getByTestId('RfqSuccessModal').getByText(promised).waitFor();
  expect(`${balanceOf(NEWCOMER, 'BTC')} BTC`).toBe(promised);
});

test('a guest who came by a plain link is led to the quote, despite a slow clock and a lost answer', async () => {
  // The exchange goes three minutes ahead, which makes the phone the slow one.
  await session.control('clock', { advance: 3 * MINUTE });
  await session.control('price', { ticker: 'BTC', price: '100000' });
  const page = await phoneOpen(session, '/rfq');
  const promised = await freeze(page);
  await page.getByTestId('AuthLanding').waitFor();
  // A lower price would make a new quote show more BTC than was promised, so the figure tells
  // which quote the app opened. The quote is created, but the phone doesn't get the answer and has
  // to find its way there all the same.
  await session.control('price', { ticker: 'BTC', price: '90000' });
  const path = '/v2/convert/rfq/quote';
  await session.control('fault', { path, method: 'POST', isAnswerLost: true });
  await signInAfterReload(page, NEWCOMER);
  await page.getByTestId('Rfq/receiveAmount').getByText(promised).waitFor();
});

test('a guest whose account isn’t eligible is told why, but not before the PIN is made', async () => {
  const page = await phoneOpen(session, '/rfq');
  await freeze(page);
  await page.getByTestId('AuthLanding').waitFor();
  // The helper goes through the PIN screens first. Were the refusal shown earlier, it would stand
  // in the way of those steps.
  await signInAfterReload(page, 'family@korvex.test');
  await page.getByTestId('RfqIneligibleModal').getByText('for new accounts').waitFor();
});

test('a quote is there once it is frozen, also on a slow line, and is paid by Zen once that is linked', async () => {
  const page = await phoneSignedIn(session, '/rfq', NEWCOMER);
  await page.getByTestId('AmountChip/100').waitFor();
  const path = '/v2/convert/rfq/quote';
  // Longer than the app waits before it goes on, and also where an event has it read twice.
  await session.control('fault', { path, method: 'GET', delay: 7_000, times: 2 });
  await freeze(page);
  // Takes the first part of the payment screen to appear, whatever it is. It has to be the choice
  // of method; another state would mean that the app showed the screen before it had read the
  // quote.
  const shown = page
    .getByTestId('RfqPayment')
    .getByTestId(/^RfqPayment\//)
    .first();
  expect(await shown.getAttribute('data-testid')).toBe('RfqPayment/method');
  await page.getByTestId('RfqPayment/method').click();
  await page.getByTestId('Method/ZEN').click();
  await page.getByTestId('MethodConfirm').click();
  await page.getByTestId('RfqPayment/continue').getByText('Link your Zen wallet').click();
  await page.getByTestId('ZenPhone').fill('+370 612 34567');
  // The approval opens in a page of its own. The wait is started before the submit, since the page
  // could otherwise open unnoticed.
  const opening = page.context().waitForEvent('page');
  await page.getByTestId('PaymentZenAccount').getByTestId('Submit').click();
  await (await opening).getByRole('button', { name: 'Approve' }).click();
  await page.getByTestId('ZenContinue').click();

  await page.getByTestId('RfqPayment/continue').getByText('Continue').click();
  await page.getByTestId('RfqConfirm/pay').click();
  const told = await page.getByTestId('RfqSuccessModal').getByText('You bought').innerText();
  expect(told).toBe(`You bought ${balanceOf(NEWCOMER, 'BTC')} BTC`);
});

test('a quote from a plain link survives a declined payment whose answer is lost, until it is cancelled', async () => {
  const page = await phoneSignedIn(session, '/rfq', NEWCOMER);
  await freeze(page);
  await cardConfirmOpen(page);

  const payPath = '/v2/convert/rfq/quote/pay';
  await session.control('payment-hold', { email: NEWCOMER, isOn: true });
  await session.control('fault', { path: payPath, method: 'POST', isAnswerLost: true });
  // The listener is set up together with the click, so the failed request can't slip by. The bank
  // declines only after that, which means the app must learn of it by another way than the answer
  // to its payment.
  await Promise.all([
    page.waitForEvent('requestfailed', (request) => request.url().endsWith(payPath)),
    page.getByTestId('RfqConfirm/pay').click(),
  ]);
  await session.control('payment-decline', { email: NEWCOMER });
  await page.getByRole('alert').getByText('Your bank declined the payment').first().waitFor();

  // The declined quote is still there and can be paid again. This second attempt runs into the
  // cancellation, after which no BTC may have arrived.
  await session.control('rfq-auto-cancel', { email: NEWCOMER, reason: 'no_payment_methods' });
  await page.getByTestId('RfqConfirm/pay').click();
  await page.getByTestId('RfqAutoCancelModal').getByTestId('Close').click();
  await page.getByTestId('RfqPayment/auto_cancelled').waitFor();
  expect(balanceOf(NEWCOMER, 'BTC')).toBe('0');
});

test('the last five minutes and the expiry are each announced on whatever screen is open', async () => {
  const page = await phoneSignedIn(session, CAMPAIGN, NEWCOMER);
  await page.getByTestId('RfqFreeze').waitFor();
  const { clock, product } = session.exchange.exchange;
  // The time is in seconds and lies 56 minutes back, so the quote is already in its last five
  // minutes. Another five make 61, which is past its end.
  const frontQuoteCreatedAt = clock.seconds() - 56 * 60;
  const wish = { amount: '100', from: 'EUR', frontQuoteCreatedAt, to: 'BTC' };
  await page.getByTestId('AmountChip/100').waitFor();
  // The quote is made on the exchange, past the open app, so the warning has to reach a screen
  // that didn't ask for it.
  product(Offers).create(accountOf(NEWCOMER), wish);
  await page.getByTestId('RfqWarningModal').getByTestId('Close').click();

  await session.control('clock', { advance: 5 * MINUTE });
  await page.getByTestId('RfqExpiredModal').getByTestId('Confirm').click();
  await page.getByTestId('TabPage-buy').waitFor();
});
