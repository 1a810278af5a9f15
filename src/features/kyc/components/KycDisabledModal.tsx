import { Modal, type ModalProps } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

/** Says that a feature isn't open to the user. */
export function KycDisabledModal({ onReject }: ModalProps<{ feature: string }>) {
  const { t } = useTranslation();
  return (
    <Modal onClose={onReject} testID="KycDisabledModal">
      <Modal.Content>
        <Modal.Title>{t('kyc.disabledModal.title')}</Modal.Title>
        <Modal.Text>{t('kyc.disabledModal.text')}</Modal.Text>
      </Modal.Content>
      <Modal.ButtonContainer>
        <Modal.ButtonClose />
      </Modal.ButtonContainer>
    </Modal>
  );
}
