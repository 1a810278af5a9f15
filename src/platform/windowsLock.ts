/** Many may hold it together, or one alone. */
type Mode = LockMode;

/** Lets go of it. A page that ends does so by itself. */
export type Release = () => void;

/** For so many milliseconds a window without the browser's locks looks away. */
const LOOK_EVERY = 50;

/** What this window holds, where the browser has no locks: each window then looks after itself. */
const held = new Map<string, Set<{ mode: Mode }>>();

async function takeInWindow(name: string, mode: Mode, patience: number): Promise<Release | null> {
  const holds = held.get(name) ?? new Set();
  held.set(name, holds);
  const isFree = () =>
    mode === 'shared' ? [...holds].every((each) => each.mode === 'shared') : holds.size === 0;
  const end = performance.now() + patience;
  while (!isFree()) {
    if (performance.now() >= end) return null;
    await new Promise((resolve) => setTimeout(resolve, LOOK_EVERY));
  }
  const hold = { mode };
  holds.add(hold);
  return () => void holds.delete(hold);
}

/**
 * Takes a lock that all windows of the app share. Gives nothing when it isn't to be had within so many
 * milliseconds.
 */
export function windowsLockTake(
  name: string,
  mode: Mode,
  patience: number,
): Promise<Release | null> {
  const { locks } = navigator;
  // Pages without a secure connection have none.
  if (!locks) return takeInWindow(name, mode, patience);
  return new Promise((resolve) => {
    const waiting = new AbortController();
    const timer = setTimeout(() => waiting.abort(), patience);
    const hold = () => {
      clearTimeout(timer);
      return new Promise<void>((release) => resolve(release));
    };
    locks.request(name, { mode, signal: waiting.signal }, hold).catch(() => {
      clearTimeout(timer);
      // Browsers refuse them to some pages.
      resolve(waiting.signal.aborted ? null : takeInWindow(name, mode, patience));
    });
  });
}
