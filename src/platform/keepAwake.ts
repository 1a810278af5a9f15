/** Keeps the display lit until the returned function is called. Silent where the phone refuses. */
export function keepAwake(): () => void {
  const held: Promise<WakeLockSentinel | undefined>[] = [];
  // The browser takes the lock back whenever the page is hidden.
  const hold = () => {
    if (document.visibilityState !== 'visible' || !navigator.wakeLock) return;
    held.push(navigator.wakeLock.request('screen').catch(() => undefined));
  };
  hold();
  document.addEventListener('visibilitychange', hold);
  return () => {
    document.removeEventListener('visibilitychange', hold);
    for (const lock of held) lock.then((each) => each?.release()).catch(() => undefined);
  };
}
