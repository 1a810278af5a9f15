/** @jest-environment node */
import 'fake-indexeddb/auto';

// Each copy of the module stands for a new launch over the same data.
function launch(): typeof import('./secureStorage') {
  let module: typeof import('./secureStorage') | undefined;
  // A fresh registry gives each copy its own `keyReading`, so only the database can hand the key
  // on.
  jest.isolateModules(() => {
    module = require('./secureStorage');
  });
  return module!;
}

/**
 * Reads past the module to see what is really stored. It names no version and makes no stores, so
 * the module must have written first.
 */
function rawRead(store: string, key: string): Promise<unknown> {
  return new Promise((resolve) => {
    indexedDB.open('secure').onsuccess = ({ target }) => {
      const database = (target as IDBOpenDBRequest).result;
      database.transaction(store).objectStore(store).get(key).onsuccess = (event) =>
        resolve((event.target as IDBRequest).result);
    };
  });
}

it('keeps a secret over a restart, encrypted under a key that cannot be read out', async () => {
  // Two first uses at once must end up with one key.
  const first = launch().secureStorage;
  const other = launch().secureStorage;
  // Both copies may find no key and make one. The update keeps whichever is stored first; with two
  // keys, one of the entries couldn't be decrypted below.
  await Promise.all([
    first.set('pin', { username: 'id', password: '1,2,3' }),
    other.set('biometry', { username: 'id', password: 'yes' }),
  ]);

  const { secureStorage } = launch();
  expect(await secureStorage.get('pin')).toEqual({ username: 'id', password: '1,2,3' });
  expect(await secureStorage.get('biometry')).toEqual({ username: 'id', password: 'yes' });

  const key = (await rawRead('keys', 'main')) as CryptoKey;
  expect(key.extractable).toBe(false);
  // Only the password is encrypted; the username lies beside it as it is.
  const { secret } = (await rawRead('entries', 'pin')) as { secret: ArrayBuffer };
  expect(Buffer.from(secret).toString()).not.toContain('1,2,3');

  await secureStorage.delete('pin');
  expect(await secureStorage.get('pin')).toBeUndefined();
});
