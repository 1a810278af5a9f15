import { authLogoutMutation } from '#/features/auth/core/api/authLogoutMutation';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import {
  ButtonSecondary,
  ButtonSimple,
  type ModalProps,
  ModalResult,
  ResultSuccess,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/**
 * Says whose account a registration's link has opened, until that was read: anybody can send such a
 * link, and who takes the account for their own puts their money into it.
 */
export function AuthRegistrationOpenedModal({ payload, onResolve }: ModalProps<{ email: string }>) {
  // The end of the session closes the modal.
  const logout = useAction(() => mutationExecute(authLogoutMutation(), undefined));
  return (
    <ModalResult
      isConfirmation
      onClose={onResolve}
      testID="AuthRegistrationOpenedModal"
      Result={ResultSuccess}
      text={t('authRegistrationMagicModal.done.text')}
      title={t('authRegistrationMagicModal.done.title', payload)}
    >
      <ButtonSimple
        disabled={logout.isPending}
        onPress={onResolve}
        testID="AuthRegistrationOpenedContinue"
        text={t('authRegistrationMagicModal.done.continue')}
      />
      <ButtonSimple
        Button={ButtonSecondary}
        loading={logout.isPending}
        onPress={logout.run}
        testID="AuthRegistrationOpenedLogOut"
        text={t('authRegistrationMagicModal.done.logOut')}
      />
    </ModalResult>
  );
}
