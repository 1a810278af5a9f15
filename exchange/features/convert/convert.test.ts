/** @jest-environment node */
import { DAY, SECOND } from '../../engine/clock';
import type { Balances } from '../../engine/seeding';
import { testExchangeStart } from '../../testExchange';

const PATH = '/v2/trade/convert';
const EMAIL = 'ann@korvex.test';
const ORDER = { amount: '500', direction: 'from', from: 'USDT', to: 'BTC' };

/**
 * Fixes the three prices before signing in, so that the sums expected below can be worked out by
 * hand. quote and confirm both send ORDER unless a test hands them something else.
 */
async function start(balances: Balances) {
  const running = await testExchangeStart();
  for (const [ticker, price] of Object.entries({ BTC: '100000', TRX: '0.25', XLM: '0.4' })) {
    await running.control('price', { ticker, price });
  }
  const ann = await running.signIn(EMAIL, balances);
  const quote = async (order: object = ORDER) => (await ann.post(`${PATH}/quote`, order)).data;
  // The terms travel again with the quote's id, which lets a test change one of them and keep the
  // rest.
  const confirm = (quoteId: string, order: object = ORDER) =>
    ann.post(`${PATH}/confirm`, { ...order, quoteId });
  return { ...running, ann, confirm, quote };
}

test('a quote holds its price and converts once, however often it is confirmed', async () => {
  const { ann, confirm, control, quote } = await start({ main: { USDT: '1200' } });
  const { id, receive } = await quote();
  // 500 USDT at 100000 would be 0.005 BTC exactly. Five digits allow a difference of less than
  // 0.000005, so the full 0.005 would fail here: the customer has to get slightly less than the
  // plain price.
  expect(Number(receive)).toBeCloseTo(0.00499, 5);
  // At 120000 the same 500 USDT would buy only about 0.00417 BTC, so the balance checked below
  // shows which price was used.
  await control('price', { ticker: 'BTC', price: '120000' });

  const first = await confirm(id);
  // A minute is far longer than an unconfirmed quote lives, yet the repeated confirmation still
  // has to answer with the first result.
  await control('clock', { advance: 60 * SECOND });
  expect((await confirm(id)).data).toEqual(first.data);
  // A second booking would leave 200 instead of 700.
  expect([ann.balance('USDT'), ann.balance('BTC')]).toEqual(['700', receive]);
  expect((await ann.get(`${PATH}/history`)).data).toEqual([first.data]);
});

test('a quote that is altered, somebody else’s, uncovered or expired moves nothing', async () => {
  const { ann, confirm, control, me, quote } = await start({ main: { USDT: '600' } });
  // Three quotes of 500 each are given on a balance of 600, since a quote sets no money aside.
  const [first, second, third] = [await quote(), await quote(), await quote()];

  expect((await confirm(first.id, { ...ORDER, amount: '5' })).status).toBe(422);
  expect((await confirm(first.id, { ...ORDER, to: 'ETH' })).status).toBe(422);
  expect((await me.post(`${PATH}/confirm`, { ...ORDER, quoteId: first.id })).status).toBe(404);
  expect(ann.balance('USDT')).toBe('600');

  // This leaves 100 USDT, too little for the 500 of the second quote.
  await confirm(first.id);
  expect((await confirm(second.id)).code).toBe(37);
  // The control adds to the balance: 100 + 400 covers the third quote exactly, so only its age can
  // be what refuses it.
  await control('balance', { email: EMAIL, ticker: 'USDT', amount: '400' });
  await control('clock', { advance: 11 * SECOND });
  expect((await confirm(third.id)).errors).toHaveProperty('quoteId');
  expect([ann.balance('USDT'), ann.balance('BTC')]).toEqual(['500', first.receive]);
});

test('a large conversion gets what the offers of now would give, not the last price', async () => {
  const { ann, exchange } = await start({ main: { SOL: '1000' } });
  const floor = exchange.markets.floor(exchange.markets.find('SOL_USDT')!);
  const { moneyPrecision, stockPrecision } = floor.market;
  // The floor counts in whole units, so a price of 200 becomes 200 times ten to the market's money
  // precision, and amounts are scaled likewise by the stock precision.
  const offer = (price: number, amount: number): [number, number] => [
    price * 10 ** moneyPrecision,
    amount * 10 ** stockPrecision,
  ];
  // Selling 30 SOL takes 10 at 200 and 20 at 100, which makes 4000. Asked the other way round,
  // 4000 USDT needs the same 30 SOL.
  floor.hold({ bids: [offer(200, 10), offer(100, 1000)], asks: [offer(300, 1000)] });
  const preview = async (order: object) =>
    (await ann.post(`${PATH}/estimate/preview`, { from: 'SOL', to: 'USDT', ...order })).data;
  expect(await preview({ amount: '30', direction: 'from' })).toMatchObject({ receive: '4000' });
  expect(await preview({ amount: '4000', direction: 'to' })).toMatchObject({ give: '30' });
});

test.each([
  ['main', { main: '0', spot: '100' }],
  ['spot', { main: '100', spot: '0' }],
] as const)('a conversion for the %s balance takes from it first', async (balance, left) => {
  // Of the 500 USDT, the chosen balance pays all its 300 and the other one the missing 200, which
  // leaves it 100.
  const { ann, confirm, quote } = await start({ main: { USDT: '300' }, spot: { USDT: '300' } });
  expect((await ann.get(`${PATH}/data?from=USDT&to=BTC`)).data.maxGive).toBe('600');
  const { id, receive } = await quote({ ...ORDER, balance });
  await confirm(id);
  expect({ main: ann.balance('USDT'), spot: ann.balance('USDT', 'spot') }).toEqual(left);
  expect(ann.balance('BTC', balance)).toBe(receive);
});

test('rounding never gives more than was paid for', async () => {
  const { ann, quote } = await start({ main: { EUR: '10', TRX: '1' } });
  // This much BTC is worth about 0.001 USDT, less than a cent, so the amount to give is rounded up
  // to 0.01.
  const tiny = await quote({ amount: '0.00000001', direction: 'to', from: 'EUR', to: 'BTC' });
  expect(tiny.give).toBe('0.01');
  // 0.001 TRX is worth 0.00025 USDT. In euros that rounds down to nothing, and such a quote is
  // refused.
  const nothing = { amount: '0.001', direction: 'from', from: 'TRX', to: 'EUR' };
  expect((await ann.post(`${PATH}/quote`, nothing)).status).toBe(422);
});

test('dust is what is worth under 1 USDT, but not the target; it is swept weekly until stopped', async () => {
  // 2 TRX are worth 0.5 USDT and count as dust, while 10 XLM are worth 4 and stay.
  const { ann, control } = await start({ main: { TRX: '2', USDT: '0.5', XLM: '10' } });
  const { data } = await ann.post(`${PATH}/dust/confirm`, { currency: 'USDT', recurring: true });
  expect(Number(data.converted.amount)).toBeCloseTo(0.499, 2);
  expect([ann.balance('TRX'), ann.balance('XLM')]).toEqual(['0', '10']);
  expect(Number(ann.balance('USDT'))).toBeCloseTo(0.999, 2);
  const onSecondPhone = () => ann.post(`${PATH}/dust/confirm`, { currency: 'USDT' });
  expect((await onSecondPhone()).data.converted).toEqual(data.converted);

  // Each call moves the clock on from where the last one left it, so 6 and then 1 reach the
  // seventh day.
  const trxAfter = async (days: number) => {
    await control('clock', { advance: days * DAY });
    return ann.balance('TRX');
  };
  await control('balance', { email: EMAIL, ticker: 'TRX', amount: '1' });
  expect([await trxAfter(6), await trxAfter(1)]).toEqual(['1', '0']);
  // One entry for the first sweep and one for the weekly run: the second phone has booked nothing.
  expect((await ann.get(`${PATH}/history`)).data).toHaveLength(2);

  await ann.delete(`${PATH}/dust/autoconvert`);
  await control('balance', { email: EMAIL, ticker: 'TRX', amount: '1' });
  expect(await trxAfter(8)).toBe('1');
});
