import { modalLazy, modalPresent } from '#/shared/designSystem';
import { twoFaErrorIsEmail } from './twoFaErrors';
import { twoFaPerformInModal } from './twoFaPerformInModal';
import type { TwoFaEmailOptions, TwoFaOperation } from './twoFaPerformTypes';

const EmailOnlyModal = modalLazy(() =>
  import('#/features/twoFa/components/EmailOnlyModal').then((m) => m.EmailOnlyModal),
);

/** Asks for an e-mail code and nothing else, whatever factors the user has. */
export function twoFaPerformWithEmailOnly<Result>(
  operation: TwoFaOperation<Result>,
  { onResend, shouldSendInitially = false }: TwoFaEmailOptions,
): Promise<Result> {
  const firstMail = shouldSendInitially ? onResend() : undefined;
  return twoFaPerformInModal((attempt) =>
    modalPresent(EmailOnlyModal, {
      firstMail,
      onResend,
      onSubmit: (twoFa) => attempt(() => operation(twoFa), twoFaErrorIsEmail),
    }),
  );
}
