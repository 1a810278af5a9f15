import { authLogoutMutation } from '#/features/auth/core/api/authLogoutMutation';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import {
  ButtonDelete,
  ButtonSimple,
  formErrorReport,
  IconCloseRed,
  Modal,
  type ModalProps,
  Styles,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

/** Asks before it signs the user out; resolves once that has happened. */
export function AccountLogoutModal({ onReject, onResolve }: ModalProps) {
  const { t } = useTranslation();

  const logout = async () => {
    try {
      await mutationExecute(authLogoutMutation(), undefined);
      onResolve();
    } catch (error) {
      formErrorReport(error);
    }
  };

  return (
    <Modal onClose={onReject} testID="AccountLogoutModal">
      <Modal.Content contentContainerStyle={styles.content}>
        <IconCloseRed size={64} />
        <Modal.Title style={styles.title}>{t('account.logout.areYouSure')}</Modal.Title>
      </Modal.Content>
      <Modal.ButtonContainer style={styles.buttons}>
        <ButtonSimple
          autoLoading
          Button={ButtonDelete}
          onPress={logout}
          size="l"
          testID="AccountLogoutModalConfirm"
          text={t('account.logout.title')}
        />
        <Modal.ButtonClose size="l" title={t('deleteAccount.cancel')} />
      </Modal.ButtonContainer>
    </Modal>
  );
}

const styles = Styles.create({
  buttons: { marginTop: 16 },
  content: { alignItems: 'center', gap: 16 },
  title: { textAlign: 'center' },
});
