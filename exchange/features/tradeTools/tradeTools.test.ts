/** @jest-environment node */
import { DAY } from '../../engine/clock';
import { testExchangeStart } from '../../testExchange';

/**
 * The grid sends `GRID` below four equal buys at 40, 30, 20 and 10, worth about 100 USDT together.
 * `start` gives 110, so the valid grid fits and a test can spoil one term at a time.
 */
const GRID = '/v2/trade/grid';
const ALERTS = '/v2/trade/price_alerts';
const market = 'LTC_USDT';
const grid = {
  amount: '4.0003',
  gridMode: 'arithmetic',
  gridSize: 4,
  lowerPrice: '10',
  market,
  marketType: 'spot',
  side: 2,
  upperPrice: '40',
};

/**
 * Gives each test an exchange of its own, with Ann signed in beside `me`. The book is emptied so
 * that a grid's buys rest, with no ask to fill them.
 */
async function start() {
  const started = await testExchangeStart();
  const { control, exchange, signIn } = started;
  const ann = await signIn('ann@korvex.test', { margin: { USDT: '10' }, spot: { USDT: '110' } });
  await control('book', { market, book: { asks: [], bids: [] } });
  const notices = () => exchange.inbox.of(ann.account).filter(({ tab }) => tab === 'trade');
  const dealAt = async (...prices: string[]) => {
    // The prices have to be played in order, because an alert compares each one with what came
    // before.
    for (const price of prices) {
      await control('book', { market, book: { asks: [[price, '1']], bids: [] } });
      await control('deals', { market, deals: [{ amount: '1', price, type: 'buy' }] });
    }
    await ann.get(ALERTS);
  };
  return { ...started, ann, dealAt, notices };
}

// The amount is split evenly, rounded down to four decimals, and the last order takes the
// remainder: 4.0003 / 4 gives 1 three times, then 1.0003. A geometric grid multiplies by a fixed
// factor, here √(40 / 10) = 2, which gives 10, 20 and 40. Buys leave out the top price and run
// downwards; sells leave out the bottom one and run upwards.
test.each([
  [{}, ['40 1', '30 1', '20 1', '10 1.0003']],
  [{ gridMode: 'geometric', gridSize: 2 }, ['20 2.0001', '10 2.0002']],
  [{ gridMode: 'geometric', gridSize: 2, side: 1 }, ['20 2.0001', '40 2.0002']],
])('a grid with %j plans %j', async (change, planned) => {
  const { me } = await testExchangeStart();
  const { data } = await me.post(`${GRID}/preview`, { ...grid, ...change });
  const orders: { amount: string; price: string }[] = data;
  expect(orders.map(({ amount, price }) => `${price} ${amount}`)).toEqual(planned);
});

test('a grid is placed whole or not at all', async () => {
  const { ann, exchange } = await start();
  const futures = { market: 'LTC_PERP', marketType: 'futures' };
  const most = await ann.get('/v2/trade/margin/max-amount?marketTrade=LTC_PERP&side=2&price=40');
  // All cases share one account, so each must leave no trace. With 4.8 an order is 1.2 LTC: three
  // cost 108 of the 110 USDT, and only the fourth is too much. In futures each order is about
  // three quarters of the largest allowed at 40, so it is the sum that fails.
  for (const [change, refusal] of [
    [{ amount: '4.8' }, { status: 422 }],
    [
      { ...futures, amount: String(Math.floor(most.amount * 3)) },
      { errors: { amount: [expect.any(String)] } },
    ],
    [{ amount: '1' }, { code: 11, errors: { amount: [expect.any(String)] } }],
    [{ gridSize: 101 }, { errors: { gridSize: [expect.any(String)] } }],
  ] as const) {
    expect(await ann.post(GRID, { ...grid, ...change })).toMatchObject(refusal);
    expect(exchange.trading.orders(ann.account)).toEqual([]);
    expect(ann.balance('USDT', 'spot')).toBe('110');
  }
});

test('only its owner cancels a grid, and "only if empty" spares one with orders', async () => {
  const { ann, me } = await start();
  const extGridId = (await ann.post(GRID, grid)).data.externalId;
  expect((await me.post(`${GRID}/cancel`, { extGridId })).status).toBe(404);
  expect((await ann.post(`${GRID}/cancel`, { extGridId, onlyEmpty: true })).status).toBe(422);
  await ann.post(`${GRID}/cancel`, { market });
  expect((await ann.get(`${GRID}?market=${market}`)).data).toEqual([]);
  // The same request got 422 while the four buys were resting. With them gone it succeeds, even on
  // a grid that is cancelled already.
  expect((await ann.post(`${GRID}/cancel`, { extGridId, onlyEmpty: true })).status).toBe(200);
});

// A rise to exactly 110 counts, but a fall to exactly 90 isn't below it. A lasting alert fires
// again only after the price has gone back: 112 after 110 is silent, 111 after 100 isn't.
// `reached` works in both directions, so 80 and then 95 both cross 90. A percentage is measured
// from the price of the last firing: 110 is 10% over 100, 120 only 9% over 110, and 121 is 10%
// again.
test.each([
  [{ type: 'risen_to', price: '110', periodicity: 'once' }, ['111', '100', '111'], 1],
  [{ type: 'risen_to', price: '110', periodicity: 'forever' }, ['110', '112', '100', '111'], 2],
  [{ type: 'risen_to', price: '110', periodicity: 'once_per_day' }, ['111', '100', '111'], 1],
  [{ type: 'dropped_below', price: '90', periodicity: 'once' }, ['90'], 0],
  [{ type: 'reached', price: '90', periodicity: 'forever' }, ['80', '85', '95'], 2],
  [{ type: 'percentage_rise', percentage: '10', periodicity: 'forever' }, ['110', '120', '121'], 2],
])('from 100, the alert %j fires on %j %d times', async (alert, prices, count) => {
  const { ann, dealAt, notices } = await start();
  await dealAt('100');
  await ann.post(ALERTS, { market, ...alert });
  await dealAt(...prices);
  expect(notices()).toHaveLength(count);
});

test('an alert that is switched off is used up without a word', async () => {
  const { ann, dealAt, notices } = await start();
  await dealAt('100');
  await ann.post(ALERTS, { market, periodicity: 'once', price: '110', type: 'reached' });
  // The price goes past 110 next, so only this switch keeps the inbox empty.
  await ann.post('/v2/notifications', { notifications: [{ active: false, name: 'price_alert' }] });
  await dealAt('120');
  expect(notices()).toEqual([]);
});

test.each([
  ['stop_market', { activationPrice: '95' }],
  ['market', { stopLoss: '95' }],
])(
  'a %s order whose stop finds too few offers tells so once, and when it is filled',
  async (kind, stop) => {
    const { ann, control, exchange, notices } = await start();
    const book = async (price: string, amount: string) => {
      await control('book', {
        market: 'LTC_PERP',
        book: { asks: [['100', '9']], bids: [[price, amount]] },
      });
      await control('deals', {
        market: 'LTC_PERP',
        deals: [{ amount: '0.1', price, type: 'sell' }],
      });
    };
    await book('99', '9');
    const terms = { market: 'LTC_PERP', side: 2 };
    // For `market` the stop loss is part of the buy itself; for `stop_market` a second order, on
    // the selling side, carries the trigger.
    await ann.post('/v2/trade/futures/market', { ...terms, amount: '0.3', ...stop });
    if (kind !== 'market')
      await ann.post(`/v2/trade/futures/${kind}`, { ...terms, amount: '0.3', side: 1, ...stop });
    // At 95 the bids can't take all of the 0.3 LTC. At 94 there is 0.1 for the 0.2 still left,
    // which is short again but brings no second notice. At 93 there is room for the rest.
    await book('95', '0.2');
    await book('94', '0.1');
    await book('93', '9');
    expect(exchange.trading.collateral.list(ann.account)).toEqual([]);
    const texts = notices().map(({ text }) => text);
    expect(texts.sort()).toEqual([
      expect.stringContaining('0.2 LTC left to sell'),
      expect.stringContaining('sold 0.3 LTC'),
    ]);
  },
);

test('whoever loses more than their collateral is told what they owe, and where to repay it', async () => {
  const { ann, control, exchange, notices } = await start();
  const dealAt = async (price: string) => {
    const offer = [price, '9'] as const;
    const market = 'LTC_PERP';
    // Bid and ask share one price, so the buy fills at exactly 100 and the forced sale at exactly
    // 50; a spread would change the debt.
    await control('book', { market, book: { asks: [[...offer]], bids: [[...offer]] } });
    await control('deals', { market, deals: [{ amount: '0.1', price, type: 'sell' }] });
  };
  await dealAt('100');
  await ann.post('/v2/trade/futures/market', { amount: '0.9', market: 'LTC_PERP', side: 2 });
  expect(notices()).toEqual([]);
  await dealAt('50');
  // Of 10 USDT, 0.9 LTC have lost 45, and two fees of 0.055 % were paid: 0.0495 and 0.02475.
  const { borrowed } = exchange.ledger.holding(ann.account, 'margin', 'USDT');
  expect(borrowed.toFixed()).toBe('35.07425');
  expect(notices()).toContainEqual(
    expect.objectContaining({
      route: 'korvex://borrow/active/USDT',
      title: 'You owe 35.07425 USDT',
    }),
  );
});

test('whoever trades on other collateral is told of a debt again only when it has doubled', async () => {
  const { ann, control, exchange, notices } = await start();
  // The bitcoin covers the losses, so the USDT balance can sink below zero while trading goes on.
  exchange.ledger.credit(ann.account, 'margin', 'BTC', '1', { kind: 'gift', id: 1 });
  const market = 'LTC_PERP';
  const order = { amount: '1', market };
  for (let round = 0; round < 10; round += 1) {
    await control('book', { market, book: { asks: [['100', '9']], bids: [['90', '9']] } });
    await ann.post('/v2/trade/futures/market', { ...order, side: 2 });
    await ann.post('/v2/trade/futures/market', { ...order, side: 1, reduceOnly: true });
  }
  // Newest first. A round costs 10 plus about 0.10 in fees, so rounds 1, 2, 4 and 8 leave debts of
  // about 0.10, 10.21, 30.42 and 70.84. Rounds 3 (20.31) and 7 (60.73) stay just short of twice
  // the last debt told, and round 10 ends near 91, well below 141.
  const debts = notices().filter(({ title }) => title.startsWith('You owe'));
  // Each round loses about 10, and the first one the 10 that were there.
  expect(debts.map(({ title }) => Math.round(parseFloat(title.slice(8))))).toEqual([71, 30, 10, 0]);
});

test('alerts fire when the clock jumps, without the market living through each minute', async () => {
  const { control, exchange, me } = await testExchangeStart();
  for (const type of ['percentage_rise', 'percentage_drop']) {
    await me.post(ALERTS, { market, percentage: '3', periodicity: 'once', type });
  }
  await control('clock', { advance: 365 * DAY });
  exchange.markets.beat.emit();
  const titles = exchange.inbox.of(me.account).map(({ title }) => title);
  expect(titles).toContainEqual(expect.stringMatching(/^LTC\/USDT is (up|down) 3%$/));
  // No market may have a guest because of an alert, or the year would be played through minute by
  // minute.
  expect(exchange.markets.list.filter((each) => exchange.markets.floor(each).guests)).toEqual([]);
});

test('a TradFi position opens only with the current consent, and closes without', async () => {
  const { control, signIn } = await testExchangeStart();
  const ann = await signIn('ann@korvex.test', { margin: { USDT: '1000' } });
  const order = async (more: object) => {
    const body = { amount: '0.01', market: 'XAU_PERP', side: 2, ...more };
    return (await ann.post('/v2/trade/futures/market', body)).status;
  };
  expect(await order({})).toBe(403);
  await ann.post('/v2/consents/tradfiMarketsRisk', { accepted: true, version: 1 });
  expect(await order({ amount: '0.02' })).toBe(200);
  await control('tradfi-disclaimer-raise', undefined);
  expect(await order({})).toBe(403);
  // Ann holds 0.02, so selling 0.03 would also open a short of 0.01 and needs the consent. The two
  // sales of 0.01 after it only shrink the position to nothing.
  expect(await order({ amount: '0.03', side: 1 })).toBe(403);
  expect(await order({ side: 1 })).toBe(200);
  expect(await order({ reduceOnly: true, side: 1 })).toBe(200);
});
