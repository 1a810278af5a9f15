/*
 * Runs persisted stores against a storage held in a map, from the first read to a failed write.
 * Each test plants or inspects the raw text under the key `test` and compares it with the state in
 * memory. The storage has to be handed over before a store is first used, which happens before
 * each test.
 */
import { storeCreate } from './storeCreate';
import { type StoreStorage, storeDeinit, storeInit } from './storeRuntime';

type State = {
  count: number;
  nested: { a: number; b?: number };
  session: string;
  actions: { setCount: (count: number) => void };
};

let texts: Map<string, string>;

/**
 * Looks `texts` up on each call, so the fresh map of every test is seen without a new storage
 * object.
 */
const storage: StoreStorage = {
  getItem: (key) => texts.get(key) ?? null,
  setItem: (key, text) => texts.set(key, text),
  removeItem: (key) => texts.delete(key),
};

/**
 * `session` is left out of `partialize`, so it shows what is not saved. The options are spread
 * last and may replace any default.
 */
function declare(options: { version?: number; migrate?: () => Partial<State> } = {}) {
  return storeCreate<State>(
    (set) => ({
      count: 0,
      nested: { a: 1, b: 2 },
      session: 'new',
      actions: { setCount: (count) => set({ count }) },
    }),
    { name: 'test', partialize: ({ count, nested }) => ({ count, nested }), ...options },
  );
}

const stored = () => JSON.parse(texts.get('test') ?? 'null');

beforeEach(() => {
  texts = new Map();
  storeInit({ storage });
});

it('refuses to work before the runtime is there, and works afterwards', () => {
  // Undoes the set-up above. Declaring still works; only the first use throws, and it leaves
  // nothing built, so the same store succeeds later.
  storeDeinit();
  const store = declare();
  expect(() => store.getState()).toThrow(
    'Tried to use a persisted store before store initialization',
  );
  storeInit({ storage });
  expect(store.getState().count).toBe(0);
});

it('reads on first use, replaces stored fields whole and saves only what it was told to', () => {
  const store = declare();
  // Written after the declaration on purpose: the store would miss it if it read the storage while
  // being declared.
  texts.set('test', JSON.stringify({ state: { count: 5, nested: { a: 3 } }, version: 0 }));

  expect(store.getState()).toMatchObject({ count: 5, session: 'new' });
  // The merge is shallow: the stored `nested` replaces the initial one, so `b: 2` is gone rather
  // than filled in.
  expect(store.getState().nested).toEqual({ a: 3 });

  store.getState().actions.setCount(6);
  expect(stored()).toEqual({ state: { count: 6, nested: { a: 3 } }, version: 0 });
});

it('drops a state of another version, and keeps its text until the next change', () => {
  const error = jest.spyOn(console, 'error').mockImplementation();
  texts.set('test', JSON.stringify({ state: { count: 5 }, version: 0 }));
  const store = declare({ version: 1 });

  expect(store.getState().count).toBe(0);
  expect(stored().version).toBe(0);
  // Any change writes the whole saved part under the new version, even a change to a field that
  // isn't saved itself.
  store.setState({ session: 'changed' });
  expect(stored()).toMatchObject({ state: { count: 0 }, version: 1 });
  error.mockRestore();
});

it('migrates a state of another version and writes it back at once', () => {
  texts.set('test', JSON.stringify({ state: { count: 5 }, version: 0 }));
  const store = declare({ version: 1, migrate: () => ({ count: 50 }) });

  expect(store.getState().count).toBe(50);
  expect(stored()).toMatchObject({ state: { count: 50 }, version: 1 });
});

it('starts anew over a text that is no JSON', () => {
  texts.set('test', '{"state":');
  expect(declare().getState().count).toBe(0);
});

it('goes on with a state that the phone has no room for', () => {
  const error = jest.spyOn(console, 'error').mockImplementation();
  const store = declare();
  // Fails the write beneath the store; the error is caught and logged there, so the setter doesn't
  // throw and memory keeps 7.
  const full = jest.spyOn(texts, 'set').mockImplementation(() => {
    throw new Error('QuotaExceededError');
  });
  store.getState().actions.setCount(7);
  expect(store.getState().count).toBe(7);
  full.mockRestore();
  error.mockRestore();
});
