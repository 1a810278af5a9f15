/** Where persisted stores keep their text. */
export type StoreStorage = {
  getItem: (key: string) => string | null;
  setItem: (key: string, text: string) => void;
  removeItem: (key: string) => void;
};

type StoreRuntime = { storage: StoreStorage };

/**
 * One runtime for the whole module, replaced as a whole by each call of `storeInit`.
 */
let current: StoreRuntime | undefined;

export function storeInit(runtime: StoreRuntime): void {
  current = runtime;
}

export function storeDeinit(): void {
  current = undefined;
}

/**
 * A store asks once, when it is built, so a later runtime doesn't reach stores already in use.
 */
export function storeRuntime(): StoreRuntime {
  if (!current) throw new Error('Tried to use a persisted store before store initialization');
  return current;
}
