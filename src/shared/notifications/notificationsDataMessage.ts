import { pushBackgroundHandlerSet } from '#/platform/push';
import { pushServiceSet } from '#/platform/pushStream';
import { apiSessionMarkTerminated } from '#/shared/api/core/session/apiSession';
import { apiSessionDrop } from '#/shared/api/core/session/apiSessionChange';
import { buildIsDevelopment } from '#/shared/env/core/buildInfo';
import { envPush } from '#/shared/env/utils/envServices';
import { generalStore } from '#/shared/other/store/generalStore';
import { PushDataEvent, type PushMessage } from './PushMessage';

/** Takes part in the entry module, so that a message can be handled before there is any screen. */
export function notificationsRegisterBackgroundHandler(): void {
  const service = envPush();
  pushServiceSet(service && { ...service, isAskedForStart: buildIsDevelopment() });
  pushBackgroundHandlerSet(notificationsHandleBackgroundDataMessage);
}

export function notificationsHandleDataMessage({ data }: PushMessage): void {
  if (data?.event === PushDataEvent.SessionTerminated) apiSessionDrop();
}

async function notificationsHandleBackgroundDataMessage(message: PushMessage): Promise<void> {
  if (generalStore.getState().isAppMounted) {
    notificationsHandleDataMessage(message);
  } else if (message.data?.event === PushDataEvent.SessionTerminated) {
    // The next start ends the session, when there is a runtime to hear of it.
    apiSessionMarkTerminated();
  }
}
