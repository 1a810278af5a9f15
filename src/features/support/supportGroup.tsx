import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import type { SupportManagerTab } from './core/supportEnums';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Support: { managerTab?: SupportManagerTab } | undefined;
    SupportTicketCreate: { ticketFormId?: string } | undefined;
    SupportTicketList: undefined;
    SupportVipChatList: undefined;
    SupportVipChatConversation: {
      conversationId: string;
      /** The message to open at, and the search text to mark. */
      seq?: string;
      query?: string;
    };
  }
}

export const supportGroup: NavigationGroup = ({ t }) => (
  <>
    {stackScreen({
      name: 'Support',
      getComponent: () => import('./screens/SupportScreen').then((m) => m.SupportScreen),
      options: { headerTitle: t('support.button') },
    })}
    {stackScreen({
      name: 'SupportTicketCreate',
      getComponent: () =>
        import('./screens/ticketScreens').then((m) => m.SupportTicketCreateScreen),
      options: NO_TITLE,
    })}
    {stackScreen({
      name: 'SupportTicketList',
      getComponent: () => import('./screens/ticketScreens').then((m) => m.SupportTicketListScreen),
      options: NO_TITLE,
    })}
    {stackScreen({
      name: 'SupportVipChatList',
      getComponent: () =>
        import('./vipChat/screens/SupportVipChatListScreen').then(
          (m) => m.SupportVipChatListScreen,
        ),
      options: { headerTitle: t('vipChat.list.title') },
    })}
    {stackScreen({
      name: 'SupportVipChatConversation',
      getComponent: () =>
        import('./vipChat/screens/SupportVipChatConversationScreen').then(
          (m) => m.SupportVipChatConversationScreen,
        ),
      options: NO_TITLE,
    })}
  </>
);
