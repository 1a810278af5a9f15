/*
 * Maps a link with a conversation id in its path, and optionally `seq` in its query, to the VIP
 * conversation screen.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const supportLinks = linkPathsMake({
  SupportVipChatConversation: { path: 'support/vip-chat/:conversationId', query: ['seq'] },
});
