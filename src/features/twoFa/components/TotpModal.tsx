import type { ModalProps } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { CodeModal } from './CodeModal';

const CODES = { totp: '' };

type TotpModalPayload = { onSubmit: (codes: { totp: string }) => Promise<unknown> };

/** Asks for a code of the authenticator app; stays open while `onSubmit` rejects. */
export function TotpModal({ payload, ...modal }: ModalProps<TotpModalPayload>) {
  return (
    <CodeModal
      {...modal}
      codes={CODES}
      onSubmit={payload.onSubmit}
      testID="TotpModal"
      text={t('twoFa.code.text.totp')}
    />
  );
}
