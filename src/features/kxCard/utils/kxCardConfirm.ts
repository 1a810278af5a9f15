import { useTwoFaProtected } from '#/features/account/utils/useTwoFaProtected';
import type { TwoFaPayload } from '#/features/twoFa/core/TwoFaPayload';
import { twoFaErrorIsPasskey, twoFaErrorIsTotp } from '#/features/twoFa/utils/perform/twoFaErrors';
import { twoFaPerformInModal } from '#/features/twoFa/utils/perform/twoFaPerformInModal';
import type { TwoFaUserOptions } from '#/features/twoFa/utils/perform/twoFaPerformTypes';
import { twoFaPerformWithChoice } from '#/features/twoFa/utils/perform/twoFaPerformWithChoice';
import { twoFaPerformWithPasskey } from '#/features/twoFa/utils/perform/twoFaPerformWithPasskey';
import {
  apiErrorHasField,
  apiErrorIsNotFound,
  apiErrorIsRefusal,
} from '#/shared/api/core/error/apiError';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { modalPresent, toastInfoShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import {
  type KxCardConfirmPayload,
  KxCardConfirmTransferModal,
  KxCardConfirmWithdrawModal,
} from '../components/confirmModals';
import { kxCardConfirmDepositMutation, kxCardConfirmWithdrawMutation } from '../core/kxCardApi';

export type KxCardPending = Omit<KxCardConfirmPayload, 'onSubmit'>;

/** A holder without a second factor is told why, and led to set one up. */
export function useKxCardTwoFa() {
  const navigation = useNavigation();
  return useTwoFaProtected(() => {
    toastInfoShow(t('kxCard.needsFactor'));
    navigation.navigate('Account2FA');
  });
}

/** An exchange may refuse a code without naming its field; the transfer still waits for the right one. */
function isCodeWrong(error: unknown): boolean {
  if (!apiErrorIsRefusal(error) || apiErrorIsNotFound(error)) return false;
  return twoFaErrorIsTotp(error) || apiErrorHasField(error, 'otp') || !error.data.errors;
}

/**
 * Confirms a transfer to the card with its code and the user's second factor. The other factor is
 * offered only when the passkey itself has failed: after a lost answer the money may have moved.
 */
export async function kxCardAuth(pending: KxCardPending, { user }: TwoFaUserOptions) {
  const confirm = (twoFa?: TwoFaPayload) =>
    twoFaPerformInModal((attempt) =>
      modalPresent(KxCardConfirmTransferModal, {
        ...pending,
        hasPasskey: !!twoFa,
        onSubmit: (codes) => {
          const proof = { ...codes, id: pending.id, passkey: twoFa?.passkey };
          return attempt(() => mutationExecute(kxCardConfirmDepositMutation(), proof), isCodeWrong);
        },
      }),
    );

  if (!user.isPasskeyEnabled) return confirm();
  try {
    return await twoFaPerformWithPasskey(confirm);
  } catch (error) {
    if (!user.isTwoFactorEnabled || !twoFaErrorIsPasskey(error)) throw error;
    return twoFaPerformWithChoice(confirm, { onOtherMethod: () => confirm() });
  }
}

export function kxCardWithdrawConfirm(pending: KxCardPending) {
  return twoFaPerformInModal((attempt) =>
    modalPresent(KxCardConfirmWithdrawModal, {
      ...pending,
      onSubmit: ({ otp }) =>
        attempt(
          () => mutationExecute(kxCardConfirmWithdrawMutation(), { id: pending.id, otp }),
          isCodeWrong,
        ),
    }),
  );
}
