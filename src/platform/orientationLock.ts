/** Missing from the types: only phones have it. */
type LockableOrientation = ScreenOrientation & { lock?: (type: 'landscape') => Promise<void> };

/**
 * Turns what the phone shows sideways, whatever way it is held. Browsers allow it in full screen
 * only, and some not at all. Returns the function that ends it.
 */
export function orientationLockSideways(): () => void {
  let isOver = false;
  const end = () => {
    isOver = true;
    window.screen.orientation?.unlock?.();
    if (document.fullscreenElement) document.exitFullscreen().catch(() => {});
  };
  const begin = async () => {
    const orientation = window.screen.orientation as LockableOrientation | undefined;
    if (!orientation?.lock || !document.fullscreenEnabled) return;
    await document.documentElement.requestFullscreen();
    await orientation.lock('landscape');
    if (isOver) end();
  };
  begin().catch(() => {
    // Without the turn, full screen would only be in the way.
    if (document.fullscreenElement) void document.exitFullscreen();
  });
  return end;
}
