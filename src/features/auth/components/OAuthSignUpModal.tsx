import { ModalConfirm, type ModalProps } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

/** Offers to create the account that a provider's user doesn't have yet. */
export function OAuthSignUpModal({ onReject, onResolve }: ModalProps) {
  const { t } = useTranslation();
  return (
    <ModalConfirm
      closeTestID="Close"
      closeText={t('createNewAccount.button.cancel')}
      confirmTestID="Create"
      confirmText={t('createNewAccount.button.create')}
      onClose={onReject}
      onConfirm={onResolve}
      testID="OAuthSignUpModal"
      text={t('createNewAccount.description')}
      title={t('createNewAccount.title')}
    />
  );
}
