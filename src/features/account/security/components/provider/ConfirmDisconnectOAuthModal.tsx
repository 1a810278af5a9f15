import { ModalConfirm, type ModalProps } from '#/shared/designSystem';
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
      text={t('disconnectOAuth.description')}
      title={t('disconnectOAuth.title', { provider: providerText })}
    />
  );
}
