/*
 * Saves and restores the query cache with a map in place of the database. `save` plays the earlier
 * run: it follows the cache, writes two entries, waits for the file and empties the memory. Each
 * test then restores as the next start would. The map and the persister's state live on between
 * tests; only the clock is set up anew.
 */
import { queryClient } from './queryClient';
import { queryConfigMake } from './queryConfigMake';
import { queryGet } from './queryGet';
import { queryKeyMake } from './queryKeyMake';
import { queryCacheFollow, queryCacheRestore } from './queryPersistence';
import { querySubscribe } from './querySubscribe';
import { queryUpdate } from './queryUpdate';

const mockFiles = new Map<string, unknown>();

jest.mock('#/platform/database', () => ({
  databaseMake: () => ({
    get: async (_: string, key: string) => mockFiles.get(key),
    set: async (_: string, key: string, value: unknown) => void mockFiles.set(key, value),
    delete: async (_: string, key: string) => void mockFiles.delete(key),
  }),
}));

function plansQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(plansQuery),
    queryFn: async () => 'fetched',
    enabled: true,
    meta: { persist: true },
  });
}

/**
 * Differs from the other entry by its key and the absent meta, so it shows that data is saved only
 * on request.
 */
function ordersQuery() {
  return { ...plansQuery(), queryKey: queryKeyMake(ordersQuery), meta: undefined };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

async function save() {
  const unfollow = queryCacheFollow();
  queryUpdate(plansQuery(), 'saved');
  queryUpdate(ordersQuery(), 'private');
  // One second until the snapshot is taken, then at most 30 until it is written.
  await jest.advanceTimersByTimeAsync(31_000);
  // Before the clearing, whose removals would otherwise start the timer for an emptied snapshot.
  unfollow();
  queryClient.clear();
}

test('the next start of the same build has the persisted data, and keeps it until it is used', async () => {
  await save();
  await queryCacheRestore();
  expect(queryGet(plansQuery())).toBe('saved');
  expect(queryGet(ordersQuery())).toBeUndefined();

  // No observer holds the entry for this day: it stays because the restore gives it `maxAge` as
  // its `gcTime`.
  await jest.advanceTimersByTimeAsync(24 * 3_600_000);
  expect(queryGet(plansQuery())).toBe('saved');
  queryClient.clear();
});

test('what was saved while the clock was ahead is fetched again too', async () => {
  const now = Date.now();
  // The data gets a time one day ahead. The restore caps that just below the launch time, so the
  // subscription finds it stale and fetches.
  jest.setSystemTime(now + 24 * 3_600_000);
  await save();
  jest.setSystemTime(now);
  await queryCacheRestore();
  const unsubscribe = querySubscribe(plansQuery());
  await jest.advanceTimersByTimeAsync(0);
  expect(queryGet(plansQuery())).toBe('fetched');
  unsubscribe();
  queryClient.clear();
});

test.each([
  ['another build', { buster: 'other' }],
  ['a run eight days ago', { timestamp: Date.now() - 8 * 24 * 3_600_000 }],
])('data saved by %s is discarded', async (_, fields) => {
  await save();
  // One field is changed and the rest kept, so only that field can be the reason for discarding.
  const [[key, text]] = [...mockFiles] as [[string, string]];
  mockFiles.set(key, JSON.stringify({ ...JSON.parse(text), ...fields }));

  await queryCacheRestore();
  expect(queryGet(plansQuery())).toBeUndefined();
  expect(mockFiles.size).toBe(0);
});
