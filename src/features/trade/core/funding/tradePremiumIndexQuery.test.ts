/*
 * Drives the premium index query over a fake socket with fake timers, from the subscribe request
 * through pushed rows to the cached value. Two markets share one subscription, so the test also
 * checks which names the latest request carries as watchers leave.
 */
import { apiInit } from '#/shared/api/core/http/apiInit';
import type { ApiRuntime } from '#/shared/api/core/http/apiRuntime';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { querySubscribe } from '#/shared/api/core/query/querySubscribe';
import { FakeWebSocket } from '#/shared/api/core/socket/FakeWebSocket';
import { tradePremiumIndexQuery } from './tradePremiumIndexQuery';

const tick = (time = 150) => jest.advanceTimersByTimeAsync(time);
const push = (params: unknown[]) =>
  FakeWebSocket.last().receive({ method: 'premium_index.update', params });
const row = (market: string, mark: string) => [market, mark, '99', '0.0001', 1_800_000_000_000];
const marks = () =>
  ['A_PERP', 'B_PERP'].map((market) => queryGet(tradePremiumIndexQuery(market))?.markPrice);

test('one row or many, the latest of each market counts; the request names who is still watched', async () => {
  jest.useFakeTimers();
  FakeWebSocket.install();
  apiInit({} as ApiRuntime);
  const stops = ['A_PERP', 'B_PERP'].map((name) => querySubscribe(tradePremiumIndexQuery(name)));
  await tick(0);
  FakeWebSocket.last().open();
  await tick(0);
  FakeWebSocket.last().answer('premium_index.subscribe', { result: {} });
  expect(FakeWebSocket.last().sent.at(-1)).toMatchObject({ params: ['A_PERP', 'B_PERP'] });

  // A lone row is sent bare; the next push nests several rows, one of them for a market without a
  // watcher.
  push(row('A_PERP', '100'));
  await tick();
  push([row('A_PERP', '101'), row('B_PERP', '50'), row('OTHER_PERP', '1')]);
  // Reaches the query before the next tick, so 102 replaces 101.
  push(row('A_PERP', '102'));
  await tick();
  expect(marks()).toEqual(['102', '50']);
  expect(queryGet(tradePremiumIndexQuery('A_PERP'))).toEqual({
    fundingRate: '0.0001',
    fundingTime: 1_800_000_000_000,
    indexPrice: '99',
    markPrice: '102',
  });

  await tick(1000);
  // The request that drops A_PERP is looked for after 11 s, not right after the stop. With B_PERP
  // gone as well, an unsubscribe without names follows.
  stops[0]!();
  await tick(11_000);
  expect(FakeWebSocket.last().sent.at(-1)).toMatchObject({ params: ['B_PERP'] });
  stops[1]!();
  await tick(11_000);
  expect(FakeWebSocket.last().sent.at(-1)).toMatchObject({
    method: 'premium_index.unsubscribe',
    params: [],
  });
});
