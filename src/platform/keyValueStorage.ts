import { siteStorage } from './siteStorage';

/** Synchronous storage of texts and numbers that survives restarts. */
type KeyValueStorage = {
  getString: (key: string) => string | undefined;
  getNumber: (key: string) => number | undefined;
  set: (key: string, value: string | number) => void;
  /** Whether there was such a key. */
  remove: (key: string) => boolean;
  getAllKeys: () => string[];
  /** Gives freed space back, where the storage holds on to it. */
  trim: () => void;
  clearAll: () => void;
};

/** An instance's marker: tells an emptied instance from one that never was. */
function markerOf(id: string): string {
  return `storage/${id}`;
}

function keysOf(id: string): string[] {
  const prefix = `${markerOf(id)}/`;
  return siteStorage
    .keys()
    .filter((key) => key.startsWith(prefix))
    .map((key) => key.slice(prefix.length));
}

export function keyValueStorageExists(id: string): boolean {
  return siteStorage.get(markerOf(id)) !== null;
}

/** Reads from an instance that may not be there, without making it. */
export function keyValueStorageLook(id: string, key: string): string | null {
  return siteStorage.get(`${markerOf(id)}/${key}`);
}

/** Characters held by an instance, or nothing when it is absent or empty. */
export function keyValueStorageSize(id: string): number | null {
  if (!keyValueStorageExists(id)) return null;
  const prefix = `${markerOf(id)}/`;
  const sizes = keysOf(id).map((key) => key.length + (siteStorage.get(prefix + key)?.length ?? 0));
  return sizes.length ? sizes.reduce((sum, size) => sum + size, 0) : null;
}

/** Hears which keys other windows of the app write or remove. Returns the way to stop. */
export function keyValueStorageListen(id: string, listener: (key: string) => void): () => void {
  const prefix = `${markerOf(id)}/`;
  const onStorage = ({ key }: StorageEvent) => {
    if (key?.startsWith(prefix)) listener(key.slice(prefix.length));
  };
  window.addEventListener('storage', onStorage);
  return () => window.removeEventListener('storage', onStorage);
}

/** Opens the instance of that name, or makes it. */
export function keyValueStorageOpen(id: string): KeyValueStorage {
  const nameOf = (key: string) => `${markerOf(id)}/${key}`;
  const read = (key: string) => siteStorage.get(nameOf(key)) ?? undefined;
  siteStorage.set(markerOf(id), '');

  return {
    getString: read,
    getNumber: (key) => {
      const text = read(key);
      const number = text ? Number(text) : Number.NaN;
      return Number.isNaN(number) ? undefined : number;
    },
    set: (key, value) => siteStorage.set(nameOf(key), String(value)),
    remove: (key) => {
      const existed = read(key) !== undefined;
      siteStorage.remove(nameOf(key));
      return existed;
    },
    getAllKeys: () => keysOf(id),
    trim: () => {},
    clearAll: () => {
      for (const key of keysOf(id)) siteStorage.remove(nameOf(key));
    },
  };
}
