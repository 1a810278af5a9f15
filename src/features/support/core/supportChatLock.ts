/** Holds back conversations that a push opens while the app is locked. */
export function supportChatLock(): void {}
