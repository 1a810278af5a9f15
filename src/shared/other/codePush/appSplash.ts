import { SPLASH_TIME_MAX, splashHide, splashShow } from '#/platform/appSplash';

/** Covers the app with its splash screen. */
export function appSplashShow(): Promise<void> {
  return splashShow({ autoHideMs: SPLASH_TIME_MAX });
}

/** Uncovers the app, also from the splash screen that it starts with. */
export function appSplashHide(): void {
  splashHide();
}
