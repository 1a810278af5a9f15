/*
 * Waits for `twoFaFirstMail` and then opens a lazily loaded modal whose submit runs the operation
 * with what was entered. The modal gets `firstMail` as a prop, so a rejection of that first step
 * ends the flow before anything opens.
 */
import { modalLazy, modalPresent } from '#/shared/designSystem';
import { twoFaErrorIsEmail } from './twoFaErrors';
import { twoFaFirstMail } from './twoFaFirstMail';
import { twoFaPerformInModal } from './twoFaPerformInModal';
import type { TwoFaEmailOptions, TwoFaOperation } from './twoFaPerformTypes';

const EmailOnlyModal = modalLazy(() =>
  import('#/features/twoFa/components/EmailOnlyModal').then((m) => m.EmailOnlyModal),
);

/** Asks for an e-mail code and nothing else, whatever factors the user has. */
export async function twoFaPerformWithEmailOnly<Result>(
  operation: TwoFaOperation<Result>,
  email: TwoFaEmailOptions,
): Promise<Result> {
  const { firstMail } = await twoFaFirstMail(email);
  return twoFaPerformInModal((attempt) =>
    modalPresent(EmailOnlyModal, {
      firstMail,
      onResend: email.onResend,
      // `twoFaErrorIsEmail` tells `attempt` which failures concern the e-mail code.
      onSubmit: (twoFa) => attempt(() => operation(twoFa), twoFaErrorIsEmail),
    }),
  );
}
