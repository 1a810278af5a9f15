/*
 * Runs the deal history query against a fake socket and fake timers. Deals are reduced to their
 * ids, and what is pushed is looked at only after the timers have moved on, because the query
 * collects messages and writes them on commit.
 */
import { apiInit } from '#/shared/api/core/http/apiInit';
import type { ApiRuntime } from '#/shared/api/core/http/apiRuntime';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { querySubscribe } from '#/shared/api/core/query/querySubscribe';
import { FakeWebSocket } from '#/shared/api/core/socket/FakeWebSocket';
import { selectLastDeal } from './selectLastDeal';
import type { TradeDeal } from './TradeDeal';
import { tradeDealHistoryQuery } from './tradeDealHistoryQuery';

const tick = (time = 150) => jest.advanceTimersByTimeAsync(time);
const push = (market: string, ...ids: number[]) =>
  FakeWebSocket.last().receive({
    method: 'deals.update',
    params: [market, ids.map((id) => ({ id }))],
  });
const ids = (market: string) =>
  queryGet(tradeDealHistoryQuery(market))?.map(({ id }) => Number(id));
const answer = () => FakeWebSocket.last().answer('deals.subscribe', { result: {} });
/** So many ids, falling from the first. */
const falling = (first: number, count: number) =>
  Array.from({ length: count }, (_, index) => first - index);

test('the latest 100 deals of each market, anew after every subscription', async () => {
  jest.useFakeTimers();
  FakeWebSocket.install();
  apiInit({} as ApiRuntime);
  querySubscribe(tradeDealHistoryQuery('BTC_USDT'));
  await tick(0);
  FakeWebSocket.last().open();
  await tick(0);
  answer();
  push('BTC_USDT', ...falling(100, 100));
  await tick();
  push('BTC_USDT', 102, 101);
  // Two messages within one commit: the later one goes in front, so 104 to 101 precede 100 to 5,
  // and 4 to 1 are cut off.
  push('BTC_USDT', 104, 103);
  await tick();
  expect(ids('BTC_USDT')).toEqual(falling(104, 100));

  // Another market makes one request for both, and the server sends the latest of both.
  const stop = querySubscribe(tradeDealHistoryQuery('NEW_USDT'));
  await tick(0);
  expect(FakeWebSocket.last().sent.at(-1)).toMatchObject({ params: ['BTC_USDT', 'NEW_USDT'] });
  // Comes before the answer, which empties what was received. The 105 expected below is from the
  // fresh list 106, 105, 104, which also replaces the older cached deals.
  push('BTC_USDT', 105);
  answer();
  push('BTC_USDT', ...falling(106, 3));
  // An empty list is written too, so the market has [] rather than undefined.
  push('NEW_USDT');
  await tick();
  expect([ids('BTC_USDT'), ids('NEW_USDT')]).toEqual([[106, 105, 104], []]);

  await tick(1000);
  stop();
  // By then the market that was left is out of the request.
  await tick(11_000);
  expect(FakeWebSocket.last().sent.at(-1)).toMatchObject({ params: ['BTC_USDT'] });
});

test('a market without deals has no last one', () => {
  const deal = { id: '2' } as TradeDeal;
  expect([selectLastDeal([deal]), selectLastDeal([])]).toEqual([deal, undefined]);
});
