import { Modal, type ModalProps, SPACE } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

/** Says why the user was signed out by the lock screen. */
export function SessionExpiredModal({ onResolve }: ModalProps) {
  const { t } = useTranslation();
  return (
    <Modal onClose={onResolve} testID="SessionExpiredModal">
      <Modal.Content contentContainerStyle={{ gap: SPACE.s }}>
        <Modal.Title>{t('pin.expired.title')}</Modal.Title>
        <Modal.Text>{t('pin.expired.text')}</Modal.Text>
      </Modal.Content>
      <Modal.ButtonContainer>
        <Modal.ButtonClose title={t('pin.expired.confirm')} />
      </Modal.ButtonContainer>
    </Modal>
  );
}
