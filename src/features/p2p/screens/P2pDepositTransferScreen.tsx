import {
  ButtonSecondary,
  ButtonSimple,
  ModalConfirm,
  type ModalProps,
  modalPresent,
  ResultSimple,
  ResultWarning,
  Screen,
  SPACE,
  useAction,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { dateFromSeconds } from '#/shared/time/date';
import { P2pDepositCountdownBadge, P2pStep, P2pStepHeading } from '../components/P2pStepper';
import { P2pSendButton, P2pTransferDetails, useP2pTransfer } from '../components/p2pTransfer';
import { P2pType } from '../core/p2pEnums';
import { p2pCaptureDepositCancel } from '../utils/p2pCapture';
import { p2pPopToBalance, p2pResultParams, useP2pBackButton } from '../utils/p2pNavigation';

/** Resolves when the user leaves. */
function P2pDepositExitModal({ onReject, onResolve }: ModalProps) {
  const { t } = useTranslation();
  return (
    <ModalConfirm
      closeTestID="P2pExitStay"
      closeText={t('p2pExpress.exitModal.stay')}
      confirmTestID="P2pExitLeave"
      confirmText={t('p2pExpress.exitModal.leave')}
      onClose={onReject}
      onConfirm={onResolve}
      testID="P2pDepositExitModal"
    >
      <ResultSimple
        Result={ResultWarning}
        size="l"
        text={t('p2pExpress.exitModal.text')}
        title={t('p2pExpress.exitModal.title')}
      />
    </ModalConfirm>
  );
}

export function P2pDepositTransferScreen() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const { name, params } = useRoute<'P2pDepositTransfer'>();
  const { destinationKind, transaction: order } = params;
  const expiresAt = order.expiresAt ? dateFromSeconds(order.expiresAt) : undefined;
  const transfer = useP2pTransfer(order, expiresAt, () =>
    navigation.replace('P2pResult', p2pResultParams(P2pType.Deposit, order, destinationKind)),
  );

  // The order stays open on the exchange until it expires.
  const leave = useAction(
    async () => {
      if (!transfer.isExpired) await modalPresent(P2pDepositExitModal);
      p2pCaptureDepositCancel(order);
    },
    { onDone: () => p2pPopToBalance(navigation) },
  );
  const handleCancel = () => {
    if (!transfer.isSending) void leave.run();
  };
  useP2pBackButton(handleCancel);

  return (
    <Screen testID={name}>
      <Screen.Content contentContainerStyle={{ gap: SPACE.m }}>
        <P2pStepHeading step={P2pStep.Confirm} title={t('p2pExpress.transfer.title')}>
          {expiresAt && <P2pDepositCountdownBadge expiresAt={expiresAt} size="m" />}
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
          text={t(transfer.isExpired ? 'funds.toBalance' : 'p2pExpress.transfer.leave')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}
