import type { ApiSessionNotice } from '#/shared/api/core/session/apiSessionTypes';
import { generalStore } from '#/shared/other/store/generalStore';
import { notificationsTokenDelete } from './notificationsToken';

/** The former user's messages must not reach the phone. A following account takes the token over. */
export async function notificationsNotifySessionEnd({ isSwitch }: ApiSessionNotice): Promise<void> {
  const { fcmToken } = generalStore.getState();
  if (isSwitch || !fcmToken) return;
  await notificationsTokenDelete();
  // An app that is closed before goes on with it at its next start; the next user may have come by now.
  if (generalStore.getState().fcmToken !== fcmToken) return;
  generalStore.setState({ fcmToken: undefined, fcmTokenOptions: undefined });
}
