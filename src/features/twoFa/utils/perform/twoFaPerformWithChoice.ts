import { apiErrorShowToast } from '#/shared/api/core/error/apiErrorShowToast';
import { ModalClosedError, modalLazy, modalPresent, toastErrorShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { PasskeyError } from '../passkey/PasskeyError';
import type { PasskeyOptions } from '../passkey/passkeyAuthenticate';
import { twoFaErrorIsPasskey, twoFaErrorIsTotp } from './twoFaErrors';
import { twoFaPerformInModal } from './twoFaPerformInModal';
import type { TwoFaOperation } from './twoFaPerformTypes';
import { twoFaPerformWithPasskey } from './twoFaPerformWithPasskey';

/** Shows an error of the factor itself. True when the user may try again. */
function twoFaErrorShowToast(error: unknown): boolean {
  if (error instanceof PasskeyError) {
    if (!error.isUserCancelled()) toastErrorShow(t(error.message));
    return true;
  }
  if (!twoFaErrorIsPasskey(error) && !twoFaErrorIsTotp(error)) return false;
  apiErrorShowToast(error);
  return true;
}

const TwoFaModal = modalLazy(() =>
  import('#/features/twoFa/components/TwoFaModal').then((m) => m.TwoFaModal),
);

type ChoiceOptions<Result> = PasskeyOptions & { onOtherMethod: () => Promise<Result> };

/** After a passkey has failed: lets the user try it again or answer in another way. */
export function twoFaPerformWithChoice<Result>(
  operation: TwoFaOperation<Result>,
  { onOtherMethod, skipPasskeySignal }: ChoiceOptions<Result>,
): Promise<Result> {
  return twoFaPerformInModal((attempt) =>
    modalPresent(TwoFaModal, {
      handlePasskey: () =>
        attempt(
          () => twoFaPerformWithPasskey(operation, { skipPasskeySignal }),
          twoFaErrorShowToast,
        ),
      handleTotp: () => attempt(onOtherMethod, (error) => error instanceof ModalClosedError),
    }),
  );
}
