/*
 * Checks what the maker adds to a plain configuration: how long data counts as fresh, when a
 * return to the app reads again, how long persisted data is kept, and how keys compare. The tests
 * share one query client, so each ends with an empty cache. Freshness may be a function of the
 * cache entry, hence data is written before it is asked for.
 */
import { focusManager } from '@tanstack/react-query';
import { waitFor } from '@testing-library/react';
import { queryClient } from './queryClient';
import type { QueryConfig, QueryConfigInput, QueryEntry } from './queryConfig';
import { queryConfigMake } from './queryConfigMake';
import { queryKeyHash, queryKeyMake } from './queryKeyMake';
import { querySubscribe } from './querySubscribe';
import { queryUpdate } from './queryUpdate';

function thingQuery(params: object = {}) {
  return { queryKey: queryKeyMake(thingQuery, params), queryFn: async () => 1, enabled: true };
}

/**
 * Writes the data first because a `staleTime` function needs an existing entry, whose age is then
 * about zero.
 */
function staleTimeOf(config: QueryConfig<number>): number {
  queryUpdate(config, 1);
  const entry = queryClient.getQueryCache().get(queryKeyHash(config.queryKey)) as QueryEntry;
  return typeof config.staleTime === 'function' ? config.staleTime(entry) : config.staleTime;
}

afterEach(() => queryClient.clear());

// Fields in the second column are spread over `thingQuery`, so `enabled: undefined` takes back its
// `true` and leaves the choice to the defaults. An interval shortens the usual 300,000 ms to its
// own length, but a given `staleTime` wins, as 5 does over 10,000.
test.each<[string, Partial<QueryConfigInput<QueryConfig<number>>>, number]>([
  ['5 minutes by default', {}, 300_000],
  ['until the next periodic fetch', { refetchInterval: 10_000 }, 10_000],
  ['as given when shorter than the interval', { staleTime: 5, refetchInterval: 10_000 }, 5],
  ['as usual without an interval', { refetchInterval: false }, 300_000],
  ['as an interval function says', { refetchInterval: () => 7_000 }, 7_000],
  ['as usual when the interval function says never', { refetchInterval: () => false }, 300_000],
  ['15 seconds when it belongs to the user', { enabled: undefined }, 15_000],
  ['longer when it says so', { enabled: undefined, staleTime: 60_000 }, 60_000],
  ['as usual when nobody else changes it', { enabled: undefined, refetchInterval: false }, 300_000],
])('data is fresh %s', (_, fields, expected) => {
  expect(staleTimeOf(queryConfigMake({ ...thingQuery(), ...fields }))).toBe(expected);
});

// With no interval, data stays fresh for 5 minutes, yet at 70 s the focus rule answers 'always'
// because a minute has passed. With an interval of 30 s, data aged 40 s is below that minute, but
// older than its own `staleTime`, so the plain `true` is enough.
test.each([
  ['a minute', {}, 50_000, 70_000],
  ['its interval', { refetchInterval: 30_000 }, 20_000, 40_000],
])('whoever comes back to the app after %s sees what is true by then', async (...row) => {
  const [name, fields, fresh, old] = row;
  const queryFn = jest.fn(async () => 2);
  const config = queryConfigMake({ ...thingQuery({ name }), ...fields, queryFn });
  // Until it is mounted, the client doesn't listen to the focus manager, and coming back would
  // fetch nothing.
  queryClient.mount();
  const stop = querySubscribe(config);
  await waitFor(() => expect(queryFn).toHaveBeenCalledTimes(1));
  const comeBack = async (age: number) => {
    queryClient.setQueryData(config.queryKey, 1, { updatedAt: Date.now() - age });
    // The focus manager reports only changes, so the app has to leave before it can come back.
    focusManager.setFocused(false);
    focusManager.setFocused(true);
  };
  await comeBack(fresh);
  expect(queryFn).toHaveBeenCalledTimes(1);
  await comeBack(old);
  expect(queryFn).toHaveBeenCalledTimes(2);
  stop();
  queryClient.unmount();
});

test('persisted data of an earlier run is stale at once, and fresh again once fetched', () => {
  const config = queryConfigMake({ ...thingQuery(), meta: { persist: true } });
  expect(config.gcTime).toBe(7 * 24 * 3_600_000);
  expect(staleTimeOf(config)).toBe(300_000);

  // An hour is far beyond the 5 minutes of fresh data, as after a restart from the cache file, and
  // the function then answers 0.
  queryClient.setQueryData(config.queryKey, 1, { updatedAt: Date.now() - 3_600_000 });
  const restored = queryClient.getQueryCache().get(queryKeyHash(config.queryKey)) as QueryEntry;
  expect((config.staleTime as (entry: QueryEntry) => number)(restored)).toBe(0);
});

test('a key is the function and its parameters, in whatever order they are written', () => {
  expect(queryKeyMake(function allQuery() {})).toEqual(['allQuery', {}]);
  expect(queryKeyHash(queryKeyMake(thingQuery, { a: 1, b: 2 }))).toBe(
    queryKeyHash(queryKeyMake(thingQuery, { b: 2, a: 1 })),
  );
  expect(() => queryKeyMake(function e() {})).toThrow('named function');
});
