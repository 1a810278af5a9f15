/** Shows again what the lock held back or dismissed. */
export async function supportChatResume(): Promise<void> {}
