import { pushTopicUnsubscribe } from '#/platform/push';
import { pushTokenDelete, pushTokenGet } from '#/platform/pushStream';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { appsflyerUpdateUninstallToken } from '#/shared/capture/core/appsflyer';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { noop } from '#/shared/other/core/noop';
import { type FcmTokenOptions, generalStore } from '#/shared/other/store/generalStore';
import { notificationsErrorIsTokenUnsupported } from './notificationsErrorIsTokenUnsupported';
import { notificationsStore, notificationsStoreActions } from './notificationsStore';

/** The push service's own app; the developer settings can choose another one. */
const APP_DEFAULT = '[DEFAULT]';
const OPTIONS_DEFAULT: FcmTokenOptions = { appName: APP_DEFAULT };

/** Changes of topics and tokens wait for each other: a late one must not undo a newer one. */
export const NOTIFICATIONS_TOPIC_SCOPE = { id: 'notificationsTopic' };

/** Lets the exchange reach the signed-in user on this phone. */
export async function notificationsTokenStore(): Promise<void> {
  try {
    const fcmToken = await pushTokenGet();
    generalStore.setState({ fcmToken, fcmTokenOptions: OPTIONS_DEFAULT });
  } catch (error) {
    if (!notificationsErrorIsTokenUnsupported(error)) captureException(error);
  }
}

/** The service replaced the phone's token. Only a token that is in use is replaced here. */
export function notificationsTokenRefresh(token: string): void {
  appsflyerUpdateUninstallToken(token);
  const { fcmToken, fcmTokenOptions } = generalStore.getState();
  const isDefaultApp = !fcmTokenOptions || fcmTokenOptions.appName === APP_DEFAULT;
  if (fcmToken !== undefined && isDefaultApp) generalStore.setState({ fcmToken: token });
}

function notificationsTokenDeleteMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(notificationsTokenDeleteMutation),
    mutationFn: async (_options: FcmTokenOptions) => {
      const { marketingTopic } = notificationsStore.getState();
      if (marketingTopic !== null) {
        await pushTopicUnsubscribe(marketingTopic).catch(noop);
        notificationsStoreActions().setMarketingTopic(null);
      }
      await pushTokenDelete().catch(noop);
    },
    changes: [],
    scope: NOTIFICATIONS_TOPIC_SCOPE,
  });
}

/** Messages sent to the old token reach nobody any more. */
export function notificationsTokenDelete(options = OPTIONS_DEFAULT): Promise<void> {
  return mutationExecute(notificationsTokenDeleteMutation(), options);
}
