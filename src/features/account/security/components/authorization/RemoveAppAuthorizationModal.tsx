import type { AppAuthorizationToken } from '#/features/twoFa/core/api/securityContract';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import type { ModalProps } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { appAuthorizationRemoveMutation } from '../../core/api/appAuthorizationRemoveMutation';
import { SecurityConfirm } from '../SecurityConfirm';

/** Takes access back from one application. */
export function RemoveAppAuthorizationModal({
  onReject,
  onResolve,
  payload: { token },
}: ModalProps<{ token: AppAuthorizationToken }>) {
  const { t } = useTranslation();
  const { clientId, clientName, usedId } = token;
  const confirm = async () => {
    await mutationExecute(appAuthorizationRemoveMutation(), { clientId, usedId });
    onResolve();
  };
  return (
    <SecurityConfirm
      cancelTitle={t('appAuthorization.modal.button.cancel.title')}
      confirmTitle={t('appAuthorization.modal.button.confirm.title')}
      onClose={onReject}
      onConfirm={confirm}
      testID="RemoveAppAuthorizationModal"
      text={t('appAuthorization.modal.one.description', { name: clientName })}
      title={t('appAuthorization.modal.one.title', { name: clientName })}
    />
  );
}
