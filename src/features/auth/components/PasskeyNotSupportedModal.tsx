/*
 * Explains that passkeys need a newer system and names the version. Closing the modal rejects it
 * and nothing here resolves it, so a caller that waits for it has to expect the rejection.
 */
import { IconCloseRed, Modal, ModalInfo, type ModalProps, Styles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/**
 * Goes into the translated description as it stands, the same in each language.
 */
const SYSTEM_VERSION_MIN = 'Android 10';

export function PasskeyNotSupportedModal({ onReject }: ModalProps) {
  return (
    <ModalInfo
      closeText={t('global.action.cancel')}
      contentContainerStyle={styles.content}
      onClose={onReject}
      testID="PasskeyNotSupportedModal"
    >
      <IconCloseRed size={64} />
      <Modal.Title style={[styles.text, { marginTop: 8 }]}>
        {t('account.passkey.notSupportedModal.title')}
      </Modal.Title>
      <Modal.Text style={styles.text}>
        {t('account.passkey.notSupportedModal.description', { version: SYSTEM_VERSION_MIN })}
      </Modal.Text>
    </ModalInfo>
  );
}

const styles = Styles.create({
  content: { alignItems: 'center', gap: 8, paddingBottom: 8 },
  text: { textAlign: 'center' },
});
