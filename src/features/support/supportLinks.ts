import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const supportLinks: LinkPaths = {
  SupportVipChatConversation: 'support/vip-chat/:conversationId',
};
