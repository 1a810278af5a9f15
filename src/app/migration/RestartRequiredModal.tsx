import { ModalConfirm, type ModalProps } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

/** Tells that the app has to start anew for its icon to change. */
export function RestartRequiredModal({ onResolve, onReject }: ModalProps) {
  const { t } = useTranslation();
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
