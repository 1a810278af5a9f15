import { pushMessagesListen } from '#/platform/push';
import { apiSessionMarkTerminated } from '#/shared/api/core/session/apiSession';
import { apiSessionDrop } from '#/shared/api/core/session/apiSessionChange';
import { generalStore } from '#/shared/other/store/generalStore';
import { PushDataEvent, type PushMessage } from './PushMessage';

/** Takes part in the entry module, so that a message can be handled before there is any screen. */
export function notificationsRegisterBackgroundHandler(): void {
  pushMessagesListen(notificationsHandleDataMessage);
}

function notificationsHandleDataMessage({ data }: PushMessage): void {
  if (data?.event !== PushDataEvent.SessionTerminated) return;
  if (generalStore.getState().isAppMounted) apiSessionDrop();
  // The next start ends the session, when there is a runtime to hear of it.
  else apiSessionMarkTerminated();
}
