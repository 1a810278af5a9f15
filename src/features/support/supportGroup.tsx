import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import type { SupportManagerTab } from './core/supportEnums';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Support: { managerTab?: SupportManagerTab } | undefined;
    SupportTicketCreate: { ticketFormId?: string } | undefined;
    SupportVipChatList: undefined;
    SupportVipChatConversation: { conversationId: string };
  }
}

export const supportGroup: NavigationGroup = () => null;
