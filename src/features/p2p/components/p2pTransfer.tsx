// Paying a deposit's seller: on the transfer screen, or later in a sheet.
import FileCheck from 'lucide-react-native/icons/file-check';
import Paperclip from 'lucide-react-native/icons/paperclip';
import { useState } from 'react';
import { View } from 'react-native';
import { DepositCopyItem } from '#/features/deposit/components/fiat/DepositCopyItem';
import { filePick, type PickedFile } from '#/platform/filePick';
import { useAction } from '#/shared/action/useAction';
import { recordFill } from '#/shared/api/core/answers/recordsWhole';
import { stateIsRefusal } from '#/shared/api/core/answers/states';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useQueryCurrent } from '#/shared/api/core/query/useQueryCurrent';
import {
  ButtonSimple,
  IconFramed,
  Loader,
  LoadFailed,
  Modal,
  type ModalProps,
  ResultSimple,
  ResultSuccess,
  ResultWarning,
  Row,
  RowSimple,
  SPACE,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { dateFromSeconds } from '#/shared/time/date';
import { useDurationUntil } from '#/shared/time/useDurationUntil';
import {
  type P2pDepositOrder,
  type P2pReceiptUpload,
  p2pDepositIsPayable,
  p2pDepositQuery,
  p2pReceiptUploadMutation,
} from '../core/api/p2pOperations';
import { p2pRequisiteFormat } from '../core/p2pDestination';
import type { P2pDestinationKind } from '../core/p2pEnums';
import {
  P2P_RECEIPT_MIME_TYPES,
  type P2pReceiptError,
  p2pReceiptErrorText,
  p2pReceiptValidate,
} from '../core/p2pReceipt';
import {
  p2pAmountFormat,
  p2pTransferAmountTitle,
  p2pTransferRecipientInfo,
  p2pTransferRecipientTitle,
} from '../utils/p2pLabels';
import { p2pReceiptSend } from '../utils/p2pRequests';
import { P2pDepositCountdownBadge } from './P2pStepper';

/**
 * `made` is as it was answered then; who pays goes by what it is now, unless the exchange gave it no id to
 * ask for.
 */
export function useP2pTransfer(made: P2pDepositOrder, onSent: (order: P2pDepositOrder) => void) {
  // The id decides which order is believed: with one, the order is read from the exchange; without
  // one, the order as made is all there is.
  const { id } = made;
  const { data, isError, refetch } = useQueryCurrent(id ? p2pDepositQuery(id) : queryConfigSkip());
  // What is to be paid doesn't change.
  const current = id ? data && recordFill(data, { baseAmount: made.baseAmount }) : made;
  // Gives the screen something to show while the read is under way. Only current tells whether the
  // present state is known, so the checks on payment below use that and not this.
  const order = current ?? made;
  // Stays undefined for an order without a deadline, which then has no countdown and can't expire
  // here.
  const expiresAt = order.expiresAt ? dateFromSeconds(order.expiresAt) : undefined;
  const [receipt, setReceipt] = useState<PickedFile>();
  const [error, setError] = useState<P2pReceiptError>();
  const timeLeft = useDurationUntil(expiresAt);

  // Dismissing the picker changes nothing. A file that fails the check sets the error but leaves
  // an earlier good receipt in place; a good file clears the error, since fault is then undefined,
  // and replaces the receipt.
  const pick = async () => {
    const file = await filePick(P2P_RECEIPT_MIME_TYPES);
    if (!file) return;
    const fault = p2pReceiptValidate(file);
    setError(fault);
    if (!fault) setReceipt(file);
  };
  const { isPending, run } = useAction(
    async () => {
      const { hash } = order;
      // Without a receipt or a hash nothing is uploaded, and the undefined result keeps onDone
      // from calling onSent.
      if (!receipt || !hash) return;
      // The upload is handed over as a function, so p2pReceiptSend gets the request from here and
      // doesn't have to know the mutation.
      const upload = (it: P2pReceiptUpload) => mutationExecute(p2pReceiptUploadMutation(), it);
      const isSent = await p2pReceiptSend({ file: receipt, hash, order, t, upload });
      // Passes on the order as it was when sending began. If the receipt wasn't sent, undefined
      // goes to onDone and the user stays where they are.
      return isSent ? order : undefined;
    },
    { leadsTo: 'P2pResult', onDone: (sent) => sent && onSent(sent) },
  );

  // The first check that matches wins, so their order is the rule. Say the deadline passes during
  // an upload: the state stays open while the upload is pending, and if it then fails for an order
  // that is still payable, the state becomes expired.
  const stateGet = () => {
    // A receipt that is on its way may still be in time.
    if (isPending) return 'open';
    // Stands before the deadline check: an order that no longer awaits payment must not turn into
    // an expired one when its time runs out. It needs current, because the order as made can't
    // tell what has happened since.
    if (current && !p2pDepositIsPayable(current)) return 'paid';
    // Uses the deadline of the order as made when no newer one is there, so a passed deadline
    // shows even if the read is loading or has failed. Without a deadline timeLeft is not looked
    // at.
    if (expiresAt && timeLeft <= 0) return 'expired';
    // An error counts only while there is no current order; once one is there, its own fields
    // decide.
    if (!current) return isError ? 'failed' : 'loading';
    if (stateIsRefusal(current.status)) return 'canceled';
    // Paying needs the requisite to send money to, and the receipt needs the hash. With a hash but
    // no requisite the state is failed, which offers another read instead of an incomplete form.
    return current.hash && current.requisite ? 'open' : 'failed';
  };
  return {
    error,
    expiresAt,
    handleSend: run,
    isSending: isPending,
    order,
    pick,
    receipt,
    refetch,
    state: stateGet(),
  };
}

/**
 * Taken from the hook's return value, so a field added there reaches the components below, which
 * get the whole transfer.
 */
type Transfer = ReturnType<typeof useP2pTransfer>;

/**
 * The row is locked while a receipt is being sent, so the name on show stays that of the file on
 * its way. Before and after that, a press replaces the chosen file.
 */
function ReceiptPicker({ error, isSending, pick, receipt }: Transfer) {
  return (
    <View style={{ gap: SPACE.s }}>
      <Row.Container borderColor={error ? 'conditionError' : 'border'}>
        <Row disabled={isSending} onPress={pick} testID="P2pReceipt">
          <IconFramed Icon={receipt ? FileCheck : Paperclip} />
          <Row.TextBlock>
            <Row.Label numberOfLines={1}>
              {receipt?.name ?? t('p2pExpress.receipt.attach')}
            </Row.Label>
            <Text color="textHint" variant="body-s">
              {t(receipt ? 'p2pExpress.receipt.replace' : 'p2pExpress.receipt.hint')}
            </Text>
          </Row.TextBlock>
        </Row>
      </Row.Container>
      {error && (
        <Text accessibilityRole="alert" color="conditionError" variant="body-s">
          {p2pReceiptErrorText(error)}
        </Text>
      )}
    </View>
  );
}

/** Where and how much to pay, and the receipt; nothing to pay to once the order has ended. */
export function P2pTransferDetails({
  kind,
  transfer,
}: {
  kind: P2pDestinationKind;
  transfer: Transfer;
}) {
  // These may come from the order as made when no newer one has been read. The requisite can be
  // missing by type, hence the guard where it is formatted.
  const { amount, baseAmount, currencyFrom, currencyTo, recipientName, requisite } = transfer.order;
  const { refetch, state } = transfer;
  const place = { paddingVertical: SPACE.xxl };
  if (state === 'loading') {
    return <Loader style={{ alignSelf: 'center', marginVertical: SPACE.xxl }} />;
  }
  // Retry reads the order again; the state then follows from the new answer.
  if (state === 'failed') {
    const title = t('p2pExpress.transfer.checkFailed');
    return <LoadFailed onRetry={refetch} style={place} testID="P2pUnknown" title={title} />;
  }
  if (state === 'paid') {
    return (
      <ResultSimple
        Result={ResultSuccess}
        style={place}
        testID="P2pPaid"
        text={t('p2pExpress.result.text.deposit')}
        title={t('p2pExpress.result.title.deposit')}
      />
    );
  }
  // Only expired and canceled get this far. The state's name is part of the title's translation
  // key, so a new state that ends an order needs its own text there.
  if (state !== 'open') {
    return (
      <ResultSimple
        Result={ResultWarning}
        style={place}
        testID="P2pEnded"
        text={t('p2pExpress.transfer.ended')}
        title={t(`p2pExpress.transfer.${state}`)}
      />
    );
  }
  // The copy items get two forms: text is formatted for reading, while value holds the bare
  // requisite or amount. Passing the formatted text as the value would hand over its formatting
  // too.
  return (
    <View style={{ gap: SPACE.l }}>
      <Text>{p2pTransferRecipientInfo(kind, currencyFrom)}</Text>
      <Row.Container borderColor="border">
        <DepositCopyItem
          testID="P2pTransfer/requisite"
          text={requisite && p2pRequisiteFormat(requisite, kind)}
          title={p2pTransferRecipientTitle(kind)}
          value={requisite}
        />
        <DepositCopyItem title={t('p2pExpress.confirm.recipient')} value={recipientName} />
        <DepositCopyItem
          testID="P2pTransfer/amount"
          text={p2pAmountFormat(baseAmount, currencyFrom)}
          title={p2pTransferAmountTitle(kind)}
          value={baseAmount}
        />
        <RowSimple
          text={p2pAmountFormat(amount, currencyTo)}
          title={t('p2pExpress.result.receive')}
        />
      </Row.Container>
      <ReceiptPicker {...transfer} />
    </View>
  );
}

/** Whether it may still be paid, as far as that is known. */
export function p2pTransferIsOpen({ state }: Pick<Transfer, 'state'>): boolean {
  // Loading and failed count as open because neither proves that the order has ended. The
  // countdown and the send button therefore stay in place during a read instead of vanishing and
  // coming back.
  return state === 'open' || state === 'loading' || state === 'failed';
}

/**
 * An order that is paid, expired or canceled shows no countdown, even if time is left on it.
 */
export function P2pTransferCountdown({ expiresAt, state }: Transfer) {
  if (!expiresAt || !p2pTransferIsOpen({ state })) return null;
  return <P2pDepositCountdownBadge expiresAt={expiresAt} size="m" />;
}

/**
 * Being shown and being enabled are separate. With a receipt chosen and the state failed, the
 * button is there but disabled; once the state is paid, it is gone. During an upload the state is
 * held open, so the button stays to show its progress.
 */
export function P2pSendButton({ handleSend, isSending, receipt, state }: Transfer) {
  if (!p2pTransferIsOpen({ state })) return null;
  return (
    <ButtonSimple
      disabled={!receipt || state !== 'open'}
      loading={isSending}
      onPress={() => handleSend()}
      testID="P2pSend"
      text={t('p2pExpress.transfer.send')}
    />
  );
}

/**
 * The deposit is the starting point for useP2pTransfer, which reads it again by id if it has one.
 * The kind is worked out by the caller, as the sheet has no settings.
 */
type ConfirmPayload = { deposit: P2pDepositOrder; destinationKind: P2pDestinationKind };

/** Finishes an unconfirmed deposit: resolves once its receipt is sent. */
export function P2pDepositConfirmModal({
  onReject,
  onResolve,
  payload,
}: ModalProps<ConfirmPayload>) {
  const { deposit, destinationKind } = payload;
  // Resolves without a value: the caller already holds the deposit and builds the result screen's
  // params from it. Closing the sheet goes through onReject instead, so the caller can tell the
  // two apart.
  const transfer = useP2pTransfer(deposit, () => onResolve());
  return (
    <Modal isConfirmation onClose={onReject} testID="P2pDepositConfirmModal">
      <Modal.Content>
        <View
          style={{
            alignItems: 'center',
            flexDirection: 'row',
            justifyContent: 'space-between',
            marginBottom: SPACE.s,
          }}
        >
          <Modal.Title style={{ marginBottom: 0 }}>{t('p2pExpress.transfer.title')}</Modal.Title>
          <P2pTransferCountdown {...transfer} />
        </View>
        <P2pTransferDetails kind={destinationKind} transfer={transfer} />
      </Modal.Content>
      <Modal.ButtonContainer>
        <P2pSendButton {...transfer} />
        <Modal.ButtonClose />
      </Modal.ButtonContainer>
    </Modal>
  );
}
