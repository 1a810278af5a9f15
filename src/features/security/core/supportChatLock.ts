// What the app's lock tells the support chat. The first screen imports this file, so it knows the
// chat only once that has been loaded; before, there is nothing to dismiss or to hold back.

type LockedChat = { suspend: () => Promise<void>; resume: () => Promise<void> };

export const supportChatLockState: { isLocked: boolean; chat?: LockedChat } = { isLocked: false };

/** Holds back whatever wants to show the chat while the app is locked. */
export function supportChatLock(): void {
  supportChatLockState.isLocked = true;
}

/** The same, and dismisses the chat if it is showing. */
export async function supportChatSuspend(): Promise<void> {
  supportChatLock();
  await supportChatLockState.chat?.suspend();
}

/** Shows again what the lock held back or dismissed. */
export async function supportChatResume(): Promise<void> {
  supportChatLockState.isLocked = false;
  await supportChatLockState.chat?.resume();
}
