import type { ModalProps } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { CodeModal } from './CodeModal';

const CODES = { totp: '' };

type TotpModalPayload = { onSubmit: (codes: { totp: string }) => Promise<unknown> };

/** Asks for a code of the authenticator app; stays open while `onSubmit` rejects. */
export function TotpModal({ payload, ...modal }: ModalProps<TotpModalPayload>) {
  const { t } = useTranslation();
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
