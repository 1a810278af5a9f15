/*
 * Runs the live depth query against a fake socket and fake time, from the subscribe request to the
 * rows in the query's cache. The order of steps matters: showing a query sends its request, an
 * answer confirms the price step, and only then do pushed books count. Pushed books reach the
 * cache at a later commit, so tests let time pass before they look at the rows. The socket, the
 * subscription and the store are shared between tests, hence the setup and cleanup around each.
 */
import { apiDeinit, apiInit } from '#/shared/api/core/http/apiInit';
import type { ApiRuntime } from '#/shared/api/core/http/apiRuntime';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { querySubscribe } from '#/shared/api/core/query/querySubscribe';
import { FakeWebSocket } from '#/shared/api/core/socket/FakeWebSocket';
import { socketTradeShared } from '#/shared/api/core/socketTrade/socketTradeShared';
import { TradeStorePerformance } from '../store/TradeStorePerformance';
import { tradeStoreActions } from '../store/tradeStore';
import type { TradeDepthBook } from './TradeDepthBook';
import { tradeDepthQuery } from './tradeDepthQuery';

const MARKET = 'BTC_USDT';
const fine = tradeDepthQuery({ aggregation: '0.01', market: MARKET });
const coarse = tradeDepthQuery({ aggregation: '1', market: MARKET });

const tick = (time = 150) => jest.advanceTimersByTimeAsync(time);
const push = (isFull: boolean, book: TradeDepthBook) =>
  FakeWebSocket.last().receive({ method: 'depth.update', params: [isFull, book, MARKET] });
/**
 * Rows as "price:amount", or undefined while the query has no book.
 */
const bids = (config = fine) => queryGet(config)?.bids.rows.map((row) => row.join(':'));
/** What was asked for since the last look. */
const asked = () => {
  // Each look moves the mark past all sent frames, so a request is reported once; calling this
  // without using the result discards what came before.
  const sent = FakeWebSocket.last().sent.slice(looked);
  looked += sent.length;
  return sent
    .filter(({ method }) => method.startsWith('depth'))
    .map(({ method, params }) => [method, ...params].join(' '));
};
/**
 * Without an error the outcome confirms the step. Time moves by 0 ms so that the result is handled
 * before the next push.
 */
const answer = async (outcome: { error?: unknown } = {}) => {
  FakeWebSocket.last().answer('depth.subscribe', outcome);
  await tick(0);
};

let looked: number;
let stops: (() => void)[];
const show = async (config: typeof fine) => {
  const stop = querySubscribe(config);
  stops.push(stop);
  await tick(0);
  return stop;
};
/**
 * A new socket starts its own list of sent frames, so the mark goes back to 0.
 */
const connect = async () => {
  looked = 0;
  FakeWebSocket.last().open();
  await tick(0);
};

beforeEach(async () => {
  jest.useFakeTimers();
  FakeWebSocket.install();
  apiInit({} as ApiRuntime);
  stops = [];
  // The shared connection outlives each test, so every test begins with a new one.
  socketTradeShared().reconnectNow();
  await connect();
});

// The performance setting would otherwise carry over to the next test. Zero-delay timers still run
// before real time returns.
afterEach(async () => {
  tradeStoreActions().setPerformance(TradeStorePerformance.High);
  for (const stop of stops) stop();
  apiDeinit();
  await tick(0);
  jest.useRealTimers();
});

test('changes count from the first full book on, and a refetch goes on from there', async () => {
  await show(fine);
  expect(asked()).toEqual(['depth.subscribe BTC_USDT 50 0.01 true']);
  await answer();
  push(false, { bids: [['101', '1']] });
  await tick();
  // The change had no full book to apply to, so it was dropped: 101 doesn't appear later either.
  expect(bids()).toBeUndefined();
  push(true, { bids: [['100', '1']] });
  push(false, { bids: [['99', '2']] });
  await tick();
  expect(bids()).toEqual(['100:1', '99:2']);

  push(false, { bids: [['98', '3']] });
  // The change at 98 is still unmerged here. The refetch joins the stream at the same step, so it
  // needs no new request.
  void queryInvalidate(fine);
  await tick(0);
  // An amount of 0 removes the row at 99.
  push(false, { bids: [['99', '0']] });
  await tick();
  expect(bids()).toEqual(['100:1', '98:3']);
  expect(asked()).toEqual([]);
});

test('the newest price step takes the stream over; the one before it starts afresh', async () => {
  const stopFine = await show(fine);
  await answer();
  push(true, { bids: [['100.01', '1']] });
  await tick();

  stopFine();
  const stopCoarse = await show(coarse);
  // Step 1 is requested but not yet confirmed, so this change could still be of step 0.01 and is
  // ignored.
  push(false, { bids: [['100.02', '1']] });
  await answer();
  push(true, { bids: [['100', '2']] });
  await tick();
  expect([bids(), bids(coarse)]).toEqual([['100.01:1'], ['100:2']]);

  stopCoarse();
  await show(fine);
  await answer();
  push(true, { bids: [['100.03', '3']] });
  await tick();
  expect(bids()).toEqual(['100.03:3']);
  // The fourth word of a subscribe request is its step. An unsubscribe has no such word and would
  // show as undefined, so none was sent between the steps.
  expect(asked().map((request) => request.split(' ')[3])).toEqual(['0.01', '1', '0.01']);
});

test('a lost connection leaves the book in sight until the next full one', async () => {
  await show(fine);
  await answer();
  push(true, { bids: [['100', '1']] });
  await tick();
  FakeWebSocket.last().drop();
  await tick(5000);
  await connect();
  await answer();
  // The new connection cleared the subscription's books, so this change is dropped while the query
  // keeps its old rows.
  push(false, { bids: [['99', '1']] });
  await tick();
  expect(bids()).toEqual(['100:1']);
  push(true, { bids: [['90', '1']] });
  await tick();
  expect(bids()).toEqual(['90:1']);
});

test('a book that crosses after lost changes is asked for anew, but not over and over', async () => {
  await show(fine);
  await answer();
  push(true, { asks: [['101', '1']], bids: [['100', '1']] });
  await tick();
  asked();
  // A bid of 102 above the ask of 101 crosses the book, so it is withheld and 100 stays in sight.
  push(false, { bids: [['102', '1']] });
  await tick();
  expect(asked()).toEqual(['depth.unsubscribe BTC_USDT', 'depth.subscribe BTC_USDT 50 0.01 true']);
  expect(bids()).toEqual(['100:1']);
  await answer();
  push(true, { asks: [['103', '1']], bids: [['102', '1']] });
  await tick();
  expect(bids()).toEqual(['102:1']);

  // 104 crosses the ask of 103, but less than 10 seconds after the last renewal, so the crossed
  // book is shown and nothing is asked.
  push(false, { bids: [['104', '1']] });
  await tick();
  expect(asked()).toEqual([]);
  expect(bids()).toEqual(['104:1', '102:1']);
});

test('a refused subscription is asked for again, a market out of sight is left', async () => {
  const stop = await show(fine);
  await answer({ error: { code: 1, message: 'Busy' } });
  asked();
  // A refusal forgets the requested step. Showing another market makes requests for all listeners,
  // which includes BTC_USDT again.
  await show(tradeDepthQuery({ aggregation: '0.1', market: 'ETH_USDT' }));
  expect(asked()).toEqual([
    'depth.subscribe BTC_USDT 50 0.01 true',
    'depth.subscribe ETH_USDT 50 0.1 true',
  ]);
  stop();
  await tick(11_000);
  expect(asked()).toEqual(['depth.unsubscribe BTC_USDT']);
});

test('at medium performance the book changes twice a second', async () => {
  tradeStoreActions().setPerformance(TradeStorePerformance.Medium);
  await show(fine);
  await answer();
  push(true, { bids: [['100', '1']] });
  await tick(650);
  push(false, { bids: [['99', '1']] });
  await tick(300);
  push(false, { bids: [['98', '1']] });
  // The change at 650 ms starts the 500 ms wait at its commit, and the one at 950 ms doesn't
  // restart it. Nothing shows at 1150 ms, both by 1350 ms.
  await tick(200);
  expect(bids()).toEqual(['100:1']);
  await tick(200);
  expect(bids()).toEqual(['100:1', '99:1', '98:1']);
});
