import { accountStore } from '#/features/account/core/accountStore';
import { liteAppModeApplyFromLink } from '#/features/lite/utils/appMode/liteAppModeFromLink';
import { authPinQuery } from '#/features/security/core/pin/authPinQuery';
import { pinIsKnownAbsent } from '#/features/security/core/pin/pinLock';
import { launchLinkTake } from '#/platform/launchLink';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { isLoggedIn } from '#/shared/api/core/session/apiSession';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { navigationCaptureNotificationClick } from '#/shared/capture/core/navigationCaptureNotificationClick';
import { notificationsGetInitial } from '#/shared/notifications/notificationsTaps';
import { welcomeNotificationLink } from '#/shared/notifications/welcomeNotification';
import { noop } from '#/shared/other/core/noop';
import { routerRestLoad } from '../router/routerRestLoad';
import { handleInitialRouteName, welcomeNotificationIsDue } from './handleInitialRouteName';
import { linkMissingTell } from './linkMissingTell';
import { linkRulesLoad } from './linkRulesLoad';
import { pushRouteTake } from './pushRoute';

type Start = { url: string; isFromNotification: boolean };

/** What started the app, if it was a link. */
async function startFind(): Promise<Start | undefined> {
  const launchLink = launchLinkTake();
  if (launchLink) return { url: launchLink, isFromNotification: false };

  const push = await notificationsGetInitial();
  const route = push ? pushRouteTake(push) : undefined;
  return route === undefined ? undefined : { url: route, isFromNotification: true };
}

let finding: Promise<Start | undefined> | undefined;

/** Looks for the link ahead of time, while it isn't yet known who is signed in. */
export function linkStartPrepare(): void {
  finding = startFind();
  // Whoever takes the result hears of a failure.
  finding.then((start) => start && linkRulesLoad()).catch(noop);
}

async function clickCapture({ url, isFromNotification }: Start): Promise<void> {
  if (!isFromNotification) return;
  const deeplinkUrl = (await linkRulesLoad()).linkResolve(url) ?? null;
  navigationCaptureNotificationClick({ deeplinkUrl, originalUrl: url });
}

let held: string | undefined;

/** The link that found the app locked at its start, once. It is opened as a later one would be. */
export function linkStartHeldTake(): string | undefined {
  const link = held;
  held = undefined;
  return link;
}

/** The app link of the first screen; nothing when the app has none for what started it. */
async function startResolve({ url }: Start): Promise<string | undefined> {
  const { linkResolve, updateAuthAttribution } = await linkRulesLoad();
  await updateAuthAttribution(url);
  liteAppModeApplyFromLink(url);
  const appLink = linkResolve(url);
  // The welcome comes first, and follows the link afterwards.
  return appLink && (await welcomeNotificationIsDue()) ? welcomeNotificationLink(url) : appLink;
}

/** The app link to start with. Whatever goes wrong with it, the app starts. */
export async function linkStart(): Promise<string | undefined> {
  let appLink: string | undefined;
  try {
    const start = await (finding ?? startFind());
    if (start) {
      if (isLoggedIn() && !pinIsKnownAbsent(queryGet(authPinQuery()))) {
        held = start.url;
      } else {
        appLink = await startResolve(start);
        if (appLink === undefined) linkMissingTell();
      }
      await clickCapture(start);
    }
  } catch (error) {
    captureException(error);
  }
  await handleInitialRouteName(appLink !== undefined);
  if (appLink !== undefined || accountStore.getState().initialRouteName !== 'Tabs') {
    await routerRestLoad();
  }
  return appLink;
}
