/*
 * Shows a created deposit order while it waits for the user's transfer, with a countdown, the
 * details, a send button and a way out. `useP2pTransfer` holds the state that all these parts
 * read, and its callback moves on to the result. The leave button and the back action share one
 * handler, which asks for confirmation only while the transfer is open.
 */
import { useAction } from '#/shared/action/useAction';
import {
  ButtonSecondary,
  ButtonSimple,
  ModalConfirmResult,
  type ModalProps,
  modalPresent,
  Screen,
  SPACE,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { AccountGate } from '#/shared/navigation/components/AccountGate';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { P2pStep, P2pStepHeading } from '../components/P2pStepper';
import {
  P2pSendButton,
  P2pTransferCountdown,
  P2pTransferDetails,
  p2pTransferIsOpen,
  useP2pTransfer,
} from '../components/p2pTransfer';
import { P2pType } from '../core/p2pEnums';
import { p2pCaptureDepositCancel } from '../utils/p2pCapture';
import { p2pPopToBalance, p2pResultParams, useP2pBackButton } from '../utils/p2pNavigation';

/** Resolves when the user leaves. */
function P2pDepositExitModal({ onReject, onResolve }: ModalProps) {
  return (
    <ModalConfirmResult
      closeTestID="P2pExitStay"
      closeText={t('p2pExpress.exitModal.stay')}
      confirmTestID="P2pExitLeave"
      confirmText={t('p2pExpress.exitModal.leave')}
      onClose={onReject}
      onConfirm={onResolve}
      testID="P2pDepositExitModal"
      text={t('p2pExpress.exitModal.text')}
      title={t('p2pExpress.exitModal.title')}
    />
  );
}

function P2pDepositTransfer() {
  const navigation = useNavigation();
  const { name, params } = useRoute<'P2pDepositTransfer'>();
  const { destinationKind, transaction } = params;
  // `replace` and not `navigate`, so that going back from the result cannot land on this transfer
  // again. The result is built from the order that the hook hands over, not from the one in the
  // route params.
  const transfer = useP2pTransfer(transaction, (order) =>
    navigation.replace('P2pResult', p2pResultParams(P2pType.Deposit, order, destinationKind)),
  );

  const isOpen = p2pTransferIsOpen(transfer);

  // The order stays open on the exchange until it expires.
  const leave = useAction(
    async () => {
      // Choosing to stay rejects this promise, so neither the capture nor the return to the
      // balance follows. A transfer that is no longer open skips the question.
      if (isOpen) await modalPresent(P2pDepositExitModal);
      p2pCaptureDepositCancel(transfer.order);
    },
    { onDone: () => p2pPopToBalance(navigation) },
  );
  const handleCancel = () => {
    // The button is disabled while sending, but the back action is not, so the handler has to test
    // it as well.
    if (!transfer.isSending) void leave.run();
  };
  useP2pBackButton(handleCancel);

  return (
    <Screen testID={name}>
      <Screen.Content contentContainerStyle={{ gap: SPACE.m }}>
        <P2pStepHeading step={P2pStep.Confirm} title={t('p2pExpress.transfer.title')}>
          <P2pTransferCountdown {...transfer} />
        </P2pStepHeading>
        <P2pTransferDetails kind={destinationKind} transfer={transfer} />
      </Screen.Content>
      <Screen.ButtonContainer>
        <P2pSendButton {...transfer} />
        <ButtonSimple
          Button={ButtonSecondary}
          disabled={transfer.isSending}
          onPress={handleCancel}
          testID="P2pLeave"
          text={t(isOpen ? 'p2pExpress.transfer.leave' : 'funds.toBalance')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/** Only its owner can read whether the order still waits for money. */
export function P2pDepositTransferScreen() {
  // The content is a component of its own so that its hooks, `useP2pTransfer` among them, first
  // run once the gate renders it.
  return <AccountGate>{() => <P2pDepositTransfer />}</AccountGate>;
}
