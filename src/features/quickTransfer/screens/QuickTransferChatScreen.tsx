/*
 * Shows the transfers of one chat, with the other person as the header title and a button to send
 * or unblock at the foot. Two queries feed it, the chat's details and its paged history, and both
 * need data before more than an absent state is drawn. The history is fetched again at a fixed
 * interval, and older pages come when the list asks for them. The title leads to the details, the
 * send button to a form with the recipient filled in.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import {
  ButtonRetry,
  ButtonSecondary,
  ButtonSimple,
  Icon,
  Pressable,
  ResultSimple,
  Screen,
  ScreenName,
  ScreenStateAbsent,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { QuickTransferChatBadges } from '../components/chat/badges';
import { quickTransferChatActionRun } from '../components/chat/chatActions';
import { QuickTransferChatList } from '../components/chat/QuickTransferChatList';
import { QuickTransferAvatarChart } from '../components/people';
import { QuickTransferGate } from '../components/QuickTransferGate';
import {
  quickTransferChatDetailsQuery,
  quickTransferChatHistoryQuery,
} from '../core/api/quickTransferChats';
import type { QuickTransferChatRecord } from '../core/quickTransferRecords';
import { quickTransferAnalyticsMake } from '../utils/quickTransferCapture';
import { quickTransferResolveChatName } from '../utils/quickTransferResolveChatName';

/** No event tells of what the other side sends, or of a transfer that the exchange ends. */
const POLL_INTERVAL = 5000;

/**
 * The name is held to one line and may shrink, so a long one is cut short and the arrow after it
 * keeps its place.
 */
function ChatTitle({ chat, onPress }: { chat: QuickTransferChatRecord; onPress: () => void }) {
  const name = quickTransferResolveChatName(chat);
  return (
    <Pressable
      accessibilityRole="button"
      onPress={onPress}
      style={styles.title}
      testID="QuickTransferChatTitle"
    >
      <QuickTransferAvatarChart color={chat.color} isBlocked={chat.isBlocked} name={name} />
      <Text numberOfLines={1} style={styles.name} variant="h4">
        {name}
      </Text>
      <Icon color="iconSecondary" Icon={ChevronRight} size={16} />
    </Pressable>
  );
}

function Chat() {
  const navigation = useNavigation();
  const { name: testID, params } = useRoute<'QuickTransferChat'>();
  const { currency, id } = params;
  const details = useQuery(quickTransferChatDetailsQuery({ id }));
  // A refetch of an infinite query asks for its loaded pages again, one after the other: with
  // three pages loaded, a poll makes three requests.
  const history = useQueryInfinite(quickTransferChatHistoryQuery({ id }), {
    refetchInterval: POLL_INTERVAL,
  });
  const chat = details.data;
  const detailsOpen = () => navigation.navigate('QuickTransferChatDetails', { id });
  // This hook has to stay above the early return, since hooks must run in the same order on each
  // render. Until the chat is known the title is an empty string, because without one the header
  // would fall back to another title, such as the route name.
  useNavigationOptions(navigation, {
    headerTitle: chat ? () => <ChatTitle chat={chat} onPress={detailsOpen} /> : '',
  });

  // Data that has once arrived survives a failed poll, so a short loss of connection does not
  // replace the list.
  if (!chat || !history.data) {
    const queries = [details, history];
    return <ScreenStateAbsent queries={queries} title={t('quickTransfer.chat.failed')} />;
  }

  const { fetchNextPage, hasNextPage, isFetching, isFetchNextPageError } = history;
  const transfers = pagesFlat(history.data);
  // The list gets this function just when there is a next page, nothing is being fetched and the
  // last page request has not failed. `isFetching` is true during polls too, which keeps a page
  // request from cutting into one. After a failure, scrolling does not repeat the request; the
  // retry button in the list's header does.
  const olderLoad = () => void fetchNextPage();
  // The resolved name of the chat, not the plain `chat.nickname`. The form shows it as the
  // recipient and repeats it in its summary.
  const nickname = quickTransferResolveChatName(chat);
  const send = () =>
    navigation.navigate('QuickTransferForm', {
      analytics: quickTransferAnalyticsMake('chat'),
      color: chat.color,
      currency,
      id,
      nickname,
      userId: chat.userId,
    });

  return (
    <Screen testID={testID}>
      <ScreenName>{nickname}</ScreenName>
      <Screen.ContentView>
        <QuickTransferChatBadges chat={chat} />
        {transfers.length > 0 ? (
          <QuickTransferChatList
            chat={chat}
            data={transfers}
            fetchNextPage={
              hasNextPage && !isFetching && !isFetchNextPageError ? olderLoad : undefined
            }
            header={isFetchNextPageError ? <ButtonRetry onPress={fetchNextPage} /> : undefined}
          />
        ) : (
          <ResultSimple
            style={styles.empty}
            text={t('quickTransfer.chat.empty.text', { nickname })}
            title={t('quickTransfer.chat.empty.title')}
          />
        )}
      </Screen.ContentView>
      <Screen.ButtonContainer>
        {chat.isBlocked ? (
          <ButtonSimple
            Button={ButtonSecondary}
            onPress={() => quickTransferChatActionRun('unblock', chat)}
            testID="QuickTransferChatUnblock"
            text={t('quickTransfer.actions.unblock')}
          />
        ) : (
          <ButtonSimple
            onPress={send}
            testID="QuickTransferChatSend"
            text={t('quickTransfer.form.send')}
          />
        )}
      </Screen.ButtonContainer>
    </Screen>
  );
}

/** The transfers between the user and one other person. */
export function QuickTransferChatScreen() {
  return <QuickTransferGate>{() => <Chat />}</QuickTransferGate>;
}

const styles = Styles.create({
  empty: { flex: 1, justifyContent: 'center' },
  name: { flexShrink: 1 },
  title: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: SPACE.s,
    maxWidth: '100%',
    minHeight: 44,
  },
});
