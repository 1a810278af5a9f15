/** @jest-environment node */
import { inflateSync } from 'node:zlib';
import { WebSocket } from 'ws';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradeDeal } from '#/features/trade/core/deals/TradeDeal';
import type { TradePosition } from '#/features/trade/core/position/TradePosition';
import { exchangeStart, type RunningExchange } from '../exchangeStart';
import { TestBrowser } from '../TestBrowser';

/**
 * Two sorts of frames share this type: answers, recognised by the id of their question, and
 * updates, recognised by their method.
 */
type Frame = {
  id: number | null;
  method?: string;
  params?: unknown;
  result: Result;
};

/** What the answers that are read here hold. */
type Result = {
  last: string;
  kline: [time: number, ...figures: string[]][];
  last_deal_id: number;
  records: (TradePosition & { id: number })[];
  total: number;
};

/**
 * One exchange, one socket and one queue of frames serve the whole file. A subscription, a sign-in
 * on the socket or an unread frame that one test leaves behind is still there in the next.
 */
let running: RunningExchange;
let socket: WebSocket;
const frames: Frame[] = [];

beforeAll(async () => {
  running = await exchangeStart({ isTest: true });
  socket = new WebSocket(`${running.url.replace('http', 'ws')}/socket/trade`);
  socket.on('message', (data: Buffer, isBinary) => {
    // Binary frames hold JSON compressed with zlib, text frames plain JSON.
    frames.push(JSON.parse(String(isBinary ? inflateSync(data) : data)));
  });
  // Sending on a socket that is still connecting throws, so the tests wait for it to open.
  await new Promise((resolve) => socket.once('open', resolve));
});
afterAll(() => running.close());

/** The first frame, from now on or still unread, that fits; frames before it are dropped. */
async function until(fits: (frame: Frame) => boolean): Promise<Frame> {
  // Looks again every 5 milliseconds without a limit of its own: a frame that never comes ends in
  // Jest's timeout.
  for (;;) {
    const index = frames.findIndex(fits);
    // Cuts out the match with everything before it and keeps what came later, so tests must wait
    // for frames in the order of their arrival.
    if (index >= 0) return frames.splice(0, index + 1).at(-1)!;
    await new Promise((resolve) => setTimeout(resolve, 5));
  }
}

let lastId = 0;
function ask(method: string, ...params: unknown[]): Promise<Frame> {
  lastId += 1;
  const id = lastId;
  socket.send(JSON.stringify({ id, method, params }));
  // Updates that arrive before the answer are dropped with it. A test that subscribes and then
  // waits for the first update relies on the answer coming first.
  return until((frame) => frame.id === id);
}

const update = (method: string) => until((frame) => frame.method === `${method}.update`);
/**
 * Makes a new client on each call, so a test that signs in has to hold on to the one it used.
 */
const browser = () => new TestBrowser(running.url);
const control = (name: string, body: unknown) => browser().post(`/__control/${name}`, body);

test('book, deals, candles and figures of a market agree', async () => {
  const market = 'ETH_USDT';
  await control('book', {
    market,
    book: {
      bids: [
        ['2999.99', '1'],
        ['2999.91', '2'],
      ],
      asks: [['3000.01', '4']],
    },
  });
  await ask('deals.subscribe', market, 'DAI_USDT');
  const [, first] = (await update('deals')).params as [string, unknown[]];
  // ETH_USDT has more than enough history to fill the first push up to its limit of 100; DAI_USDT
  // has none and still gets its empty list.
  expect(first).toHaveLength(100);
  expect((await update('deals')).params).toEqual(['DAI_USDT', []]);
  // With a step of 0.1, bids are rounded down and asks up: 2999.99 and 2999.91 merge into 2999.9
  // with 1 + 2 = 3, and 3000.01 moves to 3000.1.
  await ask('depth.subscribe', market, 50, '0.1', true);
  expect((await update('depth')).params).toEqual([
    true,
    { asks: [['3000.1', '4.00000']], bids: [['2999.9', '3.00000']] },
    market,
  ]);

  // The purchase takes 1.5 of the 4 on offer, which leaves 2.5. The bids haven't moved, so the
  // update doesn't mention them.
  await control('deals', { market, deals: [{ price: '3000.01', amount: '1.5', type: 'buy' }] });
  const [, [deal]] = (await update('deals')).params as [string, TradeDeal[]];
  expect(deal).toMatchObject({ price: '3000.01', amount: '1.50000', type: 'buy' });
  expect((await update('depth')).params).toEqual([
    false,
    { asks: [['3000.1', '2.50000']] },
    market,
  ]);
  // A level that is gone is told with the amount "0". The bid level falls from 3 to 1 as the order
  // at 2999.91 is no longer there.
  await control('book', { market, book: { bids: [['2999.99', '1']], asks: [] } });
  expect((await update('depth')).params).toEqual([
    false,
    { asks: [['3000.1', '0']], bids: [['2999.9', '1.00000']] },
    market,
  ]);

  const now = Math.floor(deal!.time);
  const { result } = await ask('kline_last_deal.query', market, now - 120, now, 60);
  // A row holds time, open, close, high, low and volume, in this order. The last one starts at the
  // full minute of the deal.
  const [time, , close, , , volume] = result.kline.at(-1)!;
  expect([time, close]).toEqual([Math.floor(now / 60) * 60, '3000.01']);
  // Only a lower bound, since other deals may fall into the same minute.
  expect(Number(volume)).toBeGreaterThanOrEqual(1.5);
  expect(result.last_deal_id).toBe(deal!.id);
  const { 0: figures } = await browser().get(`/v2/trade/markets/dynamic?match=${market}`);
  expect(figures.price).toBe('3000.01');
  expect((await ask('state.query', market, 86_400)).result.last).toBe('3000.01');
  await control('book', { market, book: null });
});

test('candles of the future and a market named 20,000 times keep nobody waiting', async () => {
  // Some 31 years ahead. The end is capped at the present, so no row is built, and the question is
  // answered rather than refused.
  const future = Math.floor(Date.now() / 1000) + 1e9;
  const { result } = await ask('kline_last_deal.query', 'ETH_USDT', future, future + 60, 60);
  expect(result).toEqual({ kline: [], last_deal_id: expect.any(Number) });

  await ask('deals.subscribe', ...Array(20_000).fill('ETH_USDT'));
  await ask('server.ping');
  expect(frames.filter(({ method }) => method === 'deals.update').length).toBeLessThan(2);
  // Ends the stream, so its updates don't pile up in the queue that later tests read.
  await ask('deals.unsubscribe');
});

test('the list of markets holds every kind, with steps that are powers of ten', async () => {
  const { data }: { data: MarketMeta[] } = await browser().get('/v2/trade/markets/static');
  expect(data.length).toBeGreaterThanOrEqual(100);
  // A set drops duplicates, so equal sizes prove that no market name occurs twice.
  expect(new Set(data.map(({ market }) => market)).size).toBe(data.length);
  for (const { tickSize, stepSize, minAmount } of data) {
    // The three figures are joined by commas and matched together: "0.01,0.00001,0.001" fits,
    // while a step such as 0.005 doesn't.
    expect([tickSize, stepSize, minAmount].join()).toMatch(/^(1|10+|0\.0*1)(,(1|10+|0\.0*1)){2}$/);
  }
  const now = Date.now() / 1000;
  // The list must contain at least one market for each condition: another name for trading, a
  // TradFi future, a delisting still to come and a start still to come.
  const kinds: ((market: MarketMeta) => boolean)[] = [
    (each) => each.tradeMarketName !== each.market,
    (each) => each.isTradFiFutures && each.isFutures,
    ({ delistAt }) => delistAt !== null && delistAt > now,
    (each) => each.spottedAt > now,
  ];
  expect(kinds.map((isKind) => data.some(isKind))).toEqual([true, true, true, true]);
  // Found by its name although the static list leaves it out, as the last check confirms.
  const hidden = await browser().get('/v2/trade/markets/BTC_PLN?graph=1');
  expect(hidden).toMatchObject({ status: 200, market: 'BTC_PLN', graph: expect.any(Array) });
  expect(data.some(({ market }) => market === 'BTC_PLN')).toBe(false);
});

test('an order placed over HTTP is seen on the socket, in the balances and in the list', async () => {
  const me = browser();
  await me.post('/__control/sign-in', { email: 'totp@korvex.test' });
  // Fixes the balance so that the sums below come out: 100 at 0.1 costs 10, which is frozen and
  // leaves 490 available.
  await control('balance', {
    email: 'totp@korvex.test',
    wallet: 'spot',
    ticker: 'USDT',
    amount: '500',
  });
  await ask('server.auth', (await me.get('/v2/ws-token')).token, 'rn');
  await ask('order.subscribe');
  await ask('asset.subscribe');

  const order = { market: 'ATOM_USDT', side: 2, amount: '100', price: '0.1', postOnly: true };
  const { orderId } = await me.post('/v2/trade/spot/limit', order);
  // The balance is awaited before the order because it arrives first; the other way round, its
  // frame would be dropped.
  expect((await update('asset')).params).toEqual([{ USDT: { available: '490', freeze: '10' } }]);
  // The market is ordered under its HTTP name, ATOM_USDT, but the socket speaks of it by its
  // trading name, COSMOS_USDT. The leading number is 1 for the placed order and 3 once it has been
  // cancelled.
  expect((await update('order')).params).toEqual([
    1,
    expect.objectContaining({ id: orderId, market: 'COSMOS_USDT', left: '100', post_only: true }),
  ]);
  const { result } = await ask('order.query', 'COSMOS_USDT', 0, 100);
  expect(result).toMatchObject({ total: 1, limit: 100, records: [{ id: orderId, price: '0.1' }] });

  const path = `/v2/trade/order/${orderId}?market=ATOM_USDT`;
  // Without a sign-in the answer is 401. Another user gets 404, as if the order didn't exist, and
  // only its owner can cancel it.
  expect((await browser().ask('DELETE', path)).status).toBe(401);
  const stranger = browser();
  await stranger.post('/__control/sign-in', {});
  expect((await stranger.ask('DELETE', path)).status).toBe(404);
  expect((await me.ask('DELETE', path)).status).toBe(200);
  expect((await update('order')).params).toEqual([3, expect.objectContaining({ id: orderId })]);

  // Each body spoils a single field of the valid order, and the errors must name that field and no
  // other.
  for (const [body, field] of [
    [{ ...order, price: '0.12345' }, 'price'],
    [{ ...order, price: '9'.repeat(29) }, 'price'],
    [{ ...order, amount: '-1' }, 'amount'],
    [{ ...order, side: 7 }, 'side'],
    [{ ...order, market: 'X_Y' }, 'market'],
  ] as const) {
    const answer = await me.post('/v2/trade/spot/limit', body);
    expect([answer.status, Object.keys(answer.errors)]).toEqual([422, [field]]);
  }
});

test('a position opened over HTTP shows in the list, the margin and its guards', async () => {
  const me = browser();
  await me.post('/__control/sign-in', {});
  const market = 'BTC_PERP';
  await me.post('/v2/trade/margin/leverage', { leverage: 20 });
  // Orders exactly the largest amount that the exchange offers at 20x, so this also checks that
  // the offer can be taken up in full.
  const { amount } = await me.get(`/v2/trade/margin/max-amount?marketTrade=${market}&side=2`);
  const order = { market, side: 2, positionSide: 'one_way' };
  expect((await me.post('/v2/trade/futures/market', { ...order, amount })).status).toBe(200);
  expect((await me.get('/v2/trade/margin/info?includeBonus=true')).leverage).toBe(20);
  await me.post('/v2/trade/tpsl', { market, positionSide: 'one_way', sl: '100', tp: '900000' });

  // The socket may still be signed in as the user of the previous test; from here on it has to
  // answer for this one.
  await ask('server.auth', (await me.get('/v2/ws-token')).token, 'rn');
  const [position] = (await ask('position.query')).result.records;
  expect(position).toMatchObject({ market, amount, position_side: 'one_way' });
  const listed = await me.get('/v2/trade/margin/positions');
  expect(listed).toMatchObject({ 0: { id: position!.id, amount } });
  // Stop loss and take profit come as one record of the type "oco", and its stop loss carries the
  // id that the position names.
  const pairs = (await ask('conditional_order.query', '', 0, 100)).result.records;
  expect(pairs).toMatchObject([
    { type: 'oco', stop_loss: { id: position!.tpsl?.sl_id }, take_profit: { tpsl: 'tp' } },
  ]);
  // The pair is cancelled by its own id, not by that of either half, and no open order may remain
  // afterwards.
  await me.ask('DELETE', `/v2/trade/conditional/cancel/${market}/${pairs[0]!.id}`);
  expect((await ask('order.query', '', 0, 100)).result.total).toBe(0);
});
