import { ModalInfo, type ModalProps } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

/** Says why the user was signed out by the lock screen. */
export function SessionExpiredModal({ onResolve }: ModalProps) {
  const { t } = useTranslation();
  return (
    <ModalInfo
      onClose={onResolve}
      testID="SessionExpiredModal"
      closeText={t('pin.expired.confirm')}
      text={t('pin.expired.text')}
      title={t('pin.expired.title')}
    />
  );
}
