import type { StoreApi } from 'zustand';
import {
  createJSONStorage,
  type PersistOptions,
  type PersistStorage,
  persist,
} from 'zustand/middleware';
import { createStore } from 'zustand/vanilla';
import { type StoreStorage, storeRuntime } from './storeRuntime';

type StoreOptions<T> = {
  /** The key in the storage; unique in the app. */
  name: string;
  version?: number;
  /** The fields that survive a restart, where not all do. */
  partialize?: (state: T) => Partial<T>;
  migrate?: (state: unknown, version: number) => Partial<T>;
};

type StoreInitializer<T> = (set: StoreApi<T>['setState']) => T;

type StorePersist<T> = {
  rehydrate: () => Promise<void> | void;
  clearStorage: () => void;
  hasHydrated: () => boolean;
  setOptions: (options: Partial<PersistOptions<T, Partial<T>>>) => void;
  getOptions: () => Partial<PersistOptions<T, Partial<T>>>;
  onHydrate: (listener: (state: T) => void) => () => void;
  onFinishHydration: (listener: (state: T) => void) => () => void;
};

/** Screens observe it with `useStore(store, selector)` of the design system. */
export type Store<T> = StoreApi<T> & { readonly persist: StorePersist<T> };

/** A state that can't be saved holds all the same: whoever changes it never hears of that. */
function storageShield<T>(storage: StoreStorage): PersistStorage<T> {
  const json = createJSONStorage<T>(() => storage)!;
  return {
    ...json,
    setItem: (name, value) => {
      try {
        json.setItem(name, value);
      } catch (error) {
        console.error(`${name} could not be saved`, error);
      }
    },
  };
}

/** The actions aren't saved: they belong to the code. */
function dataOf<T>(state: T): Partial<T> {
  const { actions: _, ...data } = state as T & { actions?: unknown };
  return data as Partial<T>;
}

/** Builds a persisted store at once, over a storage that is already open. */
export function storeBuild<T>(
  initializer: StoreInitializer<T>,
  options: StoreOptions<T>,
  storage: StoreStorage,
): Store<T> {
  return createStore<T>()(
    persist((set) => initializer(set as StoreApi<T>['setState']), {
      partialize: dataOf,
      ...options,
      migrate: options.migrate as ((state: unknown, version: number) => T) | undefined,
      storage: storageShield(storage),
    }),
  ) as Store<T>;
}

/**
 * Declares a persisted store. It is built, and reads the storage, on its first use, so any module
 * may declare one while it loads.
 */
export function storeCreate<T>(
  initializer: StoreInitializer<T>,
  options: StoreOptions<T>,
): Store<T> {
  let built: Store<T> | undefined;
  const store = () => {
    built ??= storeBuild(initializer, options, storeRuntime().storage);
    return built;
  };
  return {
    getState: () => store().getState(),
    getInitialState: () => store().getInitialState(),
    setState: ((state, replace) =>
      store().setState(state as T, replace as true)) as StoreApi<T>['setState'],
    subscribe: (listener) => store().subscribe(listener),
    get persist() {
      return store().persist;
    },
  };
}
