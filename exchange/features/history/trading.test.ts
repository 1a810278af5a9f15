/** @jest-environment node */
import type { HistoryDeal, HistoryOrder } from '#/features/history/trading/core/historyOrders';
import type {
  HistoryFunding,
  HistoryPosition,
  HistoryPositionState,
} from '#/features/history/trading/core/historyPositions';
import { HOUR } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import { testExchangeStart } from '../../testExchange';

/**
 * Adds as decimals and returns plain text, so sums can be compared exactly with the strings of the
 * answers, without the rounding of floating point.
 */
const sum = (values: string[]) => Decimal.sum(0, ...values).toFixed();

// Buys 0.01 and 0.005, which makes a long position of 0.015. Selling 0.02 closes it and leaves a
// short one of 0.005, which the last purchase closes. Both have to be closed before the results
// are compared with the collateral, as the history lists no open positions.
test('what positions earned, cost and were funded with adds up to the change of the collateral', async () => {
  const { control, me, signIn } = await testExchangeStart();
  const ann = await signIn('ann@korvex.test', { margin: { USDT: '5000' } });
  const trade = (side: number, amount: string) =>
    ann.post('/v2/trade/futures/market', { market: 'BTC_PERP', side, amount });
  await trade(2, '0.01');
  await trade(2, '0.005');
  // The long position has to be held past a funding, or its funding amount below would be '0'.
  await control('clock', { advance: 9 * HOUR });
  // Sells more than is held: the long position ends here and a short one begins.
  await trade(1, '0.02');
  await control('clock', { advance: 8 * HOUR });
  await trade(2, '0.005');

  const positions: HistoryPosition[] = (await ann.get('/v2/history/positions')).data;
  expect(positions).toMatchObject([
    { amount: '0.005', side: 1, status: 'closed' },
    { amount: '0.015', side: 2, status: 'closed' },
  ]);
  const change = new Decimal(ann.balance('USDT', 'margin')).minus(5000).toFixed();
  expect(sum(positions.map(({ result }) => result))).toBe(change);

  const [short, long] = positions;
  const path = `/v2/history/positions/${long!.id}`;
  const states: HistoryPositionState[] = (await ann.get(`${path}/states`)).data;
  // `arrayContaining` ignores order and extra entries; the next check pins the opening to the end,
  // as the newest state comes first.
  expect(states.map(({ type }) => type)).toEqual(
    expect.arrayContaining(['close', 'increase', 'open']),
  );
  expect(states.at(-1)!.type).toBe('open');
  expect(sum(states.map(({ fee }) => fee))).toBe(long!.fee);

  const fundings: HistoryFunding[] = (await ann.get('/v2/history/funding')).data;
  const { amount } = (await ann.get(`${path}/funding`)).data;
  expect(amount).not.toBe('0');
  // The funding amount carries its own sign, so it is added, while the fee is a cost and is
  // subtracted.
  expect(new Decimal(long!.profit).minus(long!.fee).plus(amount).toFixed()).toBe(long!.result);
  expect(sum(fundings.map((each) => each.amount))).toBe(
    sum([amount, (await ann.get(`/v2/history/positions/${short!.id}/funding`)).data.amount]),
  );
  const { data: rates } = await ann.get('/v2/trade/collateral/funding/history/BTC_PERP?limit=1');
  // The market's newest funding has to be the one that the account was last charged for. One side
  // tells milliseconds and the other seconds, hence the factor.
  expect(rates[0]).toMatchObject({
    fundingRate: fundings[0]!.rate,
    fundingTime: fundings[0]!.createdAt * 1000,
  });
  // `me` is signed in as another account, and a position is only looked for among the caller's
  // own.
  expect((await me.get(`${path}/states`)).status).toBe(404);
});

test('an order says what became of it, and its deals add up to it', async () => {
  const { control, exchange, me, signIn } = await testExchangeStart();
  const ann = await signIn('ann@korvex.test', { spot: { USDT: '5000' } });
  const { markets } = exchange;
  const market = markets.find('BTC_USDT')!;
  // Prices are in hundredths and amounts in millionths: each ask offers 0.001 BTC, at 100000 and
  // at 100100.
  markets.floor(market).hold({
    bids: [[9_990_000, 1_000_000]],
    asks: [
      [10_000_000, 1000],
      [10_010_000, 1000],
    ],
  });
  const place = (kind: string, body: object) =>
    ann.post(`/v2/trade/spot/${kind}`, { market: 'BTC_USDT', side: 2, ...body });
  // Spends 100 on the whole first ask. The other 50 buy 0.000499 at 100100, rounded down to a
  // whole step, which leaves 0.000501 for the limit order after it.
  await place('market', { amount: '150' });
  const { orderId } = await place('limit', { amount: '0.005', price: '100100' });
  await place('limit', { amount: '0.001', price: '90000' });
  // The history has only finished orders, so the two that still wait must be canceled to show up.
  // The one that was filled in part is then told as partially filled, not as canceled.
  await ann.post('/v2/trade/orders/cancel_all', {});

  const orders: HistoryOrder[] = (await ann.get('/v2/history/orders?balance=spot')).data;
  expect(orders).toMatchObject([
    { amount: '0.001', filledAmount: '0', status: 'canceled' },
    { amount: '0.005', filledAmount: '0.000501', status: 'partially_filled' },
    { amount: null, feeTicker: 'BTC', status: 'filled', total: '150', type: 'market' },
  ]);
  const deals: HistoryDeal[] = (await ann.get('/v2/history/deals')).data;
  const bought = sum(deals.map(({ amount }) => amount));
  // The fee of a spot purchase is taken from the bought BTC, so the balance is what was bought
  // less the fees.
  expect(new Decimal(bought).minus(sum(deals.map(({ fee }) => fee))).toFixed()).toBe(
    ann.balance('BTC', 'spot'),
  );

  const find = async (query: string, browser = ann) =>
    (await browser.get(`/v2/history/orders?${query}`)).data.map(({ id }: HistoryOrder) => id);
  expect(await find(`value=${orderId}&limit=1`)).toEqual([orderId]);
  expect(await find(`value=${orderId}`, me)).toEqual([]);
  expect(await find('status=partially_filled&market=BTC_USDT')).toEqual([orderId]);
  expect(await find('balance=collateral')).toEqual([]);
  expect(await find(`to=${orders[0]!.finishedAt! - 5}`)).toEqual([]);
  // Moves the clock on, so that a start five seconds after the order finished lies in the past.
  await control('clock', { advance: HOUR });
  expect(await find(`from=${orders[0]!.finishedAt! + 5}`)).toEqual([]);
});
