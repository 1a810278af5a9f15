/*
 * Asks for a confirmation before a provider is disconnected and leaves the disconnecting to
 * whoever presented it: confirming resolves, closing rejects, and providerText is put into the
 * title.
 */
import { ModalConfirm, type ModalProps } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

export function ConfirmDisconnectOAuthModal({
  onReject,
  onResolve,
  payload: { providerText },
}: ModalProps<{ providerText: string }>) {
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
