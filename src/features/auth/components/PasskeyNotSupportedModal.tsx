import { IconCloseRed, Modal, type ModalProps, Styles } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

const SYSTEM_VERSION_MIN = 'Android 10';

export function PasskeyNotSupportedModal({ onReject }: ModalProps) {
  const { t } = useTranslation();
  return (
    <Modal onClose={onReject} testID="PasskeyNotSupportedModal">
      <Modal.Content contentContainerStyle={styles.content}>
        <IconCloseRed size={64} />
        <Modal.Title style={[styles.text, { marginTop: 8 }]}>
          {t('account.passkey.notSupportedModal.title')}
        </Modal.Title>
        <Modal.Text style={styles.text}>
          {t('account.passkey.notSupportedModal.description', { version: SYSTEM_VERSION_MIN })}
        </Modal.Text>
      </Modal.Content>
      <Modal.ButtonContainer>
        <Modal.ButtonClose title={t('global.action.cancel')} />
      </Modal.ButtonContainer>
    </Modal>
  );
}

const styles = Styles.create({
  content: { alignItems: 'center', gap: 8, paddingBottom: 8 },
  text: { textAlign: 'center' },
});
