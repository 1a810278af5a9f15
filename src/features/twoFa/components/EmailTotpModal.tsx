import type { ModalProps } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { type TwoFaPayload, TwoFaPayloadKind } from '../core/TwoFaPayload';
import { CodeModal } from './CodeModal';

const CODES = { code: '', totp: '' };

export type EmailCodeModalPayload = {
  /** The sending of the code that is asked for; it rejects when there is none to wait for. */
  firstMail?: unknown;
  /** Sends the e-mail again. */
  onResend: () => unknown;
  onSubmit: (twoFa: TwoFaPayload) => Promise<unknown>;
};

/** Asks for a code of the authenticator app and one sent by e-mail. */
export function EmailTotpModal({ payload, ...modal }: ModalProps<EmailCodeModalPayload>) {
  return (
    <CodeModal
      {...modal}
      codes={CODES}
      firstMail={payload.firstMail}
      onResend={payload.onResend}
      onSubmit={({ code, totp }) =>
        payload.onSubmit({ kind: TwoFaPayloadKind.EmailTotp, code, totp })
      }
      testID="EmailTotpModal"
      text={t('twoFa.code.text.emailTotp')}
    />
  );
}
