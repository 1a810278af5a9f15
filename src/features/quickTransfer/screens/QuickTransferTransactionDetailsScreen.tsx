import { SupportTransactionHeaderButton } from '#/features/support/components/transactionHelp';
import { SupportTransactionType } from '#/features/support/core/supportEnums';
import type { SupportTransaction } from '#/features/support/core/supportTransaction';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonSecondary,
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
import { quickTransferChatDetailsQuery } from '../core/api/quickTransferChats';
import {
  quickTransferTransactionCancelMutation,
  quickTransferTransactionDetailsQuery,
} from '../core/api/quickTransferTransactions';
import {
  QuickTransferDirection,
  QuickTransferStatus,
  type QuickTransferTransactionRecord,
  quickTransferIsOpen,
  quickTransferIsSent,
} from '../core/quickTransferRecords';
import { quickTransferAnalyticsMake } from '../utils/quickTransferCapture';

const POLL_INTERVAL = 5000;

function supportTransactionOf(
  transfer: QuickTransferTransactionRecord,
  isSent: boolean,
): SupportTransaction {
  const { amount, currency, id, status } = transfer;
  const createdAt = dateFromSeconds(transfer.createdAt).toJSON() ?? undefined;
  const type = isSent ? QuickTransferDirection.Send : QuickTransferDirection.Receive;
  const details = { amount, createdAt, currency, status, type };
  return { details, id, type: SupportTransactionType.QuickTransfer };
}

export function QuickTransferTransactionDetailsScreen() {
  const navigation = useNavigation();
  const { name: testID, params } = useRoute<'QuickTransferTransactionDetails'>();
  const isLoggedIn = useIsLoggedIn();
  const details = useQuery(quickTransferTransactionDetailsQuery(params), {
    refetchInterval: ({ state }) =>
      state.data && quickTransferIsOpen(state.data) ? POLL_INTERVAL : false,
  });
  const transfer = details.data;
  const chat = useQuery(
    transfer && !transfer.direction
      ? quickTransferChatDetailsQuery({ id: transfer.chatId })
      : queryConfigSkip(),
  );
  const isSent = !!transfer && quickTransferIsSent(transfer, chat.data);
  const cancel = useAction(
    () => mutationExecute(quickTransferTransactionCancelMutation(), { id: params.id }),
    { whereToLook: t('quickTransfer.result.whereToLook') },
  );
  useNavigationOptions(navigation, {
    headerRight: () =>
      transfer && (
        <SupportTransactionHeaderButton transaction={supportTransactionOf(transfer, isSent)} />
      ),
  });

  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  if (!transfer || !(transfer.direction ?? chat.data)) {
    return (
      <ScreenStateAbsent
        queries={transfer ? [chat] : [details]}
        title={t('quickTransfer.details.failed')}
      />
    );
  }

  const { amount, chatId, createdAt, currency, id, message, receiver, sender, status } = transfer;
  const hasLeft = isSent && status === QuickTransferStatus.Completed;
  const state = isSent ? status : 'received';
  const isOpen = quickTransferIsOpen(transfer);
  const repeat = () =>
    navigation.navigate('QuickTransferForm', {
      amount,
      analytics: quickTransferAnalyticsMake('transaction_details'),
      color: params.color,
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
        <Screen.ButtonContainer isConfirmation={!isOpen} key={status}>
          {isOpen ? (
            <ButtonSimple
              Button={ButtonSecondary}
              loading={cancel.isPending}
              onPress={cancel.run}
              testID="QuickTransferCancel"
              text={t('quickTransfer.result.cancel')}
            />
          ) : (
            <ButtonSimple
              onPress={repeat}
              testID="QuickTransferRepeat"
              text={t('quickTransfer.details.repeat')}
            />
          )}
        </Screen.ButtonContainer>
      )}
    </Screen>
  );
}
