// The page brings the launch screen along, so that it shows before any script has run, however long
// the scripts take to arrive. The app covers itself with the same element while it restarts.

const FADE_TIME = 200;
/** A start that takes longer shows itself as it is. */
export const SPLASH_TIME_MAX = 5_000;

let timer = setTimeout(splashHide, SPLASH_TIME_MAX);

function splashElement(): HTMLElement | null {
  return document.getElementById('splash');
}

/** Covers the app. The splash goes by itself after `autoHideMs` milliseconds. */
export async function splashShow({ autoHideMs }: { autoHideMs: number }): Promise<void> {
  const element = splashElement();
  if (!element) return;
  clearTimeout(timer);
  element.getAnimations().forEach((animation) => {
    animation.cancel();
  });
  element.hidden = false;
  timer = setTimeout(splashHide, autoHideMs);
}

/** Uncovers the app with a fade. */
export function splashHide(): void {
  const element = splashElement();
  clearTimeout(timer);
  if (!element || element.hidden) return;
  const fade = element.animate({ opacity: [1, 0] }, { duration: FADE_TIME });
  fade.onfinish = () => {
    element.hidden = true;
  };
}
