import { ModalInfo, type ModalProps } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/** Says why the user was signed out by the lock screen. */
export function SessionExpiredModal({ onResolve }: ModalProps) {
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
