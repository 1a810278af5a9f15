/** @jest-environment node */
import { DAY, HOUR, MINUTE, secondsOf } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import { testExchangeStart } from '../../testExchange';
import { type Interval, momentAfter, scheduleChange } from './schedule';

const PLANS = '/trading-automation/auto-invest';
const BUNDLES = '/trading-automation/bundles';

/**
 * Puts the same USDT sum in both the main and the spot wallet, because bundles pay from main and
 * these auto-invest plans from spot. It also accepts the terms of both products, without which a
 * new plan is refused.
 */
async function investorStart(USDT = '1000') {
  const started = await testExchangeStart();
  const { control, exchange, signIn } = started;
  const ann = await signIn('ann@korvex.test', { main: { USDT }, spot: { USDT } });
  // The clock counts milliseconds and the API takes seconds. The hour is counted from the moment
  // of the call, so a body built after the clock has moved still starts in the future.
  const inAnHour = () => secondsOf(exchange.clock.now() + HOUR);
  // A valid body to vary: `more` comes last and replaces any field. The first purchase is an hour
  // ahead, so after n whole days exactly n purchases have come due, at 1, 25, 49 hours and so on.
  const daily = (more = {}) => ({
    amount: '100',
    direction: 'from',
    giveCurrency: 'USDT',
    receiveCurrency: 'BTC',
    interval: '1d',
    startDate: inAnHour(),
    ...more,
  });
  await ann.post(`${PLANS}/terms/accept`);
  await ann.post(`${BUNDLES}/terms`);
  return {
    ...started,
    ann,
    daily,
    inAnHour,
    pass: (advance: number) => control('clock', { advance }),
    // Gives the plan's path rather than its id, ready for `/history` or `/status` to be added.
    open: async (more = {}) => `${PLANS}/${(await ann.post(PLANS, daily(more))).data.externalId}`,
  };
}

// Each row holds interval, zone, first purchase, the moment to look after, and the purchase
// expected next. That moment may itself be a purchase: in the first row 15 March 09:00 is one, and
// the answer is 15 April, since the next must be strictly later.
test.each<[Interval, string, string, string, string]>([
  ['1mo', 'UTC', '2027-01-15T09:00Z', '2027-03-15T09:00Z', '2027-04-15T09:00Z'],
  // The 1st at 1:00 in Kyiv, and the 28th at 22:00 in New York.
  ['1mo', 'Europe/Kyiv', '2027-02-28T23:00Z', '2027-03-01T00:00Z', '2027-03-31T22:00Z'],
  ['1mo', 'America/New_York', '2027-01-29T03:00Z', '2027-02-01T00:00Z', '2027-03-01T03:00Z'],
  // The 31st takes a shorter month's last day, and returns.
  ['1mo', 'Asia/Shanghai', '2027-12-31T01:00Z', '2028-02-01T00:00Z', '2028-02-29T01:00Z'],
  ['1mo', 'Asia/Shanghai', '2027-12-31T01:00Z', '2028-02-29T01:00Z', '2028-03-31T01:00Z'],
  // 9:00 in Kyiv through summer time; a period of hours stays one.
  ['1d', 'Europe/Kyiv', '2027-03-01T07:00Z', '2027-03-28T00:00Z', '2027-03-28T06:00Z'],
  ['1w', 'Europe/Kyiv', '2027-10-25T06:00Z', '2027-10-31T06:00Z', '2027-11-01T07:00Z'],
  ['12h', 'Europe/Kyiv', '2027-03-27T07:00Z', '2027-03-28T00:00Z', '2027-03-28T07:00Z'],
  // 3:30 is skipped that day, and comes twice in autumn.
  ['1d', 'Europe/Kyiv', '2027-03-27T01:30Z', '2027-03-27T02:00Z', '2027-03-28T01:30Z'],
  ['1d', 'Europe/Kyiv', '2027-10-30T00:30Z', '2027-10-31T00:30Z', '2027-11-01T01:30Z'],
])('a plan of %s in %s from %s buys, after %s, at %s', (interval, timeZone, start, after, next) => {
  const schedule = { interval, timeZone, start: Date.parse(start) };
  expect(momentAfter(schedule, Date.parse(after))).toBe(Date.parse(next));
});

test('an edit that starts with a purchase of the plan leaves its day alone', () => {
  const on = (day: string, interval: Interval = '1mo') =>
    ({ interval, start: Date.parse(`${day}T09:00Z`), timeZone: 'UTC' }) as const;
  const saved = on('2027-01-31');
  // A plan of the 31st buys on 28 February, so an edit that starts there names a purchase that is
  // due anyway. Taking the 28th as the new start would lose the 31st for the months that have one.
  expect(scheduleChange(saved, on('2027-02-28'))).toEqual(saved);
  const later = { ...on('2027-02-28'), start: Date.parse('2027-02-28T17:30Z') };
  // 17:30 is no purchase of the saved plan, but the 31st moved to 17:30 does buy on 28 February at
  // 17:30. So the day stays and only the hour changes.
  expect(scheduleChange(saved, later).start).toBe(Date.parse('2027-01-31T17:30Z'));
  // The 27th is no purchase of the saved plan at any hour, and a weekly plan is another interval,
  // so both are taken as asked.
  for (const asked of [on('2027-02-27'), on('2027-02-28', '1w')]) {
    expect(scheduleChange(saved, asked)).toEqual(asked);
  }
});

test('a plan that makes no sense, or that the balance does not cover, is refused', async () => {
  const { ann, daily, exchange, me, open, signIn } = await investorStart();
  // The key is the field that must carry the error, and the value is the change that spoils an
  // otherwise valid body.
  const refusals = {
    amount: { amount: '0' },
    receiveCurrency: { giveCurrency: 'EUR', receiveCurrency: 'USD' },
    giveCurrency: { giveCurrency: 'DUSDT' },
    lowerPrice: { lowerPrice: '2', upperPrice: '1' },
    startDate: { startDate: secondsOf(exchange.clock.now() - 2 * MINUTE) },
  };
  for (const [field, change] of Object.entries(refusals)) {
    // Comparing the whole list of keys proves that no other field is blamed as well.
    expect(Object.keys((await ann.post(PLANS, daily(change))).errors)).toEqual([field]);
  }
  // With the direction "to" the amount counts what is bought, so this asks for 1 BTC against 1000
  // USDT.
  expect(await ann.post(PLANS, daily({ amount: '1', direction: 'to' }))).toMatchObject({
    code: 37,
  });
  // Bob has money but has accepted no terms, so his refusal can come from nothing else.
  const bob = await signIn('bob@korvex.test', { spot: { USDT: '500' } });
  expect((await bob.post(PLANS, daily())).message).toMatch(/terms/);
  // None of the refused requests has left a plan behind.
  expect((await ann.get(PLANS)).data).toEqual([]);
  // `me` is another customer, for whom ann's plan does not exist.
  expect((await me.patch(`${await open()}/status`, { status: 'inactive' })).status).toBe(404);
});

test('three purchases without funds pause a plan, and resuming does not catch up', async () => {
  const { ann, open, pass } = await investorStart('250');
  const plan = await open();
  const reasons = async () =>
    (await ann.get(`${plan}/history`)).data.map(({ reason }: { reason: unknown }) => reason);

  // The 250 USDT cover two purchases of 100. Days 3, 4 and 5 fail and pause the plan, so ten days
  // leave five entries, the newest first.
  await pass(10 * DAY);
  expect(await reasons()).toEqual(['funds', 'funds', 'funds', null, null]);
  const { received, status } = (await ann.get(plan)).data;
  expect(status).toBe('pause');
  // 250 − 2 × 100 = 50, and the BTC lies in spot, where a plan without a `balanceDestination` puts
  // it.
  expect([ann.balance('USDT', 'spot'), ann.balance('BTC', 'spot')]).toEqual(['50', received]);

  await ann.patch(`${plan}/status`, { status: 'active' });
  await pass(DAY);
  // One day adds one entry, so the five days spent in pause are not made up for. That purchase
  // fails too, with 50 USDT left, and the plan stays active: the failures are counted anew after
  // resuming.
  expect(await reasons()).toHaveLength(6);
  expect((await ann.get(plan)).data.status).toBe('active');
});

test('a plan ends with the delisting of what it buys, and a frozen account buys nothing', async () => {
  const { ann, control, exchange, open, pass } = await investorStart();
  const plan = await open();
  const bundle = { amount: '100', bundleId: 'big-three', interval: '1w' };
  // The purchases due at 1 and 25 hours fall in the frozen time. They are not made, and the plan
  // goes on.
  ann.account.state = 'frozen';
  await pass(2 * DAY);
  ann.account.state = 'open';
  expect((await ann.get(plan)).data).toMatchObject({ status: 'active', purchaseCount: 0 });
  // The purchase at 49 hours is the one that counts below.
  await pass(DAY);
  // BTC goes a minute after the 72nd hour, before the purchase due at hour 73.
  await control('delist', { ticker: 'BTC', after: MINUTE });
  await pass(2 * DAY);
  expect((await ann.get(plan)).data).toMatchObject({ status: 'inactive', purchaseCount: 1 });
  expect(exchange.inbox.of(ann.account)[0]!.text).toMatch(/BTC can’t be bought/);
  // This basket holds BTC, so a new plan for it is refused by its `bundleId`.
  expect((await ann.post(BUNDLES, bundle)).errors).toHaveProperty('bundleId');
});

test('a price that one customer has moved is no price for a plan', async () => {
  const { ann, exchange, open, pass } = await investorStart();
  // The plan sells SOL, and the account starts with USDT alone.
  exchange.ledger.credit(ann.account, 'spot', 'SOL', new Decimal(10), { kind: 'gift', id: 1 });
  const floor = exchange.markets.floor(exchange.markets.find('SOL_USDT')!);
  const { moneyPrecision, stockPrecision } = floor.market;
  // The order book counts in whole units of the market's precision, so both the price and the
  // quantity of 1000 SOL are scaled by powers of ten.
  const offer = (price: number): [number, number] => [
    price * 10 ** moneyPrecision,
    1000 * 10 ** stockPrecision,
  ];
  // With nothing between 100 and 300, a middle price would be 200, far from what a sale can get.
  floor.hold({ bids: [offer(100)], asks: [offer(300)] });
  const plan = await open({ amount: '10', giveCurrency: 'SOL', receiveCurrency: 'USDT' });
  // Half a minute past the hour is enough for the first purchase and far from the second.
  await pass(HOUR + MINUTE / 2);
  expect((await ann.get(plan)).data).toMatchObject({ purchaseCount: 1 });
  // Selling 10 SOL added 1000 USDT to the first 1000, which is 100 each: the best bid, and not the
  // middle.
  expect(ann.balance('USDT', 'spot')).toBe('2000');
});

test('a purchase that is more than the market takes is told of, and not made', async () => {
  const { ann, exchange, inAnHour, open, pass } = await investorStart();
  const plan = await open();
  const bundle = { amount: '100', bundleId: 'big-three', interval: '1d', startDate: inAnHour() };
  await ann.post(BUNDLES, bundle);
  // An empty book can fill nothing. Only the BTC market is emptied, yet the bundle must fail whole
  // and buy no ETH or SOL either.
  exchange.markets.floor(exchange.markets.find('BTC_USDT')!).hold({ asks: [], bids: [] });
  await pass(HOUR + MINUTE / 2);
  expect((await ann.get(`${plan}/history`)).data).toMatchObject([{ reason: 'tooLarge' }]);
  expect((await ann.get(`${BUNDLES}/history`)).data).toMatchObject([{ reason: 'tooLarge' }]);
  // The bundle would have paid from main and the plan from spot; neither wallet has lost anything.
  expect([ann.balance('USDT'), ann.balance('USDT', 'spot')]).toEqual(['1000', '1000']);
});

test('limits skip purchases, an update clears them, and the count ends a plan for good', async () => {
  const { ann, daily, open, pass } = await investorStart();
  const fixed = { amount: '0.001', direction: 'to' };
  // BTC costs more than 1 USDT, so this limit skips each purchase.
  const plan = await open({ ...fixed, upperPrice: '1', balanceDestination: 'main' });
  await pass(4 * DAY);
  // The four skipped purchases cost nothing.
  expect(ann.balance('USDT', 'spot')).toBe('1000');

  // The new body names no `upperPrice`, which clears the limit, and ends the plan after two
  // purchases. The status sent along does not hold it back: it buys on the next two days.
  await ann.patch(plan, daily({ ...fixed, iterationsNum: '2', status: 'pause' }));
  await pass(5 * DAY);
  const ended = (await ann.get(plan)).data;
  expect(ended).toMatchObject({ status: 'inactive', purchaseCount: 2, nextPurchaseAt: null });
  // 2 × 0.001 BTC, still paid into main although the edit names no destination.
  expect(ann.balance('BTC', 'main')).toBe('0.002');

  await pass(30 * DAY);
  // The profit of an ended plan stands still while the prices go on for 30 days.
  expect((await ann.get(plan)).data.pnl).toBe(ended.pnl);
  expect((await ann.patch(`${plan}/status`, { status: 'active' })).status).toBe(422);
  // The history lists the two purchases made, and with all statuses also the four skipped ones: 2
  // + 4 = 6.
  expect((await ann.get('/v2/history/auto-invest')).data).toHaveLength(2);
  expect((await ann.get('/v2/history/auto-invest?withAllStatuses=1')).data).toHaveLength(6);
});

test('an edit that arrives just after the purchase it names does not buy again', async () => {
  const { ann, daily, inAnHour, open, pass } = await investorStart();
  const startDate = inAnHour();
  const plan = await open({ startDate });
  // Ten seconds after the purchase, so the edit names a start that has just passed. It is
  // accepted, and that start counts as already bought.
  await pass(HOUR + MINUTE / 6);
  expect((await ann.patch(plan, daily({ startDate }))).status).toBe(200);
  expect((await ann.get(plan)).data.purchaseCount).toBe(1);
});

test('a bundle spends its whole amount by the shares, or nothing', async () => {
  const { ann, inAnHour, pass } = await investorStart('150');
  // The last digit cannot be split by percent: half of it would be 0.000000005 BTC's worth, below
  // the eight decimals kept.
  const body = { amount: '100.00000001', bundleId: 'big-three', interval: '1w' };
  const { id } = (await ann.post(BUNDLES, { ...body, startDate: inAnHour() })).data;
  // Eight days hold two weekly purchases, at 1 hour and at 7 days and 1 hour.
  await pass(8 * DAY);

  const [short, bought] = (await ann.get(`${BUNDLES}/${id}/transactions`)).data;
  // After the first purchase 49.99999999 USDT are left, less than the amount, so the second buys
  // no part of the basket.
  expect(short).toMatchObject({ status: 'unsuccessful', reason: 'funds', assets: [] });
  // BTC and ETH get their shares rounded down, and SOL, the last, takes the rest: 50 + 30 +
  // 20.00000001 is the whole amount.
  expect(bought.assets).toMatchObject([
    { currency: 'BTC', historicQuoteAmount: '50', amount: ann.balance('BTC') },
    { currency: 'ETH', historicQuoteAmount: '30', amount: ann.balance('ETH') },
    { currency: 'SOL', historicQuoteAmount: '20.00000001', amount: ann.balance('SOL') },
  ]);
  expect(ann.balance('USDT')).toBe('49.99999999');
});

test('the demo account has plans to look at, and none buys in its first day', async () => {
  const { control, exchange, me } = await testExchangeStart();
  const [paused, weekly, ended] = (await me.get(PLANS)).data;
  expect([paused.status, weekly.status, ended.status]).toEqual(['pause', 'active', 'inactive']);
  const history = await me.get(`${PLANS}/${weekly.externalId}/history`);
  // One of the 25 entries is an attempt that bought nothing.
  expect([history.pagination.total, weekly.purchaseCount]).toEqual([25, 24]);

  // Counts ledger entries of both products, so a purchase by a seeded bundle would show here too.
  const purchases = () =>
    exchange.ledger
      .entries(me.account)
      .filter(({ record }) => record.kind === 'autoInvest' || record.kind === 'bundle');
  const before = purchases().length;
  await control('clock', { advance: DAY });
  expect(purchases()).toHaveLength(before);
});
