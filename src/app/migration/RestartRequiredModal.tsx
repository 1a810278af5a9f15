import { ModalConfirm, type ModalProps } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/** Tells that the app has to start anew for its icon to change. */
export function RestartRequiredModal({ onResolve, onReject }: ModalProps) {
  return (
    <ModalConfirm
      confirmTestID="ConfirmChangeIcon/Yes"
      confirmText={t('modal.restartRequired.action')}
      onClose={onReject}
      onConfirm={onResolve}
      testID="RestartRequiredModal"
      text={t('modal.restartRequired.desc')}
      title={t('modal.restartRequired.title')}
    />
  );
}
