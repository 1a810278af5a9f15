import { systemNotificationsExist } from '#/platform/systemNotifications';
import { httpSearchParamsIntoString } from '#/shared/api/core/http/httpSearchParamsIntoString';
import { generalStore, generalStoreActions, WelcomeStep } from '#/shared/other/store/generalStore';
import { notificationsPermissionIsAuthorized } from './notificationsPermission';

/** Whether the first-run screen that asks for notifications is still due. */
export async function welcomeNotificationShouldShow(): Promise<boolean> {
  if (await notificationsPermissionIsAuthorized()) {
    generalStoreActions().setWelcomeStep(WelcomeStep.Finished);
    return false;
  }
  return systemNotificationsExist() && isNotStarted();
}

/** A link that opens that screen and keeps `link` for afterwards. */
export function welcomeNotificationLink(link: string): string {
  return `korvex://welcome/notification?${httpSearchParamsIntoString({ deeplink: link })}`;
}

type NavigatorState = { routes: readonly { name: string }[] };

/** Whether the user stands before that screen right now. */
export function welcomeNotificationIsPending(state: NavigatorState | null | undefined): boolean {
  const isOpen = state?.routes.some(({ name }) => name === 'WelcomeNotification') ?? false;
  return isOpen && isNotStarted();
}

function isNotStarted(): boolean {
  return generalStore.getState().welcomeStep === WelcomeStep.NotStarted;
}
