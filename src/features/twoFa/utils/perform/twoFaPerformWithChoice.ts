import { actionErrorReport } from '#/shared/action/actionErrorReport';
import { apiAnswerIsLost, apiOutcomeIsUnknown } from '#/shared/api/core/error/apiError';
import { apiErrorShowToast } from '#/shared/api/core/error/apiErrorShowToast';
import { ModalClosedError, modalLazy, modalPresent, toastErrorShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { PasskeyError } from '../passkey/PasskeyError';
import type { PasskeyOptions } from '../passkey/passkeyAuthenticate';
import { twoFaErrorIsPasskey, twoFaErrorIsTotp, twoFaErrorIsUnsent } from './twoFaErrors';
import { twoFaPerformInModal } from './twoFaPerformInModal';
import type { TwoFaOperation } from './twoFaPerformTypes';
import { twoFaPerformWithPasskey } from './twoFaPerformWithPasskey';

/** Nothing has been done: no challenge came, or the operation hasn't left. */
function isUndone(error: unknown): boolean {
  return twoFaErrorIsUnsent(error) || (apiAnswerIsLost(error) && !apiOutcomeIsUnknown(error));
}

/** Shows an error of the factor itself, or of the line to the exchange. True when the user may try again. */
function twoFaErrorShowToast(error: unknown): boolean {
  if (isUndone(error)) {
    actionErrorReport(error);
    return true;
  }
  if (error instanceof PasskeyError) {
    if (!error.isUserCancelled()) toastErrorShow(t(error.message));
    return true;
  }
  if (!twoFaErrorIsPasskey(error) && !twoFaErrorIsTotp(error)) return false;
  apiErrorShowToast(error);
  return true;
}

/** The user is back from a sheet above this one. */
const isClosed = (error: unknown) => error instanceof ModalClosedError;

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
          (error) => isClosed(error) || twoFaErrorShowToast(error),
        ),
      handleTotp: () => attempt(onOtherMethod, isClosed),
    }),
  );
}
