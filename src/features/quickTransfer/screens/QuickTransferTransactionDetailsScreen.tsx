import { SupportTransactionHeaderButton } from '#/features/support/components/transactionHelp';
import { SupportTransactionType } from '#/features/support/core/supportEnums';
import type { SupportTransaction } from '#/features/support/core/supportTransaction';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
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
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { dateFromSeconds } from '#/shared/time/date';
import { dateFormat } from '#/shared/time/dateFormat';
import { QuickTransferAmount, QuickTransferMessage } from '../components/QuickTransferAmount';
import {
  quickTransferTransactionCancelMutation,
  quickTransferTransactionDetailsQuery,
} from '../core/api/quickTransferTransactions';
import {
  QuickTransferDirection,
  QuickTransferStatus,
  type QuickTransferTransactionRecord,
  quickTransferIsOpen,
} from '../core/quickTransferRecords';
import { quickTransferAnalyticsMake } from '../utils/quickTransferCapture';

const POLL_INTERVAL = 5000;

function supportTransactionOf(transfer: QuickTransferTransactionRecord): SupportTransaction {
  const { amount, currency, direction, id, status } = transfer;
  const createdAt = dateFromSeconds(transfer.createdAt).toISOString();
  const details = { amount, createdAt, currency, status, type: direction };
  return { details, id, type: SupportTransactionType.QuickTransfer };
}

export function QuickTransferTransactionDetailsScreen() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const { name: testID, params } = useRoute<'QuickTransferTransactionDetails'>();
  const isLoggedIn = useIsLoggedIn();
  const details = useQuery(quickTransferTransactionDetailsQuery(params), {
    refetchInterval: ({ state }) =>
      state.data && quickTransferIsOpen(state.data) ? POLL_INTERVAL : false,
  });
  const transfer = details.data;
  const cancel = useAction(
    () => mutationExecute(quickTransferTransactionCancelMutation(), { id: params.id }),
    { whereToLook: t('quickTransfer.result.whereToLook') },
  );
  useNavigationOptions(navigation, {
    headerRight: () =>
      transfer && <SupportTransactionHeaderButton transaction={supportTransactionOf(transfer)} />,
  });

  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  if (!transfer) {
    return <ScreenStateAbsent queries={[details]} title={t('quickTransfer.details.failed')} />;
  }

  const { amount, chatId, createdAt, currency, id, message, receiver, sender, status } = transfer;
  const isSent = transfer.direction === QuickTransferDirection.Send;
  const hasLeft = isSent && status === QuickTransferStatus.Completed;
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
            text={isSent ? receiver : sender}
            title={t(isSent ? 'quickTransfer.details.to' : 'quickTransfer.details.from')}
          />
          <RowSimple
            testID="QuickTransferStatus"
            text={t(`quickTransfer.status.${isSent ? status : 'received'}`)}
            title={t('quickTransfer.details.status')}
          />
          <RowSimple
            text={dateFormat(dateFromSeconds(createdAt))}
            title={t('quickTransfer.details.date')}
          />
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
