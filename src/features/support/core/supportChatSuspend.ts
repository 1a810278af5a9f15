/** Dismisses the support chat, if it is showing, before the app is locked. */
export async function supportChatSuspend(): Promise<void> {}
