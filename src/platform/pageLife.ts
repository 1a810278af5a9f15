import { randomId } from './randomId';

/** A page that was just closed or reloaded may not have let go of its lock yet. */
const LEAVE_TIME = 2_000;

/**
 * Waits for the lock of that name, and holds it for as long as this page lives, hidden or not. Where the
 * browser has no locks, every page gets it.
 */
export function pageLockHold(name: string, onHeld = () => {}): void {
  const hold = () => {
    onHeld();
    return new Promise(() => {});
  };
  // Safari takes it back while another page stands in this one's place.
  const retry = () => setTimeout(pageLockHold, LEAVE_TIME, name, onHeld);
  if (navigator.locks) navigator.locks.request(name, hold).catch(retry);
  else onHeld();
}

/** Names this page, which holds a lock of that name. */
export function pageLifeShow(): string {
  const name = `page ${randomId()}`;
  pageLockHold(name);
  return name;
}

/** Whether the page of this name is gone. Where the browser has no locks, every other one is. */
export async function pageIsGone(name: string): Promise<boolean> {
  const options = { signal: AbortSignal.timeout(LEAVE_TIME) };
  const ask = navigator.locks?.request(name, options, () => true);
  return ask?.catch(() => false) ?? true;
}
