/*
 * Checks when the persister writes, with a map for the database and a fake clock. The persister
 * keeps its last snapshot, timer and time of writing in module variables, so `load` imports a
 * fresh copy after each `resetModules`. Only the type is imported up here, which loads nothing.
 * `mockWriting` can hold a write open, to see what happens meanwhile.
 */
import type { QuerySnapshot } from './queryPersister';

const mockFiles = new Map<string, unknown>();
/**
 * While it is pending, a write has begun but has not reached the map.
 */
let mockWriting: Promise<void> | undefined;

jest.mock('#/platform/database', () => ({
  databaseMake: () => ({
    get: async (_: string, key: string) => mockFiles.get(key),
    set: async (_: string, key: string, value: unknown) => {
      await mockWriting;
      mockFiles.set(key, value);
    },
    delete: async (_: string, key: string) => void mockFiles.delete(key),
  }),
}));

function snapshotMake(data: unknown, minutes = 0): QuerySnapshot {
  const queries = [{ queryHash: 'earn', state: { data } }];
  return {
    timestamp: minutes * 60_000,
    buster: 'build',
    clientState: { mutations: [], queries } as unknown as QuerySnapshot['clientState'],
  };
}

/**
 * One object for several snapshots: reusing it means unchanged data, while a spread copy with
 * equal content counts as changed.
 */
const dataA = {};

beforeEach(() => {
  jest.useFakeTimers();
  jest.resetModules();
  mockFiles.clear();
  mockWriting = undefined;
});
afterEach(() => jest.useRealTimers());

async function load() {
  return await import('./queryPersister');
}

test('only changed data is worth a write, or an hour gone by', async () => {
  const { queryPersistedClientChanged: changed } = await load();
  expect(changed(undefined, snapshotMake(dataA))).toBe(true);
  expect(changed(snapshotMake(dataA), snapshotMake(dataA, 10))).toBe(false);
  // 61 minutes exceed the hour, so even the same object is saved again.
  expect(changed(snapshotMake(dataA), snapshotMake(dataA, 61))).toBe(true);
  expect(changed(snapshotMake(dataA), snapshotMake({ ...dataA }, 10))).toBe(true);
});

test('writes come 30 seconds apart, each with the latest snapshot', async () => {
  const { QUERY_CACHE_KEY, queryPersister } = await load();
  const saved = () =>
    JSON.parse(mockFiles.get(QUERY_CACHE_KEY) as string).clientState.queries[0].state;

  queryPersister.persistClient(snapshotMake(1));
  // No write came before, so the delay is zero: snapshot 1 goes out now and the 30 seconds start.
  await jest.advanceTimersByTimeAsync(0);
  queryPersister.persistClient(snapshotMake(2));
  // Joins the timer that snapshot 2 started and takes its place, so 2 is never written.
  queryPersister.persistClient(snapshotMake(3));
  await jest.advanceTimersByTimeAsync(29_000);
  expect(saved()).toEqual({ data: 1 });
  await jest.advanceTimersByTimeAsync(1_000);
  expect(saved()).toEqual({ data: 3 });
});

test('a write that runs during a sign-out does not bring the deleted file back', async () => {
  const { queryPersistedCacheClear, queryPersister } = await load();
  mockWriting = new Promise((resolve) => setTimeout(resolve, 100));
  queryPersister.persistClient(snapshotMake(1));
  // The first write now hangs for its 100 ms, and the next snapshot waits for its timer.
  await jest.advanceTimersByTimeAsync(0);
  queryPersister.persistClient(snapshotMake(2));

  // Not awaited, as it can end only when the clock moves on: the deletion queues behind the
  // hanging write.
  void queryPersistedCacheClear();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(mockFiles.size).toBe(0);

  // The same data as before the deletion is written again, because clearing also forgets the last
  // snapshot.
  queryPersister.persistClient(snapshotMake(2));
  await jest.advanceTimersByTimeAsync(30_000);
  expect(mockFiles.size).toBe(1);
});
