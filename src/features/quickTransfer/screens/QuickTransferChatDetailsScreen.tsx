/*
 * Shows the other person of one chat with name, badges, a nickname to copy and the actions for the
 * chat. The `id` in the route selects the chat, and an absent state takes the whole screen until
 * its details are there. A chosen action runs through `quickTransferChatActionRun`, which the chat
 * screen also uses for unblocking.
 */
import { View } from 'react-native';
import { useAction } from '#/shared/action/useAction';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { HistoryRowCopy, Row, Screen, ScreenStateAbsent, SPACE, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { QuickTransferChatBadges } from '../components/chat/badges';
import {
  QuickTransferChatActions,
  quickTransferChatActionRun,
} from '../components/chat/chatActions';
import { QuickTransferAvatarChart } from '../components/people';
import { QuickTransferGate } from '../components/QuickTransferGate';
import { quickTransferChatDetailsQuery } from '../core/api/quickTransferChats';
import { quickTransferResolveChatName } from '../utils/quickTransferResolveChatName';

function ChatDetails() {
  const { name: testID, params } = useRoute<'QuickTransferChatDetails'>();
  // The parameters hold just the `id`, the same argument that the chat screen gives this query, so
  // both screens ask for the same details.
  const { data: chat, isError, refetch } = useQuery(quickTransferChatDetailsQuery(params));
  const { run } = useAction(quickTransferChatActionRun);
  // This covers loading as well as failure; `isError` tells them apart, and `refetch` allows
  // another try.
  if (!chat) {
    return (
      <ScreenStateAbsent queries={[{ isError, refetch }]} title={t('quickTransfer.chat.failed')} />
    );
  }
  const name = quickTransferResolveChatName(chat);
  return (
    <Screen testID={testID}>
      <Screen.Content contentContainerStyle={{ gap: SPACE.l }}>
        <View style={{ alignItems: 'center', gap: SPACE.s, paddingVertical: SPACE.s }}>
          <QuickTransferAvatarChart
            color={chat.color}
            isBlocked={chat.isBlocked}
            name={name}
            size={80}
          />
          <Text style={{ textAlign: 'center' }} variant="h3">
            {name}
          </Text>
          <QuickTransferChatBadges chat={chat} />
        </View>
        <Row.Container>
          <HistoryRowCopy text={chat.nickname} title={t('quickTransfer.nickname')} />
        </Row.Container>
        <QuickTransferChatActions chat={chat} onChoose={(action) => run(action, chat)} />
      </Screen.Content>
    </Screen>
  );
}

/**
 * The child is a function, so the details query does not start before the gate calls it.
 */
export function QuickTransferChatDetailsScreen() {
  return <QuickTransferGate>{() => <ChatDetails />}</QuickTransferGate>;
}
