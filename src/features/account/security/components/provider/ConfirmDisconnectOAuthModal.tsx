import { Modal, ModalConfirm, type ModalProps } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

export function ConfirmDisconnectOAuthModal({
  onReject,
  onResolve,
  payload: { providerText },
}: ModalProps<{ providerText: string }>) {
  const { t } = useTranslation();
  return (
    <ModalConfirm
      closeText={t('deleteAccount.cancel')}
      confirmText={t('disconnectOAuth.confirm')}
      onClose={onReject}
      onConfirm={onResolve}
      testID="ConfirmDisconnectOAuthModal"
    >
      <Modal.Title>{t('disconnectOAuth.title', { provider: providerText })}</Modal.Title>
      <Modal.Text>{t('disconnectOAuth.description')}</Modal.Text>
    </ModalConfirm>
  );
}
