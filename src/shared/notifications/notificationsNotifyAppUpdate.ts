/** Tokens and topics outlive an update. */
export function notificationsNotifyAppUpdate(): void {}
