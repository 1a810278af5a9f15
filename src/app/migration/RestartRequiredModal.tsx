import { ButtonPrimary, ButtonSimple, Modal, type ModalProps } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

/** Tells that the app has to start anew for its icon to change. */
export function RestartRequiredModal({ onResolve, onReject }: ModalProps) {
  const { t } = useTranslation();
  return (
    <Modal onClose={onReject} testID="RestartRequiredModal">
      <Modal.Content>
        <Modal.Title style={{ marginBottom: 8 }}>{t('modal.restartRequired.title')}</Modal.Title>
        <Modal.Text style={{ marginBottom: 16 }}>{t('modal.restartRequired.desc')}</Modal.Text>
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          Button={ButtonPrimary}
          onPress={() => onResolve()}
          testID="ConfirmChangeIcon/Yes"
          text={t('modal.restartRequired.action')}
        />
        <Modal.ButtonClose />
      </Modal.ButtonContainer>
    </Modal>
  );
}
