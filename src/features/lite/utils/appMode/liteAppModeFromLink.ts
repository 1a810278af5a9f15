import type { AppsflyerDeepLink } from '#/shared/capture/core/appsflyer';
import { linkingToUrl } from '#/shared/navigation/links/linkingToUrl';
import { sleep } from '#/shared/other/core/sleep';
import { LiteAppMode, liteStoreActions } from '../../core/liteStore';
import { isLiteMode } from './isLiteMode';

// A link can ask for a presentation with "appMode=lite" or "appMode=pro".

export function liteAppModeApplyFromLink(link: string): void {
  const asked = linkingToUrl(link).searchParams.get('appMode');
  const mode = Object.values(LiteAppMode).find((it) => it === asked);
  if (mode) liteStoreActions().setAppMode(mode);
}

/** As above, and waits until the navigator shows the tabs of that presentation. */
export async function liteAppModeSwitchFromLink(link: string): Promise<void> {
  const wasLite = isLiteMode();
  liteAppModeApplyFromLink(link);
  if (isLiteMode() !== wasLite) await sleep(0);
}

/** For links that were followed before the app was installed. */
export function liteAppModeApplyFromAppsFlyer({ status, deepLink }: AppsflyerDeepLink): void {
  if (status === 'FOUND' && deepLink?.is_deferred === true && deepLink.deep_link_value) {
    liteAppModeApplyFromLink(deepLink.deep_link_value);
  }
}
