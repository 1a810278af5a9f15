import type { ApiSessionNotice } from '#/shared/api/core/session/apiSessionTypes';
import { generalStore } from '#/shared/other/store/generalStore';
import { notificationsTokenDelete, notificationsTokenStore } from './notificationsToken';

export function notificationsNotifySessionResume(): void {
  void notificationsTokenStore();
}

/** The former user's messages must not reach the phone. A following account takes the token over. */
export async function notificationsNotifySessionEnd({ isSwitch }: ApiSessionNotice): Promise<void> {
  if (isSwitch) return;
  const { fcmTokenOptions } = generalStore.getState();
  generalStore.setState({ fcmToken: undefined, fcmTokenOptions: undefined });
  await notificationsTokenDelete(fcmTokenOptions);
}

/** Tokens and topics outlive an update. */
export function notificationsNotifyAppUpdate(): void {}
