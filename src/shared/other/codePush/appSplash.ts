import { splashHide, splashShow } from '#/platform/appSplash';

/** A start that takes longer shows itself as it is. */
const AUTO_HIDE_MS = 5_000;

/** Covers the app with its splash screen. */
export function appSplashShow(): Promise<void> {
  return splashShow({ autoHideMs: AUTO_HIDE_MS });
}

/** Uncovers the app, also from the splash screen that it starts with. */
export function appSplashHide(): void {
  splashHide();
}
