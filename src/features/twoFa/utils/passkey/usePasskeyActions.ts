/*
 * Gives a screen its passkey actions: adding, renaming and deleting, with the id that is being
 * deleted as state. Adding and deleting run through `useAction` and end in an analytics event for
 * success and failure alike. Deleting first goes through `twoFaPerform`, whose proof is sent along
 * with the request.
 */
import { useState } from 'react';
import { twoFaIsEnrolled } from '#/features/twoFa/core/twoFaIsEnrolled';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useUser } from '#/shared/api/core/session/useUser';
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import { modalPresent, toastSuccessShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { PasskeyRenameModal } from '../../components/passkey/PasskeyRenameModal';
import {
  passkeyDeleteMutation,
  passkeyListQuery,
  passkeyRenameMutation,
} from '../../core/api/passkeys';
import type { TwoFaPayload } from '../../core/TwoFaPayload';
import { passkeyCaptureCreateClick, passkeyCaptureDeleteClick } from '../analytics/passkeyCapture';
import { twoFaPerform } from '../perform/twoFaPerform';
import { twoFaErrorReport } from '../twoFaErrorReport';
import { passkeyCreate } from './passkeyCreate';
import { passkeySignalUnknownCredential } from './passkeySignalUnknownCredential';

async function passkeyDelete(id: string, twoFa: TwoFaPayload): Promise<void> {
  await mutationExecute(passkeyDeleteMutation(), { id, twoFa });
  // Comes after the awaited request, so a refused deletion leaves the phone's passkey alone. A
  // proof by code alone carries no `rpId`, and then the phone isn't told.
  if (twoFa.rpId) void passkeySignalUnknownCredential(twoFa.rpId, id);
}

/** What the user can do with their passkeys. None of it throws. */
export function usePasskeyActions() {
  const navigation = useNavigation();
  const user = useUser().data;
  const passkeys = useQuery(passkeyListQuery()).data;
  const [deletingId, setDeletingId] = useState<string>();

  const { run: handleAddNewPasskey } = useAction(async () => {
    // `passkeyCreate` resolves with null or an error record instead of rejecting, so the event is
    // sent either way.
    if (user) passkeyCaptureCreateClick({ error: await passkeyCreate(user), user });
  });

  const handleRenamePasskey = async ({ id, oldName }: { id: string; oldName: string }) => {
    const onSubmit = (name: string) => mutationExecute(passkeyRenameMutation(), { id, name });
    await modalPresent(PasskeyRenameModal, { oldName, onSubmit }).then(() =>
      toastSuccessShow(t('apiKeyChangeTitle.hasBeenChanged')),
    );
  };

  const { run: onDeletePasskey } = useAction(async (id: string) => {
    // `twoFaPerform` throws a `TypeError` for a user without any factor.
    if (!user || !twoFaIsEnrolled(user)) return;
    setDeletingId(id);
    const { isTwoFactorEnabled } = user;
    // The count is from before the deletion, so 1 means below that the last passkey has just gone.
    // A list that hasn't loaded counts as 0 and doesn't navigate.
    const event = { id, isTwoFactorEnabled, passkeysCount: passkeys?.length ?? 0 };
    try {
      const options = { user, skipPasskeySignal: true };
      await twoFaPerform((twoFa) => passkeyDelete(id, twoFa), options);
      passkeyCaptureDeleteClick({ ...event, error: null });
      toastSuccessShow(t('account.passkey.passkeys.toast.deleted'));
      if (event.passkeysCount === 1) navigation.popTo('Account2FA');
    } catch (error) {
      twoFaErrorReport(error);
      passkeyCaptureDeleteClick({ ...event, error: captureErrorMake(error) });
    }
    // The catch doesn't rethrow, so the id is cleared after a failure or a cancel too.
    setDeletingId(undefined);
  });

  return { deletingId, handleAddNewPasskey, handleRenamePasskey, onDeletePasskey };
}
