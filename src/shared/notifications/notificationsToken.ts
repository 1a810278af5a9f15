import { type PushService, pushTokenDelete, pushTokenGet } from '#/platform/push';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { isLoggedIn } from '#/shared/api/core/session/apiSession';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { envFirebase, envFirebaseProject } from '#/shared/env/utils/envServices';
import { noop } from '#/shared/other/core/noop';
import { promiseQueueMake } from '#/shared/other/core/promiseQueueMake';
import { firebaseAppForProject } from '#/shared/other/remoteConfig/firebaseAppForProject';
import { generalStore } from '#/shared/other/store/generalStore';
import { notificationsErrorIsTokenUnsupported } from './notificationsErrorIsTokenUnsupported';
import { notificationsStoreActions } from './notificationsStore';

/** Changes of topics and tokens wait for each other: a late one must not undo a newer one. */
export const NOTIFICATIONS_TOPIC_SCOPE = { id: 'notificationsTopic' };

/** Whoever signs in right after a sign-out must not get the token that is about to end. */
const work = promiseQueueMake();

export function notificationsTokenGet(): Promise<string> {
  return work.run(() => pushTokenGet(notificationsService()));
}

function notificationsService(): PushService {
  const { pushStandIn, vapidKey } = envFirebase();
  return { app: firebaseAppForProject(envFirebaseProject()), standIn: pushStandIn, vapidKey };
}

/** Lets the exchange reach the signed-in user on this phone. The service may have replaced its token. */
export async function notificationsTokenStore(): Promise<void> {
  try {
    const fcmToken = await notificationsTokenGet();
    if (!isLoggedIn()) return;
    const { name, options } = notificationsService().app;
    const fcmTokenOptions = { appName: name, senderId: options.messagingSenderId };
    generalStore.setState({ fcmToken, fcmTokenOptions });
  } catch (error) {
    if (!notificationsErrorIsTokenUnsupported(error)) captureException(error);
  }
}

function notificationsTokenDeleteMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(notificationsTokenDeleteMutation),
    mutationFn: async () => {
      // Its topics end with it.
      notificationsStoreActions().setMarketingTopic(null);
      await work.run(() => pushTokenDelete(notificationsService())).catch(noop);
    },
    changes: [],
    scope: NOTIFICATIONS_TOPIC_SCOPE,
  });
}

/** Messages sent to the old token reach nobody any more. */
export function notificationsTokenDelete(): Promise<void> {
  return mutationExecute(notificationsTokenDeleteMutation(), undefined);
}
