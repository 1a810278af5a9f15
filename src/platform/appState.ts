/** Whether the app is in front and in use. */
export type AppStateStatus = 'active' | 'background';

export function appStateGet(): AppStateStatus {
  return document.visibilityState === 'hidden' ? 'background' : 'active';
}

let wasLeft = false;
document.addEventListener(
  'visibilitychange',
  () => {
    wasLeft = true;
  },
  { once: true },
);

/** Whether the app has been out of sight since it started: for whoever begins to listen later. */
export function appStateWasLeft(): boolean {
  return wasLeft;
}

/** Returns the function that ends the subscription. */
export function appStateSubscribe(listener: (status: AppStateStatus) => void): () => void {
  const onChange = () => listener(appStateGet());
  document.addEventListener('visibilitychange', onChange);
  return () => document.removeEventListener('visibilitychange', onChange);
}

/** Tells when the page ends. Returns the function that ends the subscription. */
export function pageEndSubscribe(listener: () => void): () => void {
  window.addEventListener('pagehide', listener);
  return () => window.removeEventListener('pagehide', listener);
}

/**
 * Tells when the app is out of sight or about to end, and when it is back. A page that ends fails its
 * requests first and is hidden then, so it tells before both.
 */
export function appLeaveSubscribe(listener: (isAway: boolean) => void): () => void {
  let isEnding = false;
  const endForget = pageEndSubscribe(() => {
    isEnding = true;
    listener(true);
  });
  const stop = appStateSubscribe((status) => {
    const isAway = status === 'background';
    if (!isAway) isEnding = false;
    if (!isEnding) listener(isAway);
  });
  return () => {
    endForget();
    stop();
  };
}
