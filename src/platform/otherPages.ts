import { randomId } from './randomId';

const PREFIX = 'page ';

/** Names this window, also after a reload. */
function windowName(): string {
  try {
    const known = sessionStorage.getItem(PREFIX) ?? PREFIX + randomId();
    sessionStorage.setItem(PREFIX, known);
    return known;
  } catch {
    return PREFIX + randomId();
  }
}

/**
 * Whether the app is open in another window, too. Each holds a lock as long as its page lives; where the
 * browser has none, it counts as the only one.
 */
export async function otherPagesAreOpen(): Promise<boolean> {
  const { locks } = navigator;
  if (!locks) return false;
  const own = windowName();
  // The page before a reload may not have let go yet.
  void locks.request(own, { mode: 'shared' }, () => new Promise(() => {}));
  const { held = [] } = await locks.query();
  return held.some(({ name = '' }) => name.startsWith(PREFIX) && name !== own);
}
