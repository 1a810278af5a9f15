import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { useAppState } from '#/platform/useAppState';
import type { UserChatClient } from '#/shared/chat/createUserChatClient';

/** Shows the manager that the customer is here, while the calling screen is in front. */
export function useSupportVipChatPresence(client: UserChatClient): void {
  const isFocused = useIsFocused();
  const isActive = useAppState().appState === 'active' && isFocused;
  useEffect(() => (isActive ? client.setSupportChatOpen() : undefined), [client, isActive]);
}
