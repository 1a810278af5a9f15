import { roomMake } from './appCopies';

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

/** Nobody knows what the storage holds, or whether it has taken a change. */
export class DatabaseSilence extends Error {
  constructor() {
    super('The phone’s storage doesn’t answer');
  }
}

const BEAT = 250;
/** Five seconds. A page that slept or was busy has had no beats, and may still find an answer. */
const BEATS_MAX = 20;
/** After a silence the start of the app doesn't wait as long for each further thing that it reads. */
const BEATS_MAX_AFTERWARDS = 4;

/**
 * Gives up on a storage that doesn't answer: a write that a former page has left behind can hold it for
 * good.
 */
export function storageAnswer<T>(work: Promise<T>, beatsMax = BEATS_MAX): Promise<T> {
  return new Promise((resolve, reject) => {
    let beats = 0;
    const timer = setInterval(() => {
      beats += 1;
      if (beats < beatsMax) return;
      clearInterval(timer);
      reject(new DatabaseSilence());
    }, BEAT);
    const end = () => clearInterval(timer);
    work.then(end, end);
    work.then(resolve, reject);
  });
}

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

function abort(transaction: IDBTransaction): void {
  try {
    transaction.abort();
  } catch {
    // It has just ended.
  }
}

/** A failed opening is forgotten, so the next call tries again. */
export function databaseMake(name: string, stores: string[]): Database {
  let opening: Promise<IDBDatabase> | undefined;
  let beatsMax = BEATS_MAX;

  function open(): Promise<IDBDatabase> {
    opening ??= storageAnswer(openNow(), beatsMax).catch((error) => {
      opening = undefined;
      beatsMax = BEATS_MAX_AFTERWARDS;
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

  async function run<T>(
    store: string,
    mode: IDBTransactionMode,
    work: (objects: IDBObjectStore, transaction: IDBTransaction) => Promise<T>,
  ): Promise<T> {
    const connection = open();
    const database = await connection;
    const transaction = database.transaction(store, mode);
    try {
      const answer = work(transaction.objectStore(store), transaction);
      const result = await storageAnswer(answer, beatsMax);
      beatsMax = BEATS_MAX;
      return result;
    } catch (error) {
      if (error instanceof DatabaseSilence) {
        beatsMax = BEATS_MAX_AFTERWARDS;
        // It must neither happen later nor stand in the way of others.
        if (opening === connection) opening = undefined;
        abort(transaction);
        database.close();
      }
      throw error;
    }
  }

  const read = <T>(store: string, ask: (objects: IDBObjectStore) => IDBRequest<T>): Promise<T> =>
    run(store, 'readonly', (objects) => settled(ask(objects)));

  const write = (store: string, change: (objects: IDBObjectStore) => void): Promise<void> =>
    roomMake(() =>
      run(store, 'readwrite', (objects, transaction) => {
        change(objects);
        return committed(transaction);
      }),
    );

  // It takes a while, and goes on beside the start of the app.
  if ('indexedDB' in globalThis) void open().catch(() => {});

  return {
    get: (store, key) => read(store, (objects) => objects.get(key)),
    keys: (store) => read(store, (objects) => objects.getAllKeys()) as Promise<string[]>,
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
