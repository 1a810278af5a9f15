import {
  liteAppModeApplyFromAppsFlyer,
  liteAppModeApplyFromLink,
  liteAppModeSwitchFromLink,
} from '#/features/lite/utils/appMode/liteAppModeFromLink';
import { pinLockWaitUntilOpen } from '#/features/security/core/pin/pinLock';
import { launchActionsListen } from '#/platform/launchActions';
import { launchLinksListen } from '#/platform/launchLink';
import { httpSearchParamsIntoString } from '#/shared/api/core/http/httpSearchParamsIntoString';
import {
  type AppsflyerDeepLink,
  appsflyerDeepLinkSubscribe,
} from '#/shared/capture/core/appsflyer';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { navigationCaptureNotificationClick } from '#/shared/capture/core/navigationCaptureNotificationClick';
import { modalDismissAll } from '#/shared/designSystem/store/modal/modalStore';
import { eventBusSubscribe } from '#/shared/eventbus/eventBus';
import { linkingRouteCompact } from '#/shared/navigation/links/linkingPath';
import { notificationsSubscribe } from '#/shared/notifications/notificationsTaps';
import type { PushMessage } from '#/shared/notifications/PushMessage';
import {
  welcomeNotificationIsPending,
  welcomeNotificationLink,
} from '#/shared/notifications/welcomeNotification';
import { endAll } from '#/shared/other/core/endAll';
import { linkMissingTell } from './linkMissingTell';
import { linkRulesLoad } from './linkRulesLoad';
import { linkStartHeldTake } from './linkStart';
import { pushRouteTake } from './pushRoute';

type RootState = { routes: readonly { name: string }[] };

/** The app link to open for a link that reached the running app. */
async function linkTake(
  link: string,
  rootStateGet: () => RootState | undefined,
): Promise<string | undefined> {
  const { linkResolve, updateAuthAttribution } = await linkRulesLoad();
  // Whoever holds a locked phone can open links on it.
  await pinLockWaitUntilOpen();
  modalDismissAll();
  await updateAuthAttribution(link);
  if (welcomeNotificationIsPending(rootStateGet())) {
    // The welcome screen keeps the link for later.
    liteAppModeApplyFromLink(link);
    return linkResolve(link) && welcomeNotificationLink(link);
  }
  await liteAppModeSwitchFromLink(link);
  return linkResolve(link);
}

/** Hears of every link that reaches the running app, and tells the app link to open. */
export function linksSubscribe(
  listener: (appLink: string) => void,
  rootStateGet: () => RootState | undefined,
): () => void {
  function handle(link: string): void {
    linkTake(link, rootStateGet)
      .then((appLink) => (appLink === undefined ? linkMissingTell() : listener(appLink)))
      .catch(captureException);
  }

  async function pushHandle(message: PushMessage): Promise<void> {
    const route = pushRouteTake(message);
    if (route === undefined) return;
    const appLink = (await linkRulesLoad()).linkResolve(route);
    navigationCaptureNotificationClick({ deeplinkUrl: appLink ?? null, originalUrl: route });
    if (appLink !== undefined) handle(route);
  }

  async function attributionHandle(result: AppsflyerDeepLink): Promise<void> {
    const { rfqAttributionCaptureFromAppsFlyer } = await linkRulesLoad();
    await pinLockWaitUntilOpen();
    liteAppModeApplyFromAppsFlyer(result);
    rfqAttributionCaptureFromAppsFlyer(result);
    const link = result.deepLink?.deep_link_value;
    if (result.status === 'FOUND' && link) handle(link);
  }

  const held = linkStartHeldTake();
  if (held) handle(held);

  return endAll([
    launchLinksListen(handle),
    notificationsSubscribe((message) => pushHandle(message).catch(captureException)),
    launchActionsListen(({ params }) => params.href !== undefined && handle(params.href)),
    eventBusSubscribe('deeplink', ([path, params]) =>
      handle(linkingRouteCompact(path, httpSearchParamsIntoString(params ?? {}))),
    ),
    appsflyerDeepLinkSubscribe((result) => attributionHandle(result).catch(captureException)),
  ]);
}
