import type { ChatClientState } from '#/features/support/chat/state/clientState';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import {
  SupportVipChatVisibility,
  supportVipChatStateQuery,
  supportVipChatVisibilityOf,
} from './core/vipChatState';

const isVisible = (state: ChatClientState) =>
  supportVipChatVisibilityOf(state) === SupportVipChatVisibility.Visible;

/** Whether the user is known to have the chat with a personal manager. */
export function useSupportVipChatIsVisible(): boolean {
  return useQueryRealtime(supportVipChatStateQuery(), { select: isVisible }).data ?? false;
}
