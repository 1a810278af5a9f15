/** @jest-environment node */
import { DAY, MINUTE, secondsOf } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import { exchangeMake } from '../../engine/Exchange';
import { unitsFloor } from '../../engine/market/units';
import { Features } from '../../features';
import { testExchangeStart } from '../../testExchange';
import { CreditLines } from '../borrow/creditLines';
import { Conversions } from '../convert/Conversions';
import { FixedEarn } from '../earn/FixedEarn';
import { KxtProgramme } from '../kxt/KxtProgramme';
import { Portfolios } from './Portfolios';

const PATH = '/v2/finance/analysis';

test('a profit is the move of prices since the money came; coming, moving and going are none', async () => {
  const { control, exchange, signIn } = await testExchangeStart();
  const { clock, deposits, ledger, prices, transfers, withdrawals } = exchange;
  const { account } = await signIn('ann@korvex.test', { main: { USDT: '1000' } });
  // The next UTC midnight, so that whole day numbers fall on the chart's points.
  const start = (Math.floor(clock.now() / DAY) + 1) * DAY;
  const onDay = (day: number, act: () => unknown) => clock.at(start + day * DAY, act);
  const price = (day: number) => prices.priceAt('BTC', (start + day * DAY) / 1000);
  const btc = { account, ticker: 'BTC' };
  // Funds of bots lie outside the total, so this stake leaves the portfolio like a withdrawal,
  // without counting as a loss.
  const stake = { from: 'main', to: 'bots', ticker: 'USDT', amount: '400' } as const;

  onDay(0.5, () => deposits.credit({ ...btc, amount: '2' }));
  onDay(1.2, () => transfers.make({ ...btc, amount: '1', from: 'main', to: 'margin' }));
  onDay(1.5, () => withdrawals.debit({ ...btc, amount: '0.5' }));
  onDay(2.5, () => ledger.move(account, { ...stake, record: { kind: 'bot', id: 1 } }));
  // Falls exactly on the last moment, and a standing counts only what came before it, so the 77
  // must not show up.
  onDay(3, () => deposits.credit({ account, ticker: 'USDT', amount: '77' }));
  await control('clock', { advance: 5 * DAY });
  const ann = await signIn('ann@korvex.test');
  // The last second of the range is the one before midnight of day 3, yet the closing standing is
  // that of the midnight itself.
  const range = `from=${start / 1000}&to=${(start + 3 * DAY) / 1000 - 1}`;

  const chart = await ann.get(`${PATH}/chart/pnl?${range}`);
  // 1.5 BTC stay from day 0.5 to day 3; the 0.5 withdrawn earned only until day 1.5.
  const profit = 1.5 * (price(3) - price(0.5)) + 0.5 * (price(1.5) - price(0.5));
  expect(Number(chart.pnl)).toBeCloseTo(profit, 4);
  // The capital is the opening 1000 plus the most brought in, 2 BTC at their price on arrival.
  // Later outflows don't lower it.
  expect(Number(chart.percent)).toBeCloseTo((100 * profit) / (1000 + 2 * price(0.5)), 1);
  expect(chart.points).toMatchObject(
    [0, 1, 2, 3].map((day) => ({ timestamp: secondsOf(start + day * DAY) })),
  );

  const trend = (type: string) => ann.get(`${PATH}/chart/equity-trend?${range}&type=${type}`);
  // The amount is the change since the start: 1000 USDT less the stake of 400 plus 1.5 BTC, minus
  // the opening 1000.
  expect(Number((await trend('total')).amount)).toBeCloseTo(1.5 * price(3) - 400, 4);
  expect(Number((await trend('collateral')).amount)).toBeCloseTo(price(3), 4);
});

test('closed positions make the collateral’s profit, market by market, and fills the volume', async () => {
  const { control, exchange, signIn } = await testExchangeStart();
  const { clock, markets, trading } = exchange;
  const ann = await signIn('ann@korvex.test', { margin: { USDT: '5000' } });
  const from = secondsOf(clock.now());
  const market = markets.find('ETH_PERP')!;
  for (const [price, isBuy] of [
    ['3000', true],
    ['3100', false],
  ] as const) {
    await control('price', { ticker: 'ETH', price });
    // The makers need a moment to follow.
    await control('clock', { advance: MINUTE });
    const amount = unitsFloor('1', market.stockPrecision);
    trading.place({ account: ann.account, market, mode: 'futures', kind: 'market', isBuy, amount });
  }
  const gained = new Decimal(ann.balance('USDT', 'margin')).minus(5000).toFixed();
  // One ETH bought at 3000 and sold at 3100 earns about 100 before fees and spread.
  expect(Number(gained)).toBeGreaterThan(80);

  const pnl = async (path: string) => (await ann.get(`${PATH}/chart/${path}?from=${from}`)).pnl;
  expect(await pnl('collateral-pnl')).toBe(gained);
  // The position is closed by now, so its market comes from what Portfolios noted while it was
  // open.
  expect(await pnl('collateral-pnl/ETH_PERP')).toBe(gained);
  expect(await pnl('collateral-pnl/BTC_PERP')).toBe('0');
  expect(await pnl('pnl')).toBe(gained);
  // The second period begins 999 seconds on, after the close, so the gain belongs to the first
  // alone.
  const periods = `from[]=${from}&from[]=${from + 999}`;
  expect(await ann.get(`${PATH}/total-pnl?type=collateral&${periods}`)).toMatchObject({
    0: { pnl: gained },
    1: { pnl: '0' },
  });

  const { futures, spot } = await ann.get(`${PATH}/volumes/total?from=${from}`);
  // Buying at 3000 and selling at 3100 makes 6100 of volume. Market orders take, hence no maker
  // volume.
  expect(Math.abs(futures.taker - 6100)).toBeLessThan(10);
  expect([futures.maker, spot]).toEqual(['0', { maker: '0', taker: '0' }]);
});

test('a spread and the fee of an unhold are losses; money that is bought, lent or locked is none', async () => {
  const { control, exchange, signIn } = await testExchangeStart();
  const { clock, deposits, product } = exchange;
  await control('price', { ticker: 'KXT', price: '30' });
  const ann = await signIn('ann@korvex.test', { main: { KXT: '100', USDT: '2000' } });
  const { account } = ann;
  const from = secondsOf(clock.now());
  const pnl = async () => Number((await ann.get(`${PATH}/chart/pnl?from=${from}`)).pnl);

  // None of these five steps may show as profit: each brings, moves or locks money. The 5 KXT
  // bought raise the worth by 150, and the same 150 is subtracted as brought in.
  deposits.credit({ account, ticker: 'KXT', amount: '5', type: 'crypto_buy' });
  product(CreditLines).open(account, '9000');
  product(FixedEarn).open(account, { id: 'usdt-90', amount: '1000', rateBandVersion: 1 });
  product(KxtProgramme).hold(account, '100');
  await control('bonus', { email: 'ann@korvex.test', amount: '20' });
  expect(await pnl()).toBe(0);

  product(KxtProgramme).unhold(account, '10', true);
  // The early unhold costs 30 USDT, which is 1 KXT at the fixed price, a tenth of the 10 unheld.
  // Its record is a withdrawal, yet it has to count as a loss.
  expect(await pnl()).toBe(-30);

  const conversions = product(Conversions);
  const terms = conversions.estimate({ from: 'KXT', to: 'USDT', direction: 'from', amount: '10' });
  conversions.book(account, terms, 'main');
  // The 10 KXT are worth 300, and the spread takes 0.6 of it, or 0.2%.
  expect(await pnl()).toBe(-30.6);
});

test('the interest of a plan is a gain', async () => {
  const { control, exchange, signIn } = await testExchangeStart();
  const { account } = await signIn('ann@korvex.test', { main: { USDT: '1000' } });
  const from = secondsOf(exchange.clock.now());
  const plan = { id: 'usdt-30', amount: '1000', rateBandVersion: 1 };
  const { interest } = exchange.product(FixedEarn).open(account, plan);
  // By then the plan has ended and the principal is back, so the interest is all that the worth
  // has gained.
  await control('clock', { advance: 31 * DAY });

  const ann = await signIn('ann@korvex.test');
  expect((await ann.get(`${PATH}/chart/pnl?from=${from}`)).pnl).toBe(interest.toFixed());
});

test('the demo account has traded in every way, and nothing of that is open or owed', async () => {
  const { exchange, guest, me } = await testExchangeStart();
  const { futures, margin, spot } = await me.get(`${PATH}/volumes/total`);
  for (const { taker } of [futures, margin, spot]) expect(Number(taker)).toBeGreaterThan(0);
  expect((await me.get(`${PATH}/chart/collateral-pnl/BTC_PERP`)).pnl).not.toBe('0');
  expect(exchange.trading.collateral.list()).toEqual([]);
  expect(exchange.ledger.holding(me.account, 'margin', 'USDT').borrowed.toFixed()).toBe('0');

  expect((await guest.get(`${PATH}/chart/pnl`)).status).toBe(401);
  expect((await me.get(`${PATH}/chart/pnl?from=9&to=5`)).status).toBe(422);
});

test('balances, the VIP programme and analytics count the same money, and none that is locked', async () => {
  const { exchange, me } = await testExchangeStart();
  const { currencies, markets } = exchange;
  const balances = (await me.get('/v2/balances')).data;
  const worth = (part: 'bots' | 'locked' | 'total') =>
    Decimal.sum(
      ...currencies
        .filter(({ kind }) => kind !== 'demo')
        .map(({ ticker }) => new Decimal(balances[ticker][part]).times(markets.rate(ticker))),
    );
  // Without locked money the comparisons below could not tell whether it is wrongly counted.
  expect(worth('locked').gt(0)).toBe(true);
  const { balance } = (await me.get('/v2/memberships/info')).data;
  const { points } = await me.get(`${PATH}/chart/equity-trend`);
  // Prices may move between the answers.
  expect(Number(balance)).toBeCloseTo(worth('total').toNumber(), -2);
  // A precision of -2 allows a difference below 50. The bots' funds are taken off, as the trend
  // leaves them out.
  expect(Number(points.at(-1).balance)).toBeCloseTo(
    worth('total').minus(worth('bots')).toNumber(),
    -2,
  );
});

// Just after midnight, and in a month of steady falls.
test.each(['2027-01-01T00:00:01Z', '2027-05-11T13:24:00Z'])(
  'the demo account has had a good day and month when the exchange starts at %s',
  (start) => {
    // Set before the exchange is made, so that its clock and the seeded history start from this
    // moment.
    jest.useFakeTimers({ now: new Date(start) });
    const { clock, demo, product } = exchangeMake(
      { email: 'a@b.test', password: 'Secret-1' },
      new Features().seeds(),
    );
    const midnight = Math.floor(clock.now() / DAY) * DAY;
    for (const from of [midnight, midnight - 29 * DAY]) {
      // One millisecond is added because a standing leaves out entries at its own moment. The
      // first one only sets the opening worth.
      const [, now] = product(Portfolios).standings(demo.main, 'total', [from, clock.now() + 1]);
      expect(now!.profit.toNumber()).toBeGreaterThan(0);
    }
    jest.useRealTimers();
  },
);
