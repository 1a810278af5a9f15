/*
 * Lets the user delete their account, from the row through a confirmation to the final screen.
 * Confirming sends the deletion with two-factor data from inside `authSessionLeave`, then drops
 * the session. There are three ways out: done, possibly done (`isUnsure`), or failed. The first
 * two lead to the `AccountDeleted` screen; a failure shows the exchange's reason if there is one,
 * and is thrown on otherwise.
 */
import Trash from 'lucide-react-native/icons/trash';
import { authSessionLeave } from '#/features/auth/utils/authSessionLeave';
import { twoFaPerformWithEmailLax } from '#/features/twoFa/utils/perform/twoFaPerformWithEmailLax';
import { twoFaEmailFor } from '#/features/twoFa/utils/twoFaEmailSend';
import { twoFaSubmit } from '#/features/twoFa/utils/twoFaSubmit';
import { apiOutcomeIsUnknown, isApiError } from '#/shared/api/core/error/apiError';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { accountDeleteMutation } from '#/shared/api/core/session/accountDeleteMutation';
import { apiSessionDrop, apiSessionInvalidate } from '#/shared/api/core/session/apiSessionChange';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import { useUser } from '#/shared/api/core/session/useUser';
import {
  ButtonDelete,
  IconAlert,
  Modal,
  ModalConfirm,
  ModalInfo,
  type ModalProps,
  modalPresent,
  Styles,
} from '#/shared/designSystem';
import { eventBusEmit } from '#/shared/eventbus/eventBus';
import { t } from '#/shared/localization/t';
import { AccountField } from '../AccountField';
import { AccountSection } from '../AccountSection';

function Warning({ text, title }: { text: string; title: string }) {
  return (
    <>
      <IconAlert size={64} style={styles.icon} />
      <Modal.Title style={styles.text}>{title}</Modal.Title>
      <Modal.Text style={styles.text}>{text}</Modal.Text>
    </>
  );
}

/** The exchange's reason for keeping the account. */
function DeleteAccountErrorModal({ onResolve, payload }: ModalProps<string>) {
  return (
    <ModalInfo
      closeText={t('deleteAccount.cancel')}
      onClose={() => onResolve()}
      testID="DeleteAccountErrorModal"
    >
      <Warning text={payload} title={t('deleteAccount.unableToDelete')} />
    </ModalInfo>
  );
}

/** Shows a refusal that comes with its reason; any other failure is thrown on. */
async function handleDeleteAccountError(error: unknown): Promise<void> {
  // An empty message counts as no reason too, so the modal never opens without a text.
  const reason = isApiError(error) && error.data.notification?.message;
  if (!reason) throw error;
  // Waits until the modal is closed, so the caller rejects the confirmation only after the reason
  // was on screen.
  await modalPresent(DeleteAccountErrorModal, reason);
}

/** Without an answer, it may be done: then nobody is signed in any more. */
async function answerDoWithout(error: unknown): Promise<{ isUnsure: boolean }> {
  // The session is checked only when the outcome is unknown. A truthy result means it still
  // stands, so the error is passed on; a falsy one is taken as a sign that the account is gone.
  if (!apiOutcomeIsUnknown(error) || (await apiSessionInvalidate())) throw error;
  return { isUnsure: true };
}

function accountDelete(user: ApiUser): Promise<{ isUnsure: boolean }> {
  return authSessionLeave(async () => {
    // Both handlers sit in one `then`, so `answerDoWithout` sees failures of the submission alone.
    // The email request is tied to this user's `externalId`.
    const outcome = await twoFaSubmit(() =>
      twoFaPerformWithEmailLax((twoFa) => mutationExecute(accountDeleteMutation(), { twoFa }), {
        user,
        ...twoFaEmailFor({ type: 'delete-account', typeId: user.externalId }),
      }),
    ).then(() => ({ isUnsure: false }), answerDoWithout);
    // Reached for a confirmed and for an unsure deletion, but not after a rethrown error, which
    // leaves the session as it is.
    apiSessionDrop();
    return outcome;
  });
}

function DeleteAccountModal({ onReject, onResolve }: ModalProps) {
  const user = useUser().data;
  const finish = (params: { isUnsure: boolean }) => {
    onResolve();
    // The end of the session has taken this screen away, so the app itself leads on.
    eventBusEmit('navigate', { name: 'AccountDeleted', params });
  };
  // Does nothing until the user is loaded. `finish` and the error handler are alternatives, so an
  // error thrown by `finish` isn't shown as a refusal.
  const confirm = () =>
    user &&
    accountDelete(user).then(finish, async (error) => {
      // Throws again when there is no reason to show; then `onReject` is skipped and the error
      // goes to `ModalConfirm` through the returned promise.
      await handleDeleteAccountError(error);
      onReject();
    });
  return (
    <ModalConfirm
      action={{ whereToLook: t('deleteAccount.whereToLook') }}
      Button={ButtonDelete}
      closeText={t('deleteAccount.cancel')}
      confirmTestID="DeleteAccountConfirm"
      confirmText={t('account.deleteAccount')}
      onClose={onReject}
      onConfirm={confirm}
      testID="DeleteAccountModal"
    >
      <Warning text={t('deleteAccount.text')} title={t('deleteAccount.title')} />
    </ModalConfirm>
  );
}

function accountHandleDeletePress(): void {
  void modalPresent(DeleteAccountModal);
}

export function DeleteAccountSection() {
  return (
    <AccountSection>
      <AccountField
        Icon={Trash}
        isArrowIconHidden
        onPress={accountHandleDeletePress}
        testID="AccountDelete"
        text={t('account.deleteAccount')}
      />
    </AccountSection>
  );
}

const styles = Styles.create({ icon: { alignSelf: 'center' }, text: { textAlign: 'center' } });
