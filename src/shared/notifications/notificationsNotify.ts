import type { ApiSessionNotice } from '#/shared/api/core/session/apiSessionTypes';
import { generalStore } from '#/shared/other/store/generalStore';
import { notificationsTokenDelete } from './notificationsToken';

/** The former user's messages must not reach the phone. A following account takes the token over. */
export async function notificationsNotifySessionEnd({ isSwitch }: ApiSessionNotice): Promise<void> {
  if (isSwitch || !generalStore.getState().fcmToken) return;
  generalStore.setState({ fcmToken: undefined, fcmTokenOptions: undefined });
  await notificationsTokenDelete();
}

/** Tokens and topics outlive an update. */
export function notificationsNotifyAppUpdate(): void {}
