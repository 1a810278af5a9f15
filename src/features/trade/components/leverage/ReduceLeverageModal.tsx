/*
 * Shows a warning whose confirm button resolves the modal, while closing it rejects, so code that
 * awaits it goes on only after a confirmation.
 */
import { IconAlert, Modal, ModalConfirm, type ModalProps, Styles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/** Asks before the leverage is lowered; only its own button resolves it. */
export function ReduceLeverageModal({ onReject, onResolve }: ModalProps) {
  // onConfirm is wrapped so that no argument of the press, such as an event, becomes the modal's
  // result.
  return (
    <ModalConfirm
      closeText={t('modal.reduceLeverage.cancel')}
      confirmTestID="ReduceLeverage/Confirm"
      confirmText={t('modal.reduceLeverage.confirm')}
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID="ReduceLeverageModal"
    >
      <IconAlert size={64} style={styles.icon} />
      <Modal.Title style={styles.text}>{t('modal.reduceLeverage.title')}</Modal.Title>
      <Modal.Text style={styles.text}>{t('modal.reduceLeverage.description')}</Modal.Text>
    </ModalConfirm>
  );
}

const styles = Styles.create({ icon: { alignSelf: 'center' }, text: { textAlign: 'center' } });
