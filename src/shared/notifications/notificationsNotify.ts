import type { ApiSessionNotice } from '#/shared/api/core/session/apiSessionTypes';
import { generalStore } from '#/shared/other/store/generalStore';
import { notificationsTokenDelete, notificationsTokenStore } from './notificationsToken';

export function notificationsNotifySessionResume(): void {
  void notificationsTokenStore();
}

/** The former user's messages must not reach the phone. A following account takes the token over. */
export function notificationsNotifySessionEnd({ isSwitch }: ApiSessionNotice): void {
  const { fcmTokenOptions } = generalStore.getState();
  if (isSwitch || !fcmTokenOptions) return;
  generalStore.setState({ fcmToken: undefined, fcmTokenOptions: undefined });
  void notificationsTokenDelete(fcmTokenOptions);
}

/** Tokens and topics outlive an update. */
export function notificationsNotifyAppUpdate(): void {}
