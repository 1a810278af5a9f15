/*
 * A confirmation dialog around the logout request. Confirming runs the mutation and then resolves
 * the modal, while closing it rejects the modal without sending anything.
 */
import { View } from 'react-native';
import { authLogoutMutation } from '#/features/auth/core/api/authLogoutMutation';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import {
  ButtonDelete,
  IconCloseRed,
  Modal,
  ModalConfirm,
  type ModalProps,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/** Asks before it signs the user out; resolves once that has happened. */
export function AccountLogoutModal({ onReject, onResolve }: ModalProps) {
  const logout = async () => {
    // Has to be awaited before `onResolve`: if the request fails, the error goes on to the caller
    // of `onConfirm` and the modal isn't resolved as if the user were signed out.
    await mutationExecute(authLogoutMutation(), undefined);
    onResolve();
  };
  return (
    <ModalConfirm
      Button={ButtonDelete}
      closeText={t('deleteAccount.cancel')}
      confirmTestID="AccountLogoutModalConfirm"
      confirmText={t('account.logout.title')}
      onClose={onReject}
      onConfirm={logout}
      testID="AccountLogoutModal"
    >
      <View style={{ alignItems: 'center', gap: 16 }}>
        <IconCloseRed size={64} />
        <Modal.Title style={{ textAlign: 'center' }}>{t('account.logout.areYouSure')}</Modal.Title>
      </View>
    </ModalConfirm>
  );
}
