/*
 * Backs the chat library's storage with the app's own and erases one account's traces. Both sides
 * must build keys with the same prefix, or the erasing would miss what was written.
 */
import { type ChatStorage, storageKeys } from '#/features/support/chat/base/storage';
import { storage } from '#/shared/other/utils/storage/storage';
import { supportVipChatStore } from './vipChatStore';
import { supportVipChatTokenClear } from './vipChatToken';

const PREFIX = 'vipChat.';

export function supportVipChatStorageMake(): ChatStorage {
  return {
    get: async (key) => storage.getString(PREFIX + key) ?? null,
    set: async (key, value) => storage.set(PREFIX + key, value),
    remove: async (key) => void storage.remove(PREFIX + key),
  };
}

/** Leaves nothing of an account's chat on this phone, whether or not a client is alive. */
export function supportVipChatForget(externalId: string): void {
  supportVipChatTokenClear();
  supportVipChatStore.setState({ draft: null });
  // The keys are derived from the account's id, so no running client is needed.
  for (const key of Object.values(storageKeys('user', externalId))) storage.remove(PREFIX + key);
}
