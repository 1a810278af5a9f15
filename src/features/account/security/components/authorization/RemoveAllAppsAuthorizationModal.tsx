import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import type { ModalProps } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { appAuthorizationRemoveMutation } from '../../core/api/appAuthorizationRemoveMutation';
import { SecurityConfirm } from '../SecurityConfirm';

/** Takes access back from every application. */
export function RemoveAllAppsAuthorizationModal({ onReject, onResolve }: ModalProps) {
  const { t } = useTranslation();
  const confirm = async () => {
    await mutationExecute(appAuthorizationRemoveMutation(), {});
    onResolve();
  };
  return (
    <SecurityConfirm
      cancelTitle={t('appAuthorization.modal.button.cancel.title')}
      confirmTitle={t('appAuthorization.modal.button.confirm.title')}
      onClose={onReject}
      onConfirm={confirm}
      testID="RemoveAllAppsAuthorizationModal"
      text={t('appAuthorization.modal.description')}
      title={t('appAuthorization.modal.title')}
    />
  );
}
