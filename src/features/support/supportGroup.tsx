import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Support: undefined;
    SupportTicketCreate: { ticketFormId?: string } | undefined;
    SupportVipChatList: undefined;
    SupportVipChatConversation: { conversationId: string };
  }
}

export const supportGroup: NavigationGroup = () => null;
