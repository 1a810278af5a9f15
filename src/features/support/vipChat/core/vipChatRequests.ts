/*
 * Defines the queries and mutations through which the chat screens reach the client. Each one
 * first obtains the shared client, then calls it. List and search results are returned as query
 * data, whereas opening a conversation changes the client's state and returns just the id.
 * Messages must therefore be read from that state, not from the query.
 */
import type { UserChatClient } from '#/features/support/chat/createUserChatClient';
import type { ConversationListPage } from '#/features/support/chat/inbox/InboxService';
import { conversationOrEmpty } from '#/features/support/chat/state/ConversationState';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryEnsure } from '#/shared/api/core/query/queryEnsure';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import {
  SUPPORT_VIP_CHAT_QUERY,
  supportVipChatClientGet,
  supportVipChatClientQuery,
} from './vipChatState';

export function supportVipChatConversationListQuery() {
  return queryConfigInfiniteMake<ConversationListPage, string>({
    ...SUPPORT_VIP_CHAT_QUERY,
    queryKey: queryKeyMake(supportVipChatConversationListQuery),
    // A falsy page param is sent as undefined, which asks for the first page.
    queryFn: async (context) => {
      const client = await supportVipChatClientGet(context);
      return client.listConversations({ cursor: context.pageParam || undefined });
    },
    initialPageParam: '',
    // Undefined tells the query that there are no further pages, even if the reply still holds a
    // cursor.
    getNextPageParam: ({ hasMore, nextCursor }) => (hasMore ? nextCursor : undefined),
    // Pages hold only ids, and may have outlived the client that knew their conversations.
    refetchOnMount: 'always',
  });
}

export function supportVipChatSearchQuery(params: { query: string; conversationId?: string }) {
  return queryConfigMake({
    ...SUPPORT_VIP_CHAT_QUERY,
    queryKey: queryKeyMake(supportVipChatSearchQuery, params),
    // The hits are copied into a new array, so the query data is not the client's own list.
    queryFn: async (context) => {
      const client = await supportVipChatClientGet(context);
      const { conversationId, query } = params;
      return [...(await client.search(query, { conversationId, sort: 'desc' })).hits];
    },
    staleTime: 0,
    structuralSharing: false,
  });
}

/** Opens on the newest page, or where the user stopped reading when that lies further up. */
async function openAtUnread(client: UserChatClient, id: string): Promise<void> {
  await client.openConversation(id);
  // Read after the open has finished, because the loaded range is not known before.
  const { hasMoreOlder, myCursor, oldestLoadedSeq } = conversationOrEmpty(client.getState(), id);
  // With the last read seq at 40n, the first unread is 41n. If the oldest loaded is 71n and older
  // pages exist, the conversation is opened again around 41n. If the oldest loaded is 30n, the
  // first page already covers it and no second request is made.
  const firstUnread = myCursor.lastReadSeq + 1n;
  if (hasMoreOlder && oldestLoadedSeq !== null && firstUnread < oldestLoadedSeq) {
    await client.openConversationAt(id, firstUnread);
  }
}

/** Opens a conversation in the client, around `seq` if given. The messages are in its state. */
export function supportVipChatHistoryQuery(id: string, seq: bigint | null = null) {
  // The seq enters the key as a string, since JSON has no form for a bigint. Opening at a message
  // and opening at the unread point are separate entries. With `gcTime` at zero an unused entry is
  // dropped at once, and a new mount opens the conversation again.
  return queryConfigMake({
    ...SUPPORT_VIP_CHAT_QUERY,
    queryKey: queryKeyMake(supportVipChatHistoryQuery, { id, seq: seq?.toString() }),
    queryFn: async (context) => {
      const client = await supportVipChatClientGet(context);
      await (seq === null ? openAtUnread(client, id) : client.openConversationAt(id, seq));
      return id;
    },
    gcTime: 0,
    refetchOnMount: 'always',
    staleTime: Number.POSITIVE_INFINITY,
  });
}

export function supportVipChatSendTextMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(supportVipChatSendTextMutation),
    // Waits for the client if it is not ready yet. With `networkMode` set to `always`, the call is
    // not held back while offline but goes straight to the client.
    mutationFn: async ({ conversationId, text }: { conversationId: string; text: string }) =>
      (await queryEnsure(supportVipChatClientQuery())).sendText(conversationId, text),
    changes: [],
    networkMode: 'always',
  });
}

export function supportVipChatRetryMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(supportVipChatRetryMutation),
    // The message is named by its client id along with its conversation. A failed retry rejects,
    // and the caller has to show it, as the thread does with a toast.
    mutationFn: async (message: { conversationId: string; clientMsgId: string }) => {
      const client = await queryEnsure(supportVipChatClientQuery());
      await client.retry(message.conversationId, message.clientMsgId);
    },
    changes: [],
    networkMode: 'always',
  });
}
