/*
 * Confirms and then carries out the end of the current session: closing rejects, and confirming
 * resolves once the mutation is through.
 */
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { Modal, ModalConfirm, type ModalProps } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { accountSessionTerminateMutation } from '../../core/api/accountSessionTerminateMutation';

/** Asks before it signs this device out. */
export function SessionEndModal({
  onReject,
  onResolve,
  payload: { id },
}: ModalProps<{ id: string }>) {
  const { t } = useTranslation();
  const confirm = async () => {
    // isCurrent is fixed to true because the modal is meant for this device alone. It makes the
    // mutation wait for the refreshed settings, so onResolve comes after them; with false the
    // mutation would refresh the session list instead.
    await mutationExecute(accountSessionTerminateMutation(), { id, isCurrent: true });
    onResolve();
  };
  return (
    <ModalConfirm
      closeText={t('activeSessions.button.cancel')}
      confirmText={t('activeSessions.button.logOut')}
      horizontal
      onClose={onReject}
      onConfirm={confirm}
      testID="SessionEndModal"
    >
      <Modal.Title>{t('activeSessions.modal.end.title')}</Modal.Title>
      <Modal.Text>{t('activeSessions.modal.end.description')}</Modal.Text>
    </ModalConfirm>
  );
}
