/*
 * Shows one transfer to either of its parties and lets the sender repeat it or end it while it is
 * open. The transfer is fetched first, and its chat only where the transfer or the route leaves
 * something out. From the two follows whether the user sent it, which steers the labels, the
 * status text and the buttons. The status on screen comes from a separate hook that is given the
 * fetched one, so it can differ from the record's. All hooks run before the early returns, as
 * React needs the same order on each render.
 */
import { SupportTransactionHeaderButton } from '#/features/support/components/transactionHelp';
import { SupportTransactionType } from '#/features/support/core/supportEnums';
import type { SupportTransaction } from '#/features/support/core/supportTransaction';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonSimple,
  HistoryRowCopy,
  Row,
  RowSimple,
  Screen,
  ScreenStateAbsent,
  ScreenStateNotAuthorized,
  SPACE,
} from '#/shared/designSystem';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { dateFromSeconds } from '#/shared/time/date';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { QuickTransferAmount, QuickTransferMessage } from '../components/QuickTransferAmount';
import { QuickTransferEndButtons } from '../components/QuickTransferEndButtons';
import { quickTransferChatDetailsQuery } from '../core/api/quickTransferChats';
import { quickTransferTransactionDetailsQuery } from '../core/api/quickTransferTransactions';
import {
  QuickTransferDirection,
  QuickTransferStatus,
  type QuickTransferTransactionRecord,
  quickTransferIsOpen,
  quickTransferIsSent,
} from '../core/quickTransferRecords';
import { useQuickTransferStatus } from '../core/quickTransferSent';
import { quickTransferAnalyticsMake } from '../utils/quickTransferCapture';
import { useQuickTransferEnd } from '../utils/useQuickTransferEnd';

/**
 * In milliseconds: an open transfer is fetched again every five seconds.
 */
const POLL_INTERVAL = 5000;

function supportTransactionOf(
  transfer: QuickTransferTransactionRecord,
  isSent: boolean,
): SupportTransaction {
  const { amount, currency, id, status } = transfer;
  // An invalid date turns into null in toJSON, and the support record takes undefined instead.
  const createdAt = dateFromSeconds(transfer.createdAt).toJSON() ?? undefined;
  // Derived from isSent and not from the transfer's own direction, which may be missing.
  const type = isSent ? QuickTransferDirection.Send : QuickTransferDirection.Receive;
  const details = { amount, createdAt, currency, status, type };
  return { details, id, type: SupportTransactionType.QuickTransfer };
}

export function QuickTransferTransactionDetailsScreen() {
  const navigation = useNavigation();
  const { name: testID, params } = useRoute<'QuickTransferTransactionDetails'>();
  const isLoggedIn = useIsLoggedIn();
  // Polling follows the latest fetched record. It is off before the first data arrives and stops
  // once the transfer is no longer open.
  const details = useQuery(quickTransferTransactionDetailsQuery(params), {
    refetchInterval: ({ state }) =>
      state.data && quickTransferIsOpen(state.data) ? POLL_INTERVAL : false,
  });
  const transfer = details.data;
  // Skipped when the transfer has a direction and the route gave a colour. If either is missing,
  // the chat fills the gap: it helps to tell who sent the transfer and supplies the colour for a
  // repeat.
  const chat = useQuery(
    transfer && !(transfer.direction && params.color)
      ? quickTransferChatDetailsQuery({ id: transfer.chatId })
      : queryConfigSkip(),
  );
  // False while the transfer is loading, which does no harm because nothing that depends on it is
  // drawn until then.
  const isSent = !!transfer && quickTransferIsSent(transfer, chat.data);
  // Called before the transfer is known, so the receiver's name may be undefined on the first
  // renders.
  const end = useQuickTransferEnd(params.id, { name: transfer?.receiver });
  const status = useQuickTransferStatus(params.id, transfer?.status);
  useNavigationOptions(navigation, {
    headerRight: () =>
      transfer && (
        <SupportTransactionHeaderButton transaction={supportTransactionOf(transfer, isSent)} />
      ),
  });

  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  // Without a direction the transfer can't be labelled as sent or received, so the screen waits
  // for the chat. The query passed on is the one still lacking: the chat's once the transfer is
  // there, otherwise the transfer's.
  if (!transfer || !(transfer.direction ?? chat.data)) {
    return (
      <ScreenStateAbsent
        queries={transfer ? [chat] : [details]}
        title={t('quickTransfer.details.failed')}
      />
    );
  }

  const { amount, chatId, createdAt, currency, id, message, receiver, sender } = transfer;
  // A sent and completed transfer shows its amount without the "amount" label; all others keep it.
  const hasLeft = isSent && status === QuickTransferStatus.Completed;
  // The recipient sees "received" whatever the status is. For the sender an unknown status ends up
  // as the missing-value sign.
  const state = isSent ? status : 'received';
  // Uses the hook's status, so the buttons change with it even before the next poll brings a new
  // record.
  const isOpen = quickTransferIsOpen({ status });
  // Fills the form with the same amount, currency, chat and receiver. The message is not carried
  // over.
  const repeat = () =>
    navigation.navigate('QuickTransferForm', {
      amount,
      analytics: quickTransferAnalyticsMake('transaction_details'),
      color: params.color ?? chat.data?.color,
      currency,
      id: chatId,
      nickname: receiver,
      userId: transfer.receiverId,
    });
  return (
    <Screen testID={testID}>
      <Screen.Content contentContainerStyle={{ gap: SPACE.l }} withRefresh>
        <QuickTransferAmount
          isMaskable
          label={hasLeft ? undefined : t('quickTransfer.form.amount')}
          ticker={currency}
          value={amount}
        />
        <Row.Container>
          <RowSimple
            text={isSent ? receiver : (sender ?? chat.data?.nickname ?? FORMAT_MISSING)}
            title={t(isSent ? 'quickTransfer.details.to' : 'quickTransfer.details.from')}
          />
          <RowSimple
            testID="QuickTransferStatus"
            text={state ? t(`quickTransfer.status.${state}`) : FORMAT_MISSING}
            title={t('quickTransfer.details.status')}
          />
          <RowSimple text={dateFormatSeconds(createdAt)} title={t('quickTransfer.details.date')} />
          <HistoryRowCopy text={id} title={t('quickTransfer.details.id')} />
        </Row.Container>
        {message ? <QuickTransferMessage message={message} /> : null}
      </Screen.Content>
      {isSent && (
        <Screen.ButtonContainer key={status}>
          {!isOpen && (
            <ButtonSimple
              onPress={repeat}
              testID="QuickTransferRepeat"
              text={t('quickTransfer.details.repeat')}
            />
          )}
          {/* Where nobody tells its state, another phone may have left it open. */}
          {(isOpen || !status) && <QuickTransferEndButtons end={end} status={status} />}
        </Screen.ButtonContainer>
      )}
    </Screen>
  );
}
