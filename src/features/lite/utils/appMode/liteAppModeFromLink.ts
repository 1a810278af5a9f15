import { subAccountIsSwitchedOrLoggedIn } from '#/features/account/core/subAccount/subAccountIsSwitched';
import { apiSession } from '#/shared/api/core/session/apiSession';
import { liteAppModeSwitch } from '#/shared/appMode/liteAppModeSwitch';
import { LiteAppMode, liteStoreActions } from '#/shared/appMode/liteStore';
import type { AppsflyerDeepLink } from '#/shared/capture/core/appsflyer';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { linkingRouteCompact } from '#/shared/navigation/links/linkingPath';
import { linkingToUrl } from '#/shared/navigation/links/linkingToUrl';

// A link can ask for a presentation with "appMode=lite" or "appMode=pro".
const PARAM = 'appMode';

function modeAskedFor(link: string): LiteAppMode | undefined {
  const asked = linkingToUrl(link).searchParams.get(PARAM);
  // Inside a sub-account there would be no way back to the pro one.
  if (asked === LiteAppMode.Lite && subAccountIsSwitchedOrLoggedIn(apiSession())) return undefined;
  return Object.values(LiteAppMode).find((mode) => mode === asked);
}

export function liteAppModeApplyFromLink(link: string): void {
  const mode = modeAskedFor(link);
  if (mode) liteStoreActions().setAppMode(mode);
}

/**
 * As above, and waits until the navigator shows the tabs of that presentation. If they don't load, the
 * link is followed in the one that the app is in.
 */
export async function liteAppModeSwitchFromLink(link: string): Promise<void> {
  const mode = modeAskedFor(link);
  if (mode) await liteAppModeSwitch(mode).catch(captureException);
}

/** The link as it leads on in either presentation. */
export function linkWithoutAppMode(link: string): string {
  const [path = '', query] = link.split('?');
  const params = new URLSearchParams(query);
  params.delete(PARAM);
  return linkingRouteCompact(path, params.toString());
}

/** For links that were followed before the app was installed. */
export function liteAppModeApplyFromAppsFlyer({ status, deepLink }: AppsflyerDeepLink): void {
  if (status === 'FOUND' && deepLink?.is_deferred === true && deepLink.deep_link_value) {
    liteAppModeApplyFromLink(deepLink.deep_link_value);
  }
}
