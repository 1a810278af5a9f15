/*
 * Lets the user set a new PIN for the card named in the route. CryptoCardGate supplies the
 * account, the content component collects the PIN, and the action sends both; success is captured,
 * confirmed by a toast and followed by going back. A failed request goes through changeFail, which
 * always throws, so none of the steps for success run after it.
 */
import { useAction } from '#/shared/action/useAction';
import { CryptoCardPinPatchErrorCode } from '#/shared/api/core/enums/cryptoCardEnums';
import { isApiError } from '#/shared/api/core/error/apiError';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import {
  ModalClosedError,
  ModalConfirmResult,
  type ModalProps,
  modalLazy,
  modalPresent,
  toastSuccessShow,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { cryptoCardPinPatchMutation } from '../core/api/cryptoCardSecrets';
import { cryptoCardCapturePinChange } from '../core/cryptoCardCapture';
import { CryptoCardGate } from '../dashboard/CryptoCardGate';
import { CryptoCardPinScreenContent } from '../ordering/CryptoCardPinScreenContent';

/**
 * The deposit code is imported only when this modal is needed.
 */
const DepositModal = modalLazy(() =>
  import('../deposit/CryptoCardDepositMethodModal').then((m) => m.CryptoCardDepositMethodModal),
);

/** Resolves when the user wants to add money. */
function CryptoCardPinNotEnoughBalanceModal({ onReject, onResolve }: ModalProps) {
  return (
    <ModalConfirmResult
      confirmText={t('cryptoCard.pin.balance.deposit')}
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID="CryptoCardPinNotEnoughBalanceModal"
      text={t('cryptoCard.pin.balance.text')}
      title={t('cryptoCard.pin.balance.title')}
    />
  );
}

function changeFail(error: unknown): never {
  // Captured before the cases part, so a lack of balance is recorded too.
  cryptoCardCapturePinChange({ error: captureErrorMake(error) });
  if (!isApiError(error) || error.data.code !== CryptoCardPinPatchErrorCode.NotEnoughBalance)
    throw error;
  // Not awaited: the action ends at once with the error below, while the modal is still open. The
  // deposit modal follows only if the first one resolves.
  void modalPresent(CryptoCardPinNotEnoughBalanceModal).then(() => modalPresent(DepositModal));
  throw new ModalClosedError();
}

/** Gives a card a new PIN; its fee was accepted before. */
export function CryptoCardPinScreen() {
  const navigation = useNavigation();
  const { cardId } = useRoute<'CryptoCardPin'>().params;
  const change = useAction(
    async (accountId: string, pin: string) => {
      await mutationExecute(cryptoCardPinPatchMutation(), { accountId, cardId, pin }).catch(
        changeFail,
      );
      // A null error records success, and this line is reached only once the mutation has
      // resolved.
      cryptoCardCapturePinChange({ error: null });
      toastSuccessShow(t('cryptoCard.pin.toastSuccess'));
    },
    {
      whereToLook: t('cryptoCard.pin.whereToLook'),
      onDone: navigation.goBack,
      onUnknown: navigation.goBack,
    },
  );
  // The account is known only inside the gate, so it is passed to run with the PIN.
  return (
    <CryptoCardGate>
      {({ accountId }) => (
        <CryptoCardPinScreenContent onSubmit={(pin) => change.run(accountId, pin)} />
      )}
    </CryptoCardGate>
  );
}
