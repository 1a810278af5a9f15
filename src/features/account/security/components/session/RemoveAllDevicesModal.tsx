import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import type { ModalProps } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { accountSessionTerminateAllMutation } from '../../core/api/accountSessionTerminateAllMutation';
import { SecurityConfirm } from '../SecurityConfirm';

/** Signs every other device out. It resolves however it is closed. */
export function RemoveAllDevicesModal({ onResolve }: ModalProps) {
  const { t } = useTranslation();
  const confirm = async () => {
    await mutationExecute(accountSessionTerminateAllMutation(), undefined);
    onResolve();
  };
  return (
    <SecurityConfirm
      cancelTitle={t('activeSessions.button.cancel')}
      confirmTitle={t('activeSessions.button.confirm')}
      onClose={() => onResolve()}
      onConfirm={confirm}
      testID="RemoveAllDevicesModal"
      text={t('activeSessions.modal.removeAllDevices.description')}
      title={t('activeSessions.modal.removeAllDevices.title')}
    />
  );
}
