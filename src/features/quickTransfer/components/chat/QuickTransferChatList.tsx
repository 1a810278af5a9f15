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
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { dateFromSeconds } from '#/shared/time/date';
import { dateFormat } from '#/shared/time/dateFormat';
import {
  QuickTransferDirection,
  QuickTransferStatus,
  type QuickTransferTransactionRecord as Transfer,
} from '../../core/quickTransferRecords';
import { quickTransferCaptureHistoryClick } from '../../utils/quickTransferCapture';

function Bubble({ onPress, transfer }: { onPress: () => void; transfer: Transfer }) {
  const { t } = useTranslation();
  const styles = useStyles(sheet);
  const { maybeHide } = useBalanceHidden();
  const { amount, createdAt, currency, direction, message, status } = transfer;
  const isSent = direction === QuickTransferDirection.Send;
  const isCancelled = status === QuickTransferStatus.Cancelled;
  const amountText = formatMoney(amount, currency, { sign: !isSent });
  const statusText = t(`quickTransfer.status.${isSent ? status : 'received'}`);
  return (
    <View style={styles.row}>
      <Pressable
        accessibilityRole="button"
        onPress={onPress}
        style={[styles.bubble, isSent ? styles.sent : styles.received]}
        testID={`QuickTransferBubble/${direction}`}
      >
        <Text
          color={isCancelled ? 'textHint' : isSent ? 'textHead' : 'accentGreen'}
          style={isCancelled && styles.struck}
          variant="h4"
        >
          {maybeHide(amountText)}
        </Text>
        {message ? <Text color="textHead">{message}</Text> : null}
        <Text variant="body-s">{`${statusText} · ${dateFormat(dateFromSeconds(createdAt))}`}</Text>
      </Pressable>
    </View>
  );
}

type Props = {
  color: string;
  /** The newest first. */
  data: Transfer[];
  /** Absent while there is nothing more to ask for. */
  fetchNextPage?: () => void;
  header?: ReactElement;
};

export function QuickTransferChatList({ color, data, fetchNextPage, header }: Props) {
  const navigation = useNavigation();
  const open = ({ id }: Transfer) => {
    quickTransferCaptureHistoryClick({ location: 'chat_transaction' });
    navigation.navigate('QuickTransferTransactionDetails', { color, id });
  };
  return (
    <ThreadList
      data={data.toReversed()}
      header={header}
      keyExtractor={({ id }) => id}
      onStartReached={fetchNextPage}
      renderItem={({ item }) => <Bubble onPress={() => open(item)} transfer={item} />}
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
