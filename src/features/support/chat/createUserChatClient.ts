/*
 * Builds the customer's client from the shared members, and adds presence, preferences and push
 * registration. The user contract goes to the shared builder, and the added calls use the API
 * object that comes back. Drafts here name no user, as the customer is the only one they can be
 * for.
 */
import { type ChatApiContext, call, decodeAs, ignoreAnswer } from './api/call';
import { USER_CONTRACT } from './api/contracts';
import type { PageParams } from './api/conversations';
import { createUserConversation } from './api/messages';
import { userSearch } from './api/search';
import type { ChatClientOptions } from './ChatContext';
import { createBase } from './createBase';
import { PreferencesSchema } from './wire/chat_pb';

type ChatPreferences = { pushEnabled: boolean; emailEnabled: boolean };

async function preferencesCall(
  api: ChatApiContext,
  request: { method: 'GET' } | { method: 'PATCH'; body: Partial<ChatPreferences> },
): Promise<ChatPreferences> {
  // A field that is absent from the decoded answer counts as off, so callers get two real
  // booleans.
  const { pushEnabled = false, emailEnabled = false } = await call(
    api,
    { ...request, path: '/preferences' },
    decodeAs(api, PreferencesSchema, 'preferences'),
  );
  return { pushEnabled, emailEnabled };
}

export type UserChatClient = ReturnType<typeof createUserChatClient>;

/** A customer's client. It does nothing until `connect` or a read; `destroy` ends it. */
export function createUserChatClient(options: ChatClientOptions) {
  const { services, members } = createBase(options, {
    contract: USER_CONTRACT,
    createConversation: createUserConversation,
    search: userSearch,
  });
  const { api, connection, drafts, inbox } = services;
  return {
    ...members,
    surface: 'user' as const,
    createDraft: () => drafts.create(null),
    // Only `limit` and `cursor` are passed on, so any other list filter a caller adds is dropped.
    listConversations: ({ limit, cursor }: PageParams = {}) => inbox.list({ limit, cursor }),
    /** Holds the customer's presence; gives its release. */
    setSupportChatOpen: () => connection.holdPresence(),
    getPreferences: () => preferencesCall(api, { method: 'GET' }),
    updatePreferences: (body: Partial<ChatPreferences>) =>
      preferencesCall(api, { method: 'PATCH', body }),
    async registerDevice(): Promise<void> {
      // Without a push provider, or when it gives no device, this ends quietly and no request is
      // sent.
      const device = await options.pushProvider?.getDeviceToken();
      if (!device) return;
      const body = { platform: device.platform, token: device.token };
      await call(api, { method: 'POST', path: '/devices', body }, ignoreAnswer);
    },
  };
}
