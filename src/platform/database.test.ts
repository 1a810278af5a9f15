/** @jest-environment node */
import 'fake-indexeddb/auto';
import { DatabaseSilence, databaseMake } from './database';

const STORE = 'notes';

/** A page that has left a write behind, which holds the store until `end`. */
async function storeHold(name: string): Promise<() => void> {
  // Opens without a version and so takes the database as it is. The store must exist by then, or
  // the transaction below throws.
  const database = await new Promise<IDBDatabase>((resolve) => {
    indexedDB.open(name).onsuccess = ({ target }) => resolve((target as IDBOpenDBRequest).result);
  });
  const objects = database.transaction(STORE, 'readwrite').objectStore(STORE);
  let isHeld = true;
  const goOn = () => {
    // A transaction stays open as long as each answer brings a new request. Later ones that need
    // the store wait behind a `readwrite` one.
    if (isHeld) objects.get('').onsuccess = goOn;
  };
  goOn();
  return () => {
    isHeld = false;
  };
}

test('a store that never answers fails after five seconds, and takes no change later', async () => {
  const database = databaseMake('held', [STORE]);
  // Creates the store, and leaves the value that must outlast the write given up below.
  await database.set(STORE, 'pin', 'old');
  const end = await storeHold('held');
  // The fake database proceeds by `setImmediate`, which must stay real while the beats stand still
  // until the test moves them.
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'queueMicrotask', 'nextTick'] });

  const outcomes: unknown[] = [];
  const note = (work: Promise<unknown>) => work.catch((error) => outcomes.push(error));
  const writing = note(database.set(STORE, 'pin', 'new'));
  const reading = note(database.get(STORE, 'pin'));
  // Holds 19 beats of 250 ms; the twentieth, at 5000 ms, falls into the next step.
  await jest.advanceTimersByTimeAsync(4_900);
  expect(outcomes).toEqual([]);
  await jest.advanceTimersByTimeAsync(200);
  await Promise.all([writing, reading]);
  expect(outcomes).toEqual([expect.any(DatabaseSilence), expect.any(DatabaseSilence)]);

  // The start of the app reads several things.
  const next = note(database.get(STORE, 'pin'));
  // After a silence four beats are enough, so the third failure comes after 1000 ms.
  await jest.advanceTimersByTimeAsync(1_100);
  await next;
  expect(outcomes).toHaveLength(3);

  jest.useRealTimers();
  end();
  // Had the write that was given up only been waiting, it would now go through and leave "new".
  expect(await database.get(STORE, 'pin')).toBe('old');
});

test('what the user needs takes the room of the app’s copies', async () => {
  // The 400 ms below are measured by the real clock.
  jest.useRealTimers();
  const copies = new Set(['/a', '/b']);
  // No time is late enough until both copies are gone; from then on, room comes after 400 ms.
  let freeAt = Number.POSITIVE_INFINITY;
  const remove = async (file: string) => {
    copies.delete(file);
    if (copies.size === 0) freeAt = performance.now() + 400;
  };
  Object.assign(globalThis, {
    caches: {
      // The app's worker still has them open.
      delete: async () => true,
      has: async () => copies.size > 0,
      open: async () => ({ delete: remove, keys: async () => [...copies] }),
    },
  });
  const { put } = IDBObjectStore.prototype;
  const limited = jest.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(function full(
    this: IDBObjectStore,
    ...record
  ) {
    if (performance.now() < freeAt) throw new DOMException('No room', 'QuotaExceededError');
    return put.apply(this, record);
  });
  const database = databaseMake('full', [STORE]);
  // Both writes meet the full storage at once, and both must get through.
  await Promise.all([database.set(STORE, 'pin', '2580'), database.set(STORE, 'attempts', 0)]);
  expect(await database.get(STORE, 'pin')).toBe('2580');
  limited.mockRestore();
});
