/*
 * Registers the support screens with the navigator and adds their params to the app's route types.
 * The screens are given as import functions, so loading the group doesn't load their code.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen } from '#/shared/navigation/core/stackScreen';
import type { SupportManagerTab } from './core/supportEnums';

/**
 * Merges into the shared `Routes` interface, which gives `useRoute` and `navigate` their types. A
 * key here has to match the name passed to `routeScreen` below.
 */
declare module '#/shared/navigation/core/routes' {
  interface Routes {
    /**
     * The `undefined` lets callers open the screen without params; readers therefore use
     * `params?.`.
     */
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

/**
 * Takes `t` from the navigator for the header titles.
 */
export const supportGroup: NavigationGroup = ({ t }) => (
  <>
    {routeScreen('Support', () => import('./screens/SupportScreen'), {
      headerTitle: t('support.button'),
    })}
    {routeScreen('SupportTicketCreate', () => import('./screens/ticketScreens'))}
    {routeScreen('SupportTicketList', () => import('./screens/ticketScreens'))}
    {routeScreen('SupportVipChatList', () => import('./vipChat/screens/SupportVipChatListScreen'), {
      headerTitle: t('vipChat.list.title'),
    })}
    {routeScreen(
      'SupportVipChatConversation',
      () => import('./vipChat/screens/SupportVipChatConversationScreen'),
    )}
  </>
);
