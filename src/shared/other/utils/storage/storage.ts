import {
  keyValueStorageExists,
  keyValueStorageListen,
  keyValueStorageOpen,
  keyValueStorageSize,
} from '#/platform/keyValueStorage';
import { sharedPreferences } from '#/platform/sharedPreferences';
import type { StoreStorage } from '#/shared/other/core/store/storeRuntime';
import { STORAGE_ID as ID } from './storageNames';

// Diagnostics of the launch: fixed before the instance is opened and anything writes to it.
const size = keyValueStorageSize(ID);
const existed = keyValueStorageExists(ID);

/** The app's default key-value storage. */
export const storage = keyValueStorageOpen(ID);

const wasDiscarded = existed && storage.getAllKeys().length === 0;

/** Hears which keys other windows of the app write or remove. Returns the way to stop. */
export function storageListen(listener: (key: string) => void): () => void {
  return keyValueStorageListen(ID, listener);
}

/** Whether the storage is older than this launch: false on a fresh installation. */
export function storageExisted(): boolean {
  return existed;
}

// Not used yet, like the next: for reports on phones that lose what the app has stored.
/** Whether the storage was there but had lost its content. */
export function storageWasDiscarded(): boolean {
  return wasDiscarded;
}

/** How much the storage held at launch, or nothing when it was absent or empty. */
export function storageFileInfoAtLaunch(): { contentSize: number; size: number } | null {
  return size === null ? null : { contentSize: size, size };
}

/** What persisted stores write to. */
export const zustandStorage: StoreStorage = {
  getItem: (key) => storage.getString(key) ?? null,
  setItem: (key, text) => storage.set(key, text),
  removeItem: (key) => {
    storage.remove(key);
  },
};

/** The same over the preferences that the home-screen widget reads. */
export const userDefaultsStorage: StoreStorage = {
  getItem: sharedPreferences.get,
  setItem: sharedPreferences.set,
  removeItem: sharedPreferences.remove,
};
