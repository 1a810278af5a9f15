import { ModalClosedError, modalLazy, modalPresent } from '#/shared/designSystem';
import type { PasskeyOptions } from '../passkey/passkeyAuthenticate';
import { twoFaErrorShowToast } from './twoFaErrorShowToast';
import { twoFaPerformInModal } from './twoFaPerformInModal';
import type { TwoFaOperation } from './twoFaPerformTypes';
import { twoFaPerformWithPasskey } from './twoFaPerformWithPasskey';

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
