/*
 * Seeds the shared cache with the settings, one public and one private entry, clears it as a
 * session change does, and compares what each entry holds right after the clearing and once the
 * next frame has fetched again. Only the private entry gets a subscriber, since the refetch takes
 * active queries alone.
 */
import { storeInit } from '#/shared/other/core/store/storeRuntime';
import { apiSettingsQuery } from '../session/apiSettingsQuery';
import type { ApiSettings } from '../session/apiSettingsTypes';
import { queryCacheClear } from './queryCacheClear';
import { queryClient } from './queryClient';
import { queryConfigMake } from './queryConfigMake';
import { queryGet, queryGetState } from './queryGet';
import { queryKeyMake } from './queryKeyMake';
import { querySubscribe } from './querySubscribe';
import { queryUpdate } from './queryUpdate';

/**
 * Differs from the seeded 'of the former user', so the last check can pass only on an answer
 * fetched after the clearing.
 */
const fetchPrivate = jest.fn(async () => 'of the next user');

function privateQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(privateQuery),
    queryFn: fetchPrivate,
    enabled: true,
  });
}

function publicQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(publicQuery),
    queryFn: async () => 'list',
    enabled: true,
    meta: { sessionStable: true },
  });
}

test('a session change keeps the settings and public data, and fetches private data anew', async () => {
  storeInit({ storage: { getItem: () => null, setItem: () => {}, removeItem: () => {} } });
  const settings = { user: null } as ApiSettings;
  queryUpdate(apiSettingsQuery(), settings);
  queryUpdate(publicQuery(), 'list');
  queryUpdate(privateQuery(), 'of the former user');
  const stop = querySubscribe(privateQuery());

  // The reset and the invalidation happen at once, but the refetch waits for an animation frame:
  // the checks below see the state in between.
  queryCacheClear();
  expect(queryGet(privateQuery())).toBeUndefined();
  expect(queryGet(publicQuery())).toBe('list');
  expect(queryGetState(publicQuery())?.isInvalidated).toBe(true);
  expect(queryGet(apiSettingsQuery())).toBe(settings);
  expect(queryGetState(apiSettingsQuery())?.isInvalidated).toBe(false);

  // Real timers run here, so 50 ms leave room for the frame and the fetch that it starts.
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(queryGet(privateQuery())).toBe('of the next user');
  stop();
  queryClient.clear();
});
