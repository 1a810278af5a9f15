import { ModalConfirm, type ModalProps } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/** Offers to create the account that a provider's user doesn't have yet. */
export function OAuthSignUpModal({ onReject, onResolve }: ModalProps) {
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
