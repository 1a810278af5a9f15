/*
 * Checks that a derived entry made by `queryConfigSelect` mirrors its source. `rateQuery` takes
 * one ticker out of what `ratesQuery` holds, and only `ratesQuery` calls `fetchRates`, so the call
 * count of that mock shows who really asks. The first test runs on real timers, the second on fake
 * ones, and both use the same `queryClient`, so the second clears it before it starts.
 */
import { onlineManager } from '@tanstack/react-query';
import { storeInit } from '#/shared/other/core/store/storeRuntime';
import { generalStore } from '#/shared/other/store/generalStore';
import { HttpError } from '../error/HttpError';
import { queryClient } from './queryClient';
import { queryConfigMake } from './queryConfigMake';
import { queryConfigSelect } from './queryConfigSelect';
import { queryErrorAll } from './queryErrorAll';
import { queryGet, queryGetState } from './queryGet';
import { queryKeyMake } from './queryKeyMake';
import { queryCacheNotifyOnRemove } from './queryRealtimeStore';
import { querySubscribe } from './querySubscribe';
import { queryUpdate } from './queryUpdate';

const fetchRates = jest.fn(async () => ({ BTC: 1, ETH: 2 }));

beforeAll(() => {
  storeInit({ storage: { getItem: () => null, setItem: () => {}, removeItem: () => {} } });
  generalStore.getState();
});

function ratesQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(ratesQuery),
    queryFn: fetchRates,
    enabled: true,
  });
}

function rateQuery(ticker: 'BTC' | 'ETH') {
  return queryConfigSelect(ratesQuery(), {
    queryKey: queryKeyMake(rateQuery, ticker),
    // For 'BTC', the rates `{ BTC: 1, ETH: 2 }` give 1.
    select: (rates) => rates[ticker],
  });
}

const settle = () => new Promise((resolve) => setTimeout(resolve, 20));

test('a derived entry follows its source, failures included, and lets go of it at the end', async () => {
  // The test registers this listener on the cache itself; the last expectation, that the source is
  // let go, relies on the removal of the derived entry being noticed.
  const unfollow = queryClient.getQueryCache().subscribe(queryCacheNotifyOnRemove);
  const stop = querySubscribe(rateQuery('BTC'));
  await settle();
  expect(queryGet(rateQuery('BTC'))).toBe(1);

  queryUpdate(ratesQuery(), { BTC: 5, ETH: 2 });
  await settle();
  expect(queryGet(rateQuery('BTC'))).toBe(5);
  expect(fetchRates).toHaveBeenCalledTimes(1);

  queryErrorAll(ratesQuery, new Error('Rates are closed'));
  await settle();
  expect(queryGetState(rateQuery('BTC'))?.error).toEqual(new Error('Rates are closed'));

  // Held before `stop()`, so that the observers of the very same entry can be counted afterwards.
  const source = queryClient.getQueryCache().find({ queryKey: ratesQuery().queryKey });
  expect(source?.getObserversCount()).toBe(1);
  stop();
  await settle();
  expect(queryGetState(rateQuery('BTC'))).toBeUndefined();
  expect(source?.getObserversCount()).toBe(0);
  unfollow();
});

test('only the source is tried again, and its data serves without a network', async () => {
  jest.useFakeTimers();
  queryClient.clear();
  // The call of the first test would otherwise be counted too, and the three expected below would
  // be four.
  fetchRates.mockClear();
  fetchRates.mockRejectedValue(new HttpError({ tag: 'fetch', error: null }));
  const stop = querySubscribe(rateQuery('BTC'));
  await jest.advanceTimersByTimeAsync(60_000);
  // These are the source's own first read and its retries. The derived entry has `retry: false`
  // and adds none.
  expect(fetchRates).toHaveBeenCalledTimes(3);
  stop();

  // Offline, the derived entry can still run its fetch function, since its network mode is
  // `always` and it merely picks 2 out of data that the source already holds.
  onlineManager.setOnline(false);
  queryUpdate(ratesQuery(), { BTC: 7, ETH: 2 });
  const stopOffline = querySubscribe(rateQuery('ETH'));
  // `settle` would hang here: its timeout doesn't fire by itself under fake timers.
  await jest.advanceTimersByTimeAsync(0);
  expect(queryGet(rateQuery('ETH'))).toBe(2);
  stopOffline();
  onlineManager.setOnline(true);
  jest.useRealTimers();
});
