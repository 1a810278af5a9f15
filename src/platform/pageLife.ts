import { randomId } from './randomId';
import { windowsLockTake } from './windowsLock';

/** A page that was just closed or reloaded may not have let go of its lock yet. */
const LEAVE_TIME = 2_000;

/** Names this page, which holds a lock of that name for as long as it lives, hidden or not. */
export function pageLifeShow(): string {
  const name = `page ${randomId()}`;
  // Safari takes it back while another page stands in this one's place.
  const hold = () => {
    navigator.locks
      ?.request(name, () => new Promise(() => {}))
      .catch(() => setTimeout(hold, LEAVE_TIME));
  };
  hold();
  return name;
}

/** Whether the page of this name is gone. Where the browser gives no locks, every other one is. */
export async function pageIsGone(name: string): Promise<boolean> {
  const release = await windowsLockTake(name, 'shared', LEAVE_TIME);
  release?.();
  return !!release;
}
