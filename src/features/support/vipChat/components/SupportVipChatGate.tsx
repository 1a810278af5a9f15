/*
 * Decides whether a VIP chat screen may show its content, and hands it the client and the chat
 * state once both are there. Guests, users without the chat and a state that is absent each get a
 * screen of their own instead. When the client is replaced, the content is mounted afresh.
 */
import { Fragment, type ReactNode, useState } from 'react';
import type { UserChatClient } from '#/features/support/chat/createUserChatClient';
import type { ChatClientState } from '#/features/support/chat/state/clientState';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { ScreenStateAbsent, ScreenStateNotAuthorized } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { NavigationNotFoundScreen } from '#/shared/navigation/screens/NavigationNotFoundScreen';
import {
  SupportVipChatVisibility,
  supportVipChatClientQuery,
  supportVipChatIsEligible,
  supportVipChatStateQuery,
  supportVipChatVisibilityOf,
} from '../core/vipChatState';

export type SupportVipChat = { client: UserChatClient; state: ChatClientState };

/** A new client holds nothing of what the screen had loaded, so the screen begins again. */
function PerClient({ children, client }: { children: ReactNode; client: UserChatClient }) {
  const [seen, setSeen] = useState({ client, count: 0 });
  // Setting state during render makes React render again before it goes on to the children. The
  // first client has the key 0; a second raises it to 1, and the new key discards the children's
  // state.
  if (seen.client !== client) setSeen({ client, count: seen.count + 1 });
  return <Fragment key={seen.count}>{children}</Fragment>;
}

/** Shows a chat screen to those who have the chat. */
export function SupportVipChatGate({
  children,
}: {
  children: (chat: SupportVipChat) => ReactNode;
}) {
  const isLoggedIn = useIsLoggedIn();
  const { data: state, isError, refetch } = useQuery(supportVipChatStateQuery());
  const client = useQuery(supportVipChatClientQuery()).data;

  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  // Undefined while the state is loading, so the gate doesn't claim yet that the chat is hidden.
  const isHidden = state && supportVipChatVisibilityOf(state) === SupportVipChatVisibility.Hidden;
  // Eligibility is checked apart from the state, so an ineligible user gets this screen without
  // waiting for the query.
  if (isHidden || !supportVipChatIsEligible(isLoggedIn)) return <NavigationNotFoundScreen />;
  // Both are needed: a state without a client still falls through to the screen below, which
  // retries the state query.
  if (state && client) return <PerClient client={client}>{children({ client, state })}</PerClient>;
  return (
    <ScreenStateAbsent queries={[{ isError, refetch }]} title={t('vipChat.list.error.title')} />
  );
}
