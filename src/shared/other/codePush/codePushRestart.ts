import { appRestart } from '#/platform/appRestart';
import { noop } from '#/shared/other/core/noop';
import { appSplashShow } from './appSplash';

/** Starts the app anew behind its splash screen. */
export function codePushRestart(): void {
  setTimeout(() => {
    appSplashShow().catch(noop).then(appRestart).catch(noop);
  });
}
