import { IconCheck, Modal, type ModalProps, Styles } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

export function TotpEnableSuccessModal({ onResolve }: ModalProps) {
  const { t } = useTranslation();
  return (
    <Modal onClose={onResolve} testID="TotpEnableSuccessModal">
      <Modal.Content contentContainerStyle={styles.content}>
        <IconCheck size={64} />
        <Modal.Title style={styles.text}>{t('twoFa.totp.success.title')}</Modal.Title>
        <Modal.Text style={styles.text}>{t('twoFa.totp.success.text')}</Modal.Text>
      </Modal.Content>
      <Modal.ButtonContainer>
        <Modal.ButtonClose title={t('global.action.understood')} />
      </Modal.ButtonContainer>
    </Modal>
  );
}

const styles = Styles.create({
  content: { alignItems: 'center', gap: 16 },
  text: { textAlign: 'center' },
});
