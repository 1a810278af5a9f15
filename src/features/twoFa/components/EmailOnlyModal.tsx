/*
 * Binds `CodeModal` to a single e-mailed code and tags the answer as `EmailOnly` before handing it
 * to the payload's `onSubmit`.
 */
import type { ModalProps } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { TwoFaPayloadKind } from '../core/TwoFaPayload';
import { CodeModal } from './CodeModal';
import type { EmailCodeModalPayload } from './EmailTotpModal';

/**
 * Its key is the name under which `onSubmit` below receives the typed code.
 */
const CODES = { code: '' };

/** Asks for a code sent by e-mail. */
export function EmailOnlyModal({ payload, ...modal }: ModalProps<EmailCodeModalPayload>) {
  return (
    <CodeModal
      {...modal}
      codes={CODES}
      firstMail={payload.firstMail}
      onResend={payload.onResend}
      onSubmit={({ code }) => payload.onSubmit({ kind: TwoFaPayloadKind.EmailOnly, code })}
      testID="EmailOnlyModal"
      text={t('twoFa.code.text.emailOnly')}
    />
  );
}
