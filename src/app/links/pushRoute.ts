import { supportPushTapTake } from '#/platform/supportPush';
import { navigationCaptureNotificationClick } from '#/shared/capture/core/navigationCaptureNotificationClick';
import { linkingOpenExternalUrl } from '#/shared/navigation/links/linkingOpenExternalUrl';
import { linkingPathToUrl } from '#/shared/navigation/links/linkingToUrl';
import { urlParse } from '#/shared/navigation/links/urlParse';
import type { PushMessage } from '#/shared/notifications/PushMessage';

/** The sender wants the page in the system browser. */
function hasOpenBrowserParam(route: string): boolean {
  const { searchParams } = urlParse(route) ?? linkingPathToUrl(route);
  return searchParams.get('openInBrowser') === '1';
}

/**
 * The route that a tapped push wants to open in the app. A tap that opens nothing here is reported,
 * and followed in the browser if it asks for that.
 */
export function pushRouteTake({ data }: PushMessage): string | undefined {
  if (supportPushTapTake({ data })) return undefined;
  const route = data?.route;
  if (typeof route !== 'string') {
    navigationCaptureNotificationClick({ deeplinkUrl: null, originalUrl: null });
    return undefined;
  }
  if (!hasOpenBrowserParam(route)) return route;
  navigationCaptureNotificationClick({ deeplinkUrl: null, originalUrl: route });
  linkingOpenExternalUrl(route);
  return undefined;
}
