/*
 * Waits for `twoFaFirstMail`, then asks for both codes in one lazily loaded modal and runs the
 * operation with them. The result of the modal is the result of the operation.
 */
import { modalLazy, modalPresent } from '#/shared/designSystem';
import { twoFaErrorIsEmail, twoFaErrorIsTotp } from './twoFaErrors';
import { twoFaFirstMail } from './twoFaFirstMail';
import { twoFaPerformInModal } from './twoFaPerformInModal';
import type { TwoFaEmailOptions, TwoFaOperation } from './twoFaPerformTypes';

const EmailTotpModal = modalLazy(() =>
  import('#/features/twoFa/components/EmailTotpModal').then((m) => m.EmailTotpModal),
);

export async function twoFaPerformWithEmailTotp<Result>(
  operation: TwoFaOperation<Result>,
  email: TwoFaEmailOptions,
): Promise<Result> {
  const { firstMail } = await twoFaFirstMail(email);
  // Both codes travel in one request, so a refusal of either one counts; testing for one kind
  // alone would leave out a mistyped other.
  const isRetried = (error: unknown) => twoFaErrorIsTotp(error) || twoFaErrorIsEmail(error);
  return twoFaPerformInModal((attempt) =>
    modalPresent(EmailTotpModal, {
      firstMail,
      onResend: email.onResend,
      onSubmit: (twoFa) => attempt(() => operation(twoFa), isRetried),
    }),
  );
}
