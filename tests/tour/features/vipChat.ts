/*
 * Opens the support chats in different states and lets a manager write while the list is open. The
 * message goes through the chat product itself, to a conversation of the demo seed.
 */
import { randomUUID } from 'node:crypto';
import { Chat } from '../../../exchange/features/chat/Chat';
import { MANAGER } from '../../../exchange/features/chat/ChatAccess';
import { DEMO_CHATS } from '../../../exchange/features/chat/chatSeed';
import type { Lookup, Stops } from '../Stop';

const managerWrites = ({ exchange }: Lookup) => {
  // The conversation is fetched and written to as the manager, so the message comes from the other
  // side and not from the user.
  const chat = exchange.product(Chat);
  const text = 'Your new limit is active.';
  // Each message gets a fresh client id, so a second run isn't taken for a repeat of the first.
  chat.send(MANAGER, chat.get(MANAGER, DEMO_CHATS.untitled), { clientMsgId: randomUUID(), text });
};

export const stops: Stops = {
  SupportVipChatList: { later: managerWrites },
  // Not the long one at its end: that would read the messages whose dot other stops show.
  SupportVipChatConversation: [
    { label: 'found', params: { conversationId: DEMO_CHATS.long, query: 'Elena', seq: '2' } },
    { label: 'closed', params: { conversationId: DEMO_CHATS.closed } },
    { label: 'new', params: { conversationId: 'draft-tour' } },
  ],
};
