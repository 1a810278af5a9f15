/** Where the app's worker keeps the app's files, for starts without a network. */
export const APP_COPIES = 'app/files';

/** The browser counts room as free only a while after it was given back; a busy phone takes longer. */
const WAIT = 5_000;
const PAUSE = 300;

/** When the copies have last given their room, perhaps for something else that is kept at the same time. */
let givenAt = Number.NEGATIVE_INFINITY;

/** Whether the browser refused for want of room. */
export function roomIsShort(error: unknown): boolean {
  return (error as Partial<Error> | null)?.name === 'QuotaExceededError';
}

/**
 * Whether there were any. They go one by one: what goes as a whole keeps its room for as long as anything
 * still has it open, which the app's worker may for long.
 */
async function copiesDelete(): Promise<boolean> {
  if (!(await caches.has(APP_COPIES))) return false;
  const copies = await caches.open(APP_COPIES);
  const kept = await copies.keys();
  await Promise.all(kept.map((request) => copies.delete(request)));
  return caches.delete(APP_COPIES);
}

/** Keeps what the user needs. Where the browser has no room for it, the copies of the app give theirs. */
export async function roomMake<Result>(keep: () => Promise<Result>): Promise<Result> {
  const begun = performance.now();
  for (;;) {
    try {
      return await keep();
    } catch (error) {
      if (!roomIsShort(error) || !('caches' in globalThis)) throw error;
      if (await copiesDelete().catch(() => false)) givenAt = performance.now();
      if (performance.now() - Math.min(begun, givenAt) > WAIT) throw error;
      await new Promise((resolve) => setTimeout(resolve, PAUSE));
    }
  }
}
