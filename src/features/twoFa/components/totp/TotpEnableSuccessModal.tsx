/*
 * Tells the user that the codes are now on. It has no way to reject: closing it resolves, so
 * whoever waits for it goes on in either case.
 */
import { READ_FIRST } from '#/platform/touchPause';
import { IconCheck, Modal, ModalInfo, type ModalProps, Styles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

export function TotpEnableSuccessModal({ onResolve }: ModalProps) {
  return (
    <ModalInfo
      closeText={t('global.action.understood')}
      contentContainerStyle={styles.content}
      onClose={onResolve}
      testID="TotpEnableSuccessModal"
    >
      <IconCheck size={64} />
      <Modal.Title {...READ_FIRST} style={styles.text}>
        {t('twoFa.totp.success.title')}
      </Modal.Title>
      <Modal.Text style={styles.text}>{t('twoFa.totp.success.text')}</Modal.Text>
    </ModalInfo>
  );
}

/**
 * Made without a theme, so it can be used directly, without `useStyles`.
 */
const styles = Styles.create({
  content: { alignItems: 'center', gap: 16 },
  text: { textAlign: 'center' },
});
