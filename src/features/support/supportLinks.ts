import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const supportLinks: LinkPaths = {
  SupportVipChatConversation: { path: 'support/vip-chat/:conversationId', query: ['seq'] },
};
