import { DEMO_CHATS } from '../../../exchange/features/chat/chatSeed';
import type { Stops } from '../Stop';

export const stops: Stops = {
  // Not the long one at its end: that would read the messages whose dot other stops show.
  SupportVipChatConversation: [
    { label: 'found', params: { conversationId: DEMO_CHATS.long, query: 'Elena', seq: '2' } },
    { label: 'closed', params: { conversationId: DEMO_CHATS.closed } },
    { label: 'new', params: { conversationId: 'draft-tour' } },
  ],
};
