/*
 * Shows the transfers of one chat as a thread of bubbles, sent ones on the right and received ones
 * on the left. The list turns the newest-first data round, asks for older pages when its start is
 * reached, and opens the details of a pressed transfer. Each bubble works out its side, colour and
 * caption from the transfer, the chat and a status that is looked up by transfer id.
 */
import type { ReactElement } from 'react';
import { View } from 'react-native';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  ThreadList,
  useStyles,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import {
  type QuickTransferChatRecord,
  QuickTransferStatus,
  quickTransferIsSent,
  type QuickTransferTransactionRecord as Transfer,
} from '../../core/quickTransferRecords';
import { useQuickTransferStatus } from '../../core/quickTransferSent';
import { quickTransferCaptureHistoryClick } from '../../utils/quickTransferCapture';

type BubbleProps = { chat: QuickTransferChatRecord; onPress: () => void; transfer: Transfer };

function Bubble({ chat, onPress, transfer }: BubbleProps) {
  const styles = useStyles(sheet);
  const { maybeHide } = useBalanceHidden();
  const { amount, createdAt, currency, message } = transfer;
  // The strike-through and the caption both read this status and not transfer.status, which is
  // only handed to the hook, so the two can't disagree within one bubble.
  const status = useQuickTransferStatus(transfer.id, transfer.status);
  const isSent = quickTransferIsSent(transfer, chat);
  const isCancelled = status === QuickTransferStatus.Cancelled;
  // The sign is asked for on received amounts only; a sent amount is formatted without it.
  const amountText = formatMoney(amount, currency, { sign: !isSent });
  // A received transfer reads "received" whatever its status is. If a sent one has no status, the
  // caption falls back to the day alone.
  const state = isSent ? status : 'received';
  const day = dateFormatSeconds(createdAt);
  return (
    <View style={styles.row}>
      <Pressable
        accessibilityRole="button"
        onPress={onPress}
        style={[styles.bubble, isSent ? styles.sent : styles.received]}
        testID={`QuickTransferBubble/${isSent ? 'send' : 'receive'}`}
      >
        <Text
          color={isCancelled ? 'textHint' : isSent ? 'textHead' : 'accentGreen'}
          style={isCancelled && styles.struck}
          variant="h4"
        >
          {maybeHide(amountText)}
        </Text>
        {message ? <Text color="textHead">{message}</Text> : null}
        <Text variant="body-s">
          {state ? `${t(`quickTransfer.status.${state}`)} · ${day}` : day}
        </Text>
      </Pressable>
    </View>
  );
}

type Props = {
  chat: QuickTransferChatRecord;
  /** The newest first. */
  data: Transfer[];
  /** Absent while there is nothing more to ask for. */
  fetchNextPage?: () => void;
  header?: ReactElement;
};

export function QuickTransferChatList({ chat, data, fetchNextPage, header }: Props) {
  const navigation = useNavigation();
  // The details screen gets only the id and the chat's colour, so it has to find the transfer by
  // itself.
  const open = ({ id }: Transfer) => {
    quickTransferCaptureHistoryClick({ location: 'chat_transaction' });
    navigation.navigate('QuickTransferTransactionDetails', { color: chat.color, id });
  };
  // toReversed copies, so the caller's array keeps its order: [c, b, a] is shown as a, b, c. The
  // oldest is then at the start, which is why reaching the start, not the end, fetches the next
  // page.
  return (
    <ThreadList
      data={data.toReversed()}
      header={header}
      keyExtractor={({ id }) => id}
      onStartReached={fetchNextPage}
      renderItem={({ item }) => <Bubble chat={chat} onPress={() => open(item)} transfer={item} />}
    />
  );
}

const sheet = Styles.create(({ theme: { color } }) => ({
  bubble: {
    borderRadius: RADIUS.l,
    gap: SPACE.xxs,
    maxWidth: '80%',
    paddingHorizontal: SPACE.l,
    paddingVertical: SPACE.m,
  },
  received: {
    alignSelf: 'flex-start',
    backgroundColor: color.bgLayer1,
    borderBottomLeftRadius: RADIUS.xs,
  },
  row: { paddingVertical: SPACE.xs },
  sent: {
    alignSelf: 'flex-end',
    backgroundColor: color.bgLayer3,
    borderBottomRightRadius: RADIUS.xs,
  },
  struck: { textDecorationLine: 'line-through' },
}));
