/*
 * Asks before the other devices are signed out and runs the mutation when confirmed.
 */
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { ModalConfirm, type ModalProps } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { accountSessionTerminateAllMutation } from '../../core/api/accountSessions';

/** Signs every other device out. It resolves however it is closed. */
export function RemoveAllDevicesModal({ onResolve }: ModalProps) {
  const confirm = async () => {
    // The mutation takes no variables, hence undefined. If it fails, the next line isn't reached
    // and the modal isn't resolved from here.
    await mutationExecute(accountSessionTerminateAllMutation(), undefined);
    onResolve();
  };
  // Closing resolves too, so whoever awaits the modal goes on either way and can't tell from the
  // result whether the devices were signed out.
  return (
    <ModalConfirm
      closeText={t('activeSessions.button.cancel')}
      confirmText={t('activeSessions.button.confirm')}
      horizontal
      onClose={() => onResolve()}
      onConfirm={confirm}
      testID="RemoveAllDevicesModal"
      text={t('activeSessions.modal.removeAllDevices.description')}
      title={t('activeSessions.modal.removeAllDevices.title')}
    />
  );
}
