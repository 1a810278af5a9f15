const PAUSE_FIRST = 2_000;
const PAUSE_MAX = 60_000;

/** Milliseconds to wait before trying again what has failed so many times. */
export function retryPause(failureCount: number): number {
  return Math.min(PAUSE_MAX, PAUSE_FIRST * 2 ** (failureCount - 1));
}
