import { deviceInfo } from '#/platform/deviceInfo';
import {
  systemNotificationsArePermitted,
  systemNotificationsPermissionAsk,
} from '#/platform/systemNotifications';

export async function notificationsPermissionIsAuthorized(): Promise<boolean> {
  return systemNotificationsArePermitted();
}

/** These versions have no such question: an installed app may notify. */
const VERSIONS_WITHOUT_QUESTION = ['6.0', '6.0.1'];

/** Asks the user for the permission to post notifications. */
export async function notificationsPermissionRequest(): Promise<void> {
  if (!VERSIONS_WITHOUT_QUESTION.includes(deviceInfo().systemVersion)) {
    await systemNotificationsPermissionAsk();
  }
}
