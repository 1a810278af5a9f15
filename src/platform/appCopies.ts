/** Where the app's worker keeps the app's files, for starts without a network. */
export const APP_COPIES = 'app/files';

/** The browser counts room as free only a moment after it was given back. */
const PAUSE = 300;
const TRIES = 5;

/** Whether the browser refused for want of room. */
export function roomIsShort(error: unknown): boolean {
  return (error as Partial<Error> | null)?.name === 'QuotaExceededError';
}

/** Keeps what the user needs. Where the browser has no room for it, the copies of the app give theirs. */
export async function roomMake<Result>(keep: () => Promise<Result>): Promise<Result> {
  for (let tries = 1; ; tries += 1) {
    try {
      return await keep();
    } catch (error) {
      if (!roomIsShort(error) || tries === TRIES || !('caches' in globalThis)) throw error;
      const hadCopies = await caches.delete(APP_COPIES).catch(() => false);
      if (tries === 1 && !hadCopies) throw error;
      await new Promise((resolve) => setTimeout(resolve, PAUSE));
    }
  }
}
