// The texts that a browser keeps for a site. It refuses where its room is full, which other pages of
// the site fill, too, or where the user forbids storage. What it won't keep is held in memory until
// the app ends, so no caller ever hears of it.

const held = new Map<string, string>();

/** Nothing where the browser refuses. */
function attempt<Result>(work: (storage: Storage) => Result): Result | undefined {
  try {
    return work(localStorage);
  } catch {
    return undefined;
  }
}

// What another window has written meanwhile is newer.
globalThis.window?.addEventListener('storage', ({ key }) => {
  if (key === null) held.clear();
  else held.delete(key);
});

export const siteStorage = {
  get: (key: string): string | null =>
    held.get(key) ?? attempt((storage) => storage.getItem(key)) ?? null,

  set(key: string, text: string): void {
    held.set(key, text);
    attempt((storage) => {
      storage.setItem(key, text);
      held.delete(key);
    });
  },

  remove(key: string): void {
    held.delete(key);
    attempt((storage) => storage.removeItem(key));
  },

  /** Whether the browser didn't take what it was last given. */
  isRefused: (): boolean => held.size > 0,

  keys: (): string[] => [
    ...new Set([...held.keys(), ...(attempt((storage) => Object.keys(storage)) ?? [])]),
  ],
};
