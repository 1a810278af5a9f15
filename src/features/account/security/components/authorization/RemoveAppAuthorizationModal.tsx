/*
 * Asks for confirmation before one application loses its access, then sends the removal request.
 * The token comes in the payload, closing calls onReject, and a finished request calls onResolve.
 */
import type { AppAuthorizationToken } from '#/features/twoFa/core/api/securityContract';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { Modal, ModalConfirm, type ModalProps } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { appAuthorizationRemoveMutation } from '../../core/api/appAuthorizationRemoveMutation';

/** Takes access back from one application. */
export function RemoveAppAuthorizationModal({
  onReject,
  onResolve,
  payload: { token },
}: ModalProps<{ token: AppAuthorizationToken }>) {
  const { t } = useTranslation();
  // The two identifiers go into the request and the name into the title and description.
  const { clientId, clientName, usedId } = token;
  const confirm = async () => {
    // If this rejects, onResolve isn't reached and the error goes to whoever awaits confirm.
    await mutationExecute(appAuthorizationRemoveMutation(), { clientId, usedId });
    onResolve();
  };
  // Title and description are passed as children here, composed from Modal parts, and not as
  // props.
  return (
    <ModalConfirm
      closeText={t('appAuthorization.modal.button.cancel.title')}
      confirmText={t('appAuthorization.modal.button.confirm.title')}
      horizontal
      onClose={onReject}
      onConfirm={confirm}
      testID="RemoveAppAuthorizationModal"
    >
      <Modal.Title>{t('appAuthorization.modal.one.title', { name: clientName })}</Modal.Title>
      <Modal.Text>{t('appAuthorization.modal.one.description', { name: clientName })}</Modal.Text>
    </ModalConfirm>
  );
}
