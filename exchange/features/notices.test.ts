/** @jest-environment node */
import { DAY } from '../engine/clock';
import { CONFIRMING_TIME } from '../engine/money/Deposits';
import type { Balances } from '../engine/seeding';
import { TestBrowser } from '../TestBrowser';
import { testExchangeStart } from '../testExchange';
import { CreditLines } from './borrow/creditLines';
import { SubAccounts } from './subAccounts/SubAccounts';

/**
 * The tests can share one address because each starts an exchange of its own.
 */
const email = 'ann@korvex.test';

/** Ann is signed in on a phone, whose pushes are kept. */
async function phoneStart(balances: Balances = {}) {
  const started = await testExchangeStart();
  const { control, exchange, url } = started;
  await control('account-add', { email, balances });
  const account = exchange.accounts.byEmail(email)!;
  // Every call makes another phone with its own push token and session, so a test can sign the
  // same person in twice.
  const phoneOpen = async () => {
    const token = exchange.pushes.register();
    const phone = new TestBrowser(url, { 'notification-token': token });
    await phone.post('/__control/sign-in', { email });
    await phone.user();
    const pushes: unknown[] = [];
    exchange.pushes.connect(token, ({ data, notification }) => {
      // A push that carries an event is kept as the bare event name, such as "session_terminated".
      // Other pushes are kept as a pair of title and route, where a missing route shows as
      // undefined.
      pushes.push(data?.event ?? [notification?.title, data?.route]);
    });
    // The array itself is attached, not a copy, so pushes that arrive later appear in it too.
    return Object.assign(phone, { pushes });
  };
  return { ...started, account, phone: await phoneOpen(), phoneOpen };
}

test('its owner hears of a login in their language, and a new password leaves their phone alone', async () => {
  const { account, control, demo, phone, phoneOpen } = await phoneStart();
  // The language has to be set before the second sign-in, since that sign-in causes the notice
  // whose Ukrainian title is expected.
  account.language = 'uk';
  const thief = await phoneOpen();
  expect(phone.pushes).toEqual([['Новий вхід', 'korvex://settings/sessions']]);

  // Whoever holds a phone may silence the others, but not the e-mails.
  await thief.post('/v2/notifications', { notifications: [{ name: 'security', active: false }] });
  // Both passwords are sealed by the phone that sends them, and the confirmation reuses the same
  // sealed value as the new password.
  const newPassword = await phone.seal('Lime-tree-9');
  const oldPassword = await phone.seal(demo.password);
  const change = { newPassword, oldPassword, passwordConfirmation: newPassword };
  expect((await phone.post('/api/v1/encryption/change-password', change)).status).toBe(200);
  // The e-mail arrives although the second phone has just switched off the "security" kind.
  expect((await control('mail', { email }))?.subject).toBe('Пароль змінено');
  // The other phone hears only that its session ended. Its user request then brings an empty list,
  // while the phone that changed the password is still signed in.
  expect(thief.pushes).toEqual(['session_terminated']);
  expect([await thief.user(), (await phone.user()).email]).toEqual([[], email]);
});

type Started = Awaited<ReturnType<typeof phoneStart>>;

/** Ann owes 1 ETH, backed by 5,000 USDT. */
const loanAt =
  (price: string) =>
  async ({ control, phone }: Started) => {
    // The loan is taken while ETH costs 2,000, a debt of 40% of the 5,000 USDT. The price rises
    // only afterwards: at 4,300 the debt is 86% and brings the margin call, at 4,600 it is 92% and
    // the collateral is sold.
    await control('price', { ticker: 'ETH', price: '2000' });
    const loan = { amount: '1', from: 'margin', ticker: 'ETH', to: 'main', withBorrow: 1 };
    await phone.post('/v2/balances/transfer', loan);
    await control('price', { ticker: 'ETH', price });
  };

async function positionFall({ account, control, exchange }: Started) {
  const market = 'LTC_PERP';
  // One deep level on both sides at the same price, so that an order of 400 fills there in full.
  const offers = (price: string) =>
    control('book', { market, book: { asks: [[price, '999']], bids: [[price, '999']] } });
  const deal = (price: string) =>
    control('deals', { market, deals: [{ amount: '1', price, type: 'sell' }] });
  await offers('100');
  await deal('100');
  const { markets, trading } = exchange;
  const order = { account, mode: 'futures', kind: 'market', isBuy: true } as const;
  const found = markets.find(market)!;
  // The amount is counted in whole steps, hence the power of ten. Buying 400 at 100 and falling to
  // 88 loses 12 × 400 = 4,800, nearly all of the 5,000 USDT in the margin wallet.
  trading.place({ ...order, market: found, amount: 400 * 10 ** found.stockPrecision });
  await offers('88');
  await deal('88');
}

// Each row gives the expected title, the expected route and the event that should cause the push.
// The events get the whole started exchange, and some of them act through the signed-in phone.
test.each<[string, string, (started: Started) => unknown]>([
  ['Margin call', 'korvex://borrow/active/ETH', loanAt('4300')],
  [
    'Collateral sold for your ETH loan',
    'korvex://history?tab=collateral&subTab=borrow',
    loanAt('4600'),
  ],
  [
    'LTC-PERP position liquidated',
    'korvex://history?tab=collateral&subTab=collateralPositions',
    positionFall,
  ],
  [
    'Margin call',
    'korvex://institutional-loan',
    ({ account, control, exchange }) => {
      // The credit line has to exist before its loan-to-value can be set.
      exchange.product(CreditLines).open(account, '1000');
      return control('credit-line-ltv', { email, ltv: '0.71' });
    },
  ],
  [
    'Deposit received',
    expect.stringMatching(/^korvex:..history.deposit./),
    async ({ control }) => {
      // Sending alone is not enough: the deposit is credited only after its confirmations, so the
      // clock is moved on by that time.
      await control('deposit', { email, ticker: 'USDT', amount: '50' });
      await control('clock', { advance: CONFIRMING_TIME });
    },
  ],
  [
    'Earn payout',
    'korvex://lending?type=active',
    async ({ control, phone }) => {
      const invest = '/v2/smart/flex-plans/investments/USDT/invest';
      // The 500 comes out of the 1,000 USDT in the main wallet, and a day later the payout falls
      // due.
      await phone.post(invest, { amount: '500', withReinvest: true });
      await control('clock', { advance: DAY });
    },
  ],
  [
    'USDT deposits are back',
    'korvex://deposit/USDT?network=BEP20',
    async ({ control, phone }) => {
      const network = { ticker: 'USDT', network: 'BEP20' } as const;
      const path = '/v2/deposit-withdraw-change/subscribe';
      // The subscription comes before the network is opened, because the push answers that change.
      await phone.post(path, { ...network, type: 'deposit' });
      await control('network', { ...network, isDepositable: true });
    },
  ],
  [
    'Verification not passed',
    'korvex://kyc',
    ({ control }) => control('kyc-tier', { email, status: 'rejected' }),
  ],
])('%s: the push comes once and leads to %s', async (title, route, happen) => {
  // One set of balances serves all the rows: the main wallet pays for the investment, the margin
  // wallet backs the loan and the position.
  const started = await phoneStart({ main: { USDT: '1000' }, margin: { USDT: '5000' } });
  await happen(started);
  // Two more beats give the markets' listeners the chance to repeat themselves; the list must
  // still hold a single push.
  const { beat } = started.exchange.markets;
  beat.emit();
  beat.emit();
  expect(started.phone.pushes).toEqual([[title, route]]);
});

test('what happens to a sub-account that nobody signs in to is told to its main account, in its language', async () => {
  const { account, control, exchange, phone } = await phoneStart();
  // Nobody signs in as the sub-account, so only the main account's phone can show the notice.
  const { email: desk } = exchange.product(SubAccounts).create(account, { alias: 'Desk' }).account;
  await phone.post('/v2/lang/ua');
  await control('deposit', { email: desk, ticker: 'USDT', amount: '50' });
  await control('clock', { advance: CONFIRMING_TIME });
  // The alias is put before the title to tell whose deposit it was, and this push carries no
  // route.
  expect(phone.pushes).toEqual([['Desk: Поповнення зараховано', undefined]]);
});
