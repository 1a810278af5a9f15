import { modalLazy, modalPresent } from '#/shared/designSystem';
import { twoFaErrorIsEmail, twoFaErrorIsTotp } from './twoFaErrors';
import { twoFaPerformInModal } from './twoFaPerformInModal';
import type { TwoFaEmailOptions, TwoFaOperation } from './twoFaPerformTypes';

const EmailTotpModal = modalLazy(() =>
  import('#/features/twoFa/components/EmailTotpModal').then((m) => m.EmailTotpModal),
);

export function twoFaPerformWithEmailTotp<Result>(
  operation: TwoFaOperation<Result>,
  { onResend, shouldSendInitially = false }: TwoFaEmailOptions,
): Promise<Result> {
  const firstMail = shouldSendInitially ? onResend() : undefined;
  const isRetried = (error: unknown) => twoFaErrorIsTotp(error) || twoFaErrorIsEmail(error);
  return twoFaPerformInModal((attempt) =>
    modalPresent(EmailTotpModal, {
      firstMail,
      onResend,
      onSubmit: (twoFa) => attempt(() => operation(twoFa), isRetried),
    }),
  );
}
