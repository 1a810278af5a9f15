/**
 * Tests the storage module across simulated launches, because it takes its diagnostics once, while
 * it loads. Each `launch` loads a new copy of the module over the same `localStorage`, so what one
 * copy wrote is what the next one finds. Clearing `localStorage` before each test is what makes
 * the first launch a fresh installation.
 */
type StorageModule = typeof import('./storage');

/** Loads the module as a new launch would. */
function launch(): StorageModule {
  let module: StorageModule | undefined;
  // A separate module registry makes the top-level code run again; a plain `require` would return
  // the copy already loaded.
  jest.isolateModules(() => {
    module = require('./storage');
  });
  return module!;
}

beforeEach(() => localStorage.clear());

it('tells a fresh installation, a later launch and a lost content apart', () => {
  const fresh = launch();
  expect(fresh.storageExisted()).toBe(false);
  expect(fresh.storageWasDiscarded()).toBe(false);
  expect(fresh.storageFileInfoAtLaunch()).toBeNull();
  fresh.storage.set('key', 'value');

  const later = launch();
  expect(later.storageExisted()).toBe(true);
  expect(later.storageWasDiscarded()).toBe(false);
  // 3 characters of "key" and 5 of "value" make 8.
  expect(later.storageFileInfoAtLaunch()).toEqual({ contentSize: 8, size: 8 });
  later.storage.clearAll();

  // Clearing removes the entries but not the sign that the storage existed, which sets this case
  // apart from a fresh installation.
  const emptied = launch();
  expect(emptied.storageExisted()).toBe(true);
  expect(emptied.storageWasDiscarded()).toBe(true);
  expect(emptied.storageFileInfoAtLaunch()).toBeNull();
});

it('keeps texts and numbers under their own names', () => {
  const { storage, zustandStorage } = launch();
  // Lies outside the storage's own names, so neither listing nor clearing may touch it.
  localStorage.setItem('foreign', 'stays');
  storage.set('text', '');
  storage.set('number', 1.5);

  expect(storage.getString('text')).toBe('');
  expect(storage.getNumber('number')).toBe(1.5);
  expect(storage.getNumber('text')).toBeUndefined();
  expect(zustandStorage.getItem('absent')).toBeNull();
  expect(storage.getAllKeys().sort()).toEqual(['number', 'text']);
  expect([storage.remove('text'), storage.remove('text')]).toEqual([true, false]);

  storage.clearAll();
  expect(storage.getAllKeys()).toEqual([]);
  expect(localStorage.getItem('foreign')).toBe('stays');
});

it('holds in memory what the browser has no room for, or forbids to keep', () => {
  localStorage.setItem('storage/mmkv.default/old', 'before');
  const refuse = () => {
    throw new DOMException('', 'QuotaExceededError');
  };
  // Only writing fails here; the old entry stays readable, and the new value must win over it.
  const full = jest.spyOn(Storage.prototype, 'setItem').mockImplementation(refuse);
  const { storage } = launch();
  storage.set('old', 'after');
  storage.set('new', 1);
  expect([storage.getString('old'), storage.getNumber('new')]).toEqual(['after', 1]);
  expect(storage.getAllKeys().sort()).toEqual(['new', 'old']);
  full.mockRestore();

  // Here even reaching `localStorage` throws, so everything has to happen in memory.
  const forbidden = jest.spyOn(globalThis, 'localStorage', 'get').mockImplementation(refuse);
  const guest = launch().storage;
  guest.set('new', 2);
  expect([guest.getNumber('new'), guest.remove('new'), guest.getAllKeys()]).toEqual([2, true, []]);
  forbidden.mockRestore();
});
