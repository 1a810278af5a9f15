// Paying a deposit's seller: on the transfer screen, or later in a sheet.
import FileCheck from 'lucide-react-native/icons/file-check';
import Paperclip from 'lucide-react-native/icons/paperclip';
import { useState } from 'react';
import { View } from 'react-native';
import { DepositCopyItem } from '#/features/deposit/components/fiat/DepositCopyItem';
import { filePick, type PickedFile } from '#/platform/filePick';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import {
  ButtonPrimary,
  ButtonSimple,
  IconFramed,
  Modal,
  type ModalProps,
  ResultSimple,
  ResultWarning,
  Row,
  RowSimple,
  SPACE,
  Text,
  useAction,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useDurationUntil } from '#/shared/time/useDurationUntil';
import { type P2pDepositOrder, p2pReceiptUploadMutation } from '../core/api/p2pOperations';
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

export function useP2pTransfer(
  order: P2pDepositOrder,
  expiresAt: Date | undefined,
  onSent: () => void,
) {
  const { t } = useTranslation();
  const [receipt, setReceipt] = useState<PickedFile>();
  const [error, setError] = useState<P2pReceiptError>();
  const timeLeft = useDurationUntil(expiresAt);

  const pick = async () => {
    const file = await filePick(P2P_RECEIPT_MIME_TYPES);
    if (!file) return;
    const fault = p2pReceiptValidate(file);
    setError(fault);
    if (!fault) setReceipt(file);
  };
  const { isPending, run } = useAction(
    async () =>
      !!receipt &&
      !!order.hash &&
      p2pReceiptSend({
        file: receipt,
        hash: order.hash,
        order,
        t,
        upload: (upload) => mutationExecute(p2pReceiptUploadMutation(), upload),
      }),
    { onDone: (isSent) => isSent && onSent() },
  );
  // A receipt that is on its way may still be in time.
  const isExpired = !!expiresAt && timeLeft <= 0 && !isPending;
  return { error, handleSend: run, isExpired, isSending: isPending, order, pick, receipt };
}

type Transfer = ReturnType<typeof useP2pTransfer>;

function ReceiptPicker({ error, isSending, pick, receipt }: Transfer) {
  const { t } = useTranslation();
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
          {p2pReceiptErrorText(error, t)}
        </Text>
      )}
    </View>
  );
}

/** Where and how much to pay, and the receipt; nothing to pay to once the time is up. */
export function P2pTransferDetails({
  kind,
  transfer,
}: {
  kind: P2pDestinationKind;
  transfer: Transfer;
}) {
  const { t } = useTranslation();
  const { amount, baseAmount, currencyFrom, currencyTo, recipientName, requisite } = transfer.order;
  if (transfer.isExpired) {
    return (
      <ResultSimple
        Result={ResultWarning}
        style={{ paddingVertical: SPACE.xxl }}
        testID="P2pExpired"
        text={t('p2pExpress.transfer.expired.text')}
        title={t('p2pExpress.transfer.expired.title')}
      />
    );
  }
  return (
    <View style={{ gap: SPACE.l }}>
      <Text>{p2pTransferRecipientInfo(kind, currencyFrom, t)}</Text>
      <Row.Container borderColor="border">
        <DepositCopyItem
          testID="P2pTransfer/requisite"
          text={p2pRequisiteFormat(requisite, kind)}
          title={p2pTransferRecipientTitle(kind, t)}
          value={requisite}
        />
        <DepositCopyItem title={t('p2pExpress.confirm.recipient')} value={recipientName} />
        <DepositCopyItem
          testID="P2pTransfer/amount"
          text={p2pAmountFormat(baseAmount, currencyFrom)}
          title={p2pTransferAmountTitle(kind, t)}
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

export function P2pSendButton({ handleSend, isExpired, isSending, receipt }: Transfer) {
  const { t } = useTranslation();
  if (isExpired) return null;
  return (
    <ButtonSimple
      Button={ButtonPrimary}
      disabled={!receipt}
      loading={isSending}
      onPress={() => handleSend()}
      testID="P2pSend"
      text={t('p2pExpress.transfer.send')}
    />
  );
}

type ConfirmPayload = {
  deposit: P2pDepositOrder;
  destinationKind: P2pDestinationKind;
  expiresAt?: Date;
};

/** Finishes an unconfirmed deposit: resolves once its receipt is sent. */
export function P2pDepositConfirmModal({
  onReject,
  onResolve,
  payload,
}: ModalProps<ConfirmPayload>) {
  const { t } = useTranslation();
  const { deposit, destinationKind, expiresAt } = payload;
  const transfer = useP2pTransfer(deposit, expiresAt, () => onResolve());
  return (
    <Modal
      allowToClose={!transfer.isSending}
      isConfirmation
      onClose={onReject}
      testID="P2pDepositConfirmModal"
    >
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
          {expiresAt && <P2pDepositCountdownBadge expiresAt={expiresAt} size="m" />}
        </View>
        <P2pTransferDetails kind={destinationKind} transfer={transfer} />
      </Modal.Content>
      <Modal.ButtonContainer>
        <P2pSendButton {...transfer} />
        <Modal.ButtonClose disabled={transfer.isSending} />
      </Modal.ButtonContainer>
    </Modal>
  );
}
