/*
 * Runs the bar feeds against a faked trade socket and a fake clock. Each test begins with a page's
 * request for bars already made, then plays the exchange: it confirms the stream, sends deals and
 * lets the history arrive. What the feed posts to the page is collected and compared. The stream,
 * posted messages and feeds are shared variables, renewed before each test.
 */
import { queryEnsure } from '#/shared/api/core/query/queryEnsure';
import { socketTradeExecute } from '#/shared/api/core/socketTrade/socketTradeExecute';
import { socketTradeSubscribe } from '#/shared/api/core/socketTrade/socketTradeSubscribe';
import type { TradeDealsListener } from '../../deals/tradeDealsSub';
import type { TradeChartBarsRequest } from '../bridge/TradeChartMessage';
import { TradeChartBarFeeds } from './useTradeChartBars';

jest.mock('#/shared/api/core/query/queryEnsure');
jest.mock('#/shared/api/core/socketTrade/socketTradeExecute');
jest.mock('#/shared/api/core/socketTrade/socketTradeSubscribe');

const execute = jest.mocked(socketTradeExecute);
const MINUTE = 60;
/**
 * Divisible by 60, so it is the exact start of a one-minute bar.
 */
const NOW = 1_800_000_000;

let stream: TradeDealsListener | null;
let posted: { id?: number; method?: string; payload: { time: number; close: number }[] }[];
let feeds: TradeChartBarFeeds;

const request: TradeChartBarsRequest = {
  method: 'get_bars',
  id: 3,
  market: 'BTC_USDT',
  resolution: '1',
  params: { firstDataRequest: true, from: NOW - 10 * MINUTE, to: NOW },
};

function history(close: number, lastDealId: number) {
  // Two bars, the later one starting now, both with the given close.
  const kline = [NOW - MINUTE, NOW].map((time) => [time, '1', String(close), '9', '1', '5']);
  return { kline, last_deal_id: lastDealId };
}

/** One batch of the stream. */
function deals(...ids: number[]) {
  // The price equals the id, so a bar's close tells which deal was counted last.
  const list = ids.map((id) => ({ id, time: NOW, price: String(id), amount: '1', type: 'buy' }));
  stream?.onMessage(['BTC_USDT', list] as never);
  stream?.onCommit();
}

function connect() {
  // The first load waits for this answer without an error; subscribing alone doesn't start it.
  stream?.onResult?.({ method: 'deals.subscribe', params: [] }, { id: 1, result: {} });
}

/**
 * Lets pending promises finish without moving the clock.
 */
const settle = () => jest.advanceTimersByTimeAsync(0);

beforeEach(async () => {
  jest.useFakeTimers({ now: NOW * 1000 });
  execute.mockReset();
  jest.mocked(queryEnsure).mockResolvedValue({
    data: { BTC_USDT: { market: 'BTC_USDT', tradeMarketName: 'BTC_USDT' } },
    aliases: {},
  });
  jest.mocked(socketTradeSubscribe).mockImplementation((_, listener) => {
    stream = listener as TradeDealsListener;
    // Removing the subscription clears the stream, which lets a test see that the feed has let go.
    return () => {
      stream = null;
    };
  });
  posted = [];
  const tvRef = { current: { postMessage: (message: unknown) => posted.push(message as never) } };
  feeds = new TradeChartBarFeeds({ tvRef, tooltip: { onBars: () => {} } });
  feeds.mount();
  await feeds.onEvent(request);
});

afterEach(() => jest.useRealTimers());

test('history answers the request, deals made meanwhile and later are counted once', async () => {
  execute.mockResolvedValue(history(2, 100));
  connect();
  // Arrives while the history is loading, so it is kept. The history reaches deal 100, which
  // leaves 101 to set the last close.
  deals(101, 100, 99);
  await settle();
  expect(posted[0]).toMatchObject({ id: 3, payload: [{ close: 2 }, { close: 101 }] });
  deals(103, 102);
  expect(posted.at(-1)).toMatchObject({ method: 'bar.BTC_USDT.1', payload: [{ close: 103 }] });
  // After the reply the feed holds on to its last bar alone, so later messages carry just that
  // one.
  expect(posted.at(-1)!.payload).toHaveLength(1);
});

test('a bar without deals opens shortly after the end of the one before', async () => {
  execute.mockResolvedValue(history(2, 100));
  connect();
  await settle();
  // The bar ends after 60,000 ms and the feed waits 500 ms more, so at 60,499 nothing new has
  // opened.
  await jest.advanceTimersByTimeAsync(MINUTE * 1000 + 499);
  expect(posted.at(-1)!.payload.at(-1)!.time).toBe(NOW * 1000);
  await jest.advanceTimersByTimeAsync(1);
  expect(posted.at(-1)!.payload.at(-1)!.time).toBe((NOW + MINUTE) * 1000);
});

test('a failed load is tried again', async () => {
  execute.mockRejectedValueOnce(new Error('busy')).mockResolvedValue(history(2, 100));
  connect();
  await settle();
  expect(posted).toEqual([]);
  // The first retry comes after one second.
  await jest.advanceTimersByTimeAsync(1000);
  expect(posted[0]).toMatchObject({ id: 3 });
});

test.each([
  ['continues when nothing was missed', [102, 101, 100], 1],
  ['loads again when deals were missed', [300, 299], 2],
])('after a disconnection the feed %s', async (_, ids, loads) => {
  execute.mockResolvedValue(history(2, 100));
  connect();
  await settle();
  stream!.onDisconnect!();
  connect();
  // The history ended at deal 100. A batch reaching back to 100 leaves no gap, while one whose
  // oldest deal is 299 does and causes a second load.
  deals(...ids);
  await settle();
  expect(execute).toHaveBeenCalledTimes(loads);
});

test('history that comes after the page has gone is dropped', async () => {
  execute.mockResolvedValue(history(2, 100));
  connect();
  // Sent while the history is still on its way, so its late arrival must neither post bars nor
  // leave a timer running.
  await feeds.onEvent({ method: 'load' });
  await settle();
  expect(stream).toBeNull();
  expect(posted).toEqual([]);
  expect(jest.getTimerCount()).toBe(0);
});
