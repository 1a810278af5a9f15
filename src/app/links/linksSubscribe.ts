/*
 * Brings links from four sources (launch links, tapped notifications, the 'deeplink' event and
 * AppsFlyer) and the link held since the start to one listener. They all end in handle, which runs
 * linkHandle and, through linkTake, gets the app link to open. Pushes and AppsFlyer results do
 * their own work first and pass on only what qualifies. Links are not queued: each runs its own
 * course of waits.
 */
import {
  liteAppModeApplyFromAppsFlyer,
  liteAppModeApplyFromLink,
  liteAppModeSwitchFromLink,
} from '#/features/lite/utils/appMode/liteAppModeFromLink';
import { pinLockWaitUntilOpen } from '#/features/security/core/pin/pinLock';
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
import type { NavigationRef } from '#/shared/navigation/core/NavigationRef';
import { linkingRouteCompact } from '#/shared/navigation/links/linkingPath';
import { userPlaceKeep } from '#/shared/navigation/links/userPlaceKeep';
import { notificationsSubscribe } from '#/shared/notifications/notificationsTaps';
import type { PushMessage } from '#/shared/notifications/PushMessage';
import {
  welcomeNotificationIsPending,
  welcomeNotificationLink,
} from '#/shared/notifications/welcomeNotification';
import { endAll } from '#/shared/other/core/endAll';
import { sleep } from '#/shared/other/core/sleep';
import { linkMissingTell } from './linkMissingTell';
import { linkRulesLoad } from './linkRulesLoad';
import { linkStartHeldTake } from './linkStart';
import { pushRouteTake } from './pushRoute';

/** The app link to open for a link that reached the running app. */
async function linkTake(link: string, navigation: NavigationRef): Promise<string | undefined> {
  const { linkResolve, updateAuthAttribution } = await linkRulesLoad();
  modalDismissAll();
  await updateAuthAttribution(link);
  if (welcomeNotificationIsPending(navigation.isReady() ? navigation.getRootState() : undefined)) {
    // The welcome screen keeps the link for later.
    liteAppModeApplyFromLink(link);
    // Here linkResolve only decides whether the link leads anywhere. If it does not, its undefined
    // passes through and linkHandle tells that the link is missing.
    return linkResolve(link) && welcomeNotificationLink(link);
  }
  await liteAppModeSwitchFromLink(link);
  return linkResolve(link);
}

/** Hears of every link that reaches the running app, and tells the app link to open. */
export function linksSubscribe(
  listener: (appLink: string) => void,
  navigation: NavigationRef,
): () => void {
  async function linkHandle(link: string): Promise<void> {
    // What a button does besides, such as leaving its screen, belongs to its link.
    await sleep(0);
    // Noted after the pause, so that a move made by the button itself is already over. The answer
    // is asked for before the wait for the PIN, and a link no longer awaited is dropped without a
    // message.
    const isAwaited = userPlaceKeep(navigation);
    await linkRulesLoad();
    if (!isAwaited()) return;
    // Whoever holds a locked phone can open links on it.
    await pinLockWaitUntilOpen();
    const appLink = await linkTake(link, navigation);
    if (appLink === undefined) linkMissingTell();
    else listener(appLink);
  }

  // Sources call this without waiting, so a failure anywhere in linkHandle has to end in
  // captureException here.
  const handle = (link: string) => void linkHandle(link).catch(captureException);

  async function pushHandle(message: PushMessage): Promise<void> {
    const route = pushRouteTake(message);
    if (route === undefined) return;
    const isAwaited = userPlaceKeep(navigation);
    const appLink = (await linkRulesLoad()).linkResolve(route);
    // Reported before isAwaited is asked, so a tap counts even if its link is then dropped. The
    // route goes on instead of appLink, because linkTake resolves it anew after the mode switch.
    navigationCaptureNotificationClick({ deeplinkUrl: appLink ?? null, originalUrl: route });
    if (appLink !== undefined && isAwaited()) handle(route);
  }

  async function attributionHandle(result: AppsflyerDeepLink): Promise<void> {
    const { rfqAttributionCaptureFromAppsFlyer } = await linkRulesLoad();
    await pinLockWaitUntilOpen();
    liteAppModeApplyFromAppsFlyer(result);
    rfqAttributionCaptureFromAppsFlyer(result);
    const link = result.deepLink?.deep_link_value;
    // Attribution is applied whatever the status; only a found result with a non-empty link opens
    // something.
    if (result.status === 'FOUND' && link) handle(link);
  }

  // linkHandle pauses first, so the listener is not called before linksSubscribe has returned.
  const held = linkStartHeldTake();
  if (held) handle(held);

  return endAll([
    launchLinksListen(handle),
    notificationsSubscribe((message) => pushHandle(message).catch(captureException)),
    eventBusSubscribe('deeplink', ([path, params]) =>
      handle(linkingRouteCompact(path, httpSearchParamsIntoString(params ?? {}))),
    ),
    appsflyerDeepLinkSubscribe((result) => attributionHandle(result).catch(captureException)),
  ]);
}
