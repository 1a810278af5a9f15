import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import type { UserChatClient } from '#/features/support/chat/createUserChatClient';
import { useAppState } from '#/platform/useAppState';

/** Shows the manager that the customer is here, while the calling screen is in front. */
export function useSupportVipChatPresence(client: UserChatClient): void {
  const isFocused = useIsFocused();
  const isActive = useAppState().appState === 'active' && isFocused;
  useEffect(() => (isActive ? client.setSupportChatOpen() : undefined), [client, isActive]);
}
