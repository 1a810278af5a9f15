/** An IndexedDB store of named records. */
export type Database = {
  get: <T>(store: string, key: string) => Promise<T | undefined>;
  keys: (store: string) => Promise<string[]>;
  set: (store: string, key: string, value: unknown) => Promise<void>;
  /** Replaces a value by what `change` makes of it, with no other write in between. */
  update: <T>(store: string, key: string, change: (value: T | undefined) => T) => Promise<T>;
  delete: (store: string, key: string) => Promise<void>;
  clear: (store: string) => Promise<void>;
};

function settled<T>(request: IDBRequest<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}

function committed(transaction: IDBTransaction): Promise<void> {
  return new Promise((resolve, reject) => {
    transaction.oncomplete = () => resolve();
    transaction.onabort = () => reject(transaction.error);
  });
}

/** A failed opening is forgotten, so the next call tries again. */
export function databaseMake(name: string, stores: string[]): Database {
  let opening: Promise<IDBDatabase> | undefined;

  function open(): Promise<IDBDatabase> {
    opening ??= openNow().catch((error) => {
      opening = undefined;
      throw error;
    });
    return opening;
  }

  async function openNow(): Promise<IDBDatabase> {
    const request = indexedDB.open(name, 1);
    request.onupgradeneeded = () => {
      for (const store of stores) request.result.createObjectStore(store);
    };
    const database = await settled(request);
    // The browser closes it when it runs out of room or the user wipes the data.
    database.onclose = () => {
      opening = undefined;
    };
    return database;
  }

  async function write(store: string, change: (objects: IDBObjectStore) => void): Promise<void> {
    const transaction = (await open()).transaction(store, 'readwrite');
    change(transaction.objectStore(store));
    await committed(transaction);
  }

  // It takes a while, and goes on beside the start of the app.
  if ('indexedDB' in globalThis) void open().catch(() => {});

  return {
    get: async (store, key) =>
      settled((await open()).transaction(store).objectStore(store).get(key)),
    keys: async (store) =>
      settled((await open()).transaction(store).objectStore(store).getAllKeys()) as Promise<
        string[]
      >,
    set: (store, key, value) => write(store, (objects) => objects.put(value, key)),
    update: async <T>(store: string, key: string, change: (value: T | undefined) => T) => {
      let changed: T | undefined;
      await write(store, (objects) => {
        const request = objects.get(key);
        request.onsuccess = () => {
          changed = change(request.result);
          objects.put(changed, key);
        };
      });
      return changed as T;
    },
    delete: (store, key) => write(store, (objects) => objects.delete(key)),
    clear: (store) => write(store, (objects) => objects.clear()),
  };
}
