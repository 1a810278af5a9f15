import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import type { ModalProps } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { accountSessionTerminateMutation } from '../../core/api/accountSessionTerminateMutation';
import { SecurityConfirm } from '../SecurityConfirm';

/** Asks before it signs this device out. */
export function SessionEndModal({
  onReject,
  onResolve,
  payload: { id },
}: ModalProps<{ id: string }>) {
  const { t } = useTranslation();
  const confirm = async () => {
    await mutationExecute(accountSessionTerminateMutation(), { id, isCurrent: true });
    onResolve();
  };
  return (
    <SecurityConfirm
      cancelTitle={t('activeSessions.button.cancel')}
      confirmTitle={t('activeSessions.button.logOut')}
      onClose={onReject}
      onConfirm={confirm}
      testID="SessionEndModal"
      text={t('activeSessions.modal.end.description')}
      title={t('activeSessions.modal.end.title')}
    />
  );
}
