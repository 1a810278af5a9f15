import { keyboardDismiss, keyboardHeightGet, keyboardHeightListen } from '#/platform/keyboard';

/** Longer than any keyboard takes to hide; a flow must not hang on a report that never comes. */
const WAIT_MAX = 1000;

/** Hides the on-screen keyboard and resolves once it is hidden. */
export function keyboardDismissAndWait(): Promise<void> {
  keyboardDismiss();
  return new Promise((resolve) => {
    if (keyboardHeightGet() === 0) {
      resolve();
      return;
    }
    const finish = () => {
      stop();
      clearTimeout(timer);
      resolve();
    };
    const timer = setTimeout(finish, WAIT_MAX);
    const stop = keyboardHeightListen((height) => {
      if (height === 0) finish();
    });
  });
}
