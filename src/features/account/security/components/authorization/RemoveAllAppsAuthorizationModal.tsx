/*
 * Asks for confirmation and then revokes all application authorizations with one request.
 * Cancelling rejects the modal, and success resolves it.
 */
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { ModalConfirm, type ModalProps } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { appAuthorizationRemoveMutation } from '../../core/api/appAuthorizations';

/** Takes access back from every application. */
export function RemoveAllAppsAuthorizationModal({ onReject, onResolve }: ModalProps) {
  const confirm = async () => {
    // The empty object carries neither clientId nor usedId, which sets this call apart from the
    // removal of a single application. onResolve waits for it to succeed.
    await mutationExecute(appAuthorizationRemoveMutation(), {});
    onResolve();
  };
  return (
    <ModalConfirm
      closeText={t('appAuthorization.modal.button.cancel.title')}
      confirmText={t('appAuthorization.modal.button.confirm.title')}
      horizontal
      onClose={onReject}
      onConfirm={confirm}
      testID="RemoveAllAppsAuthorizationModal"
      text={t('appAuthorization.modal.description')}
      title={t('appAuthorization.modal.title')}
    />
  );
}
