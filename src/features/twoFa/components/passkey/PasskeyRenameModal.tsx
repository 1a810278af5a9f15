/*
 * Opens the shared rename dialog with the passkey's present name filled in and passes the new one
 * to the payload's `onSubmit`.
 */
import { type ModalProps, ModalRename } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

type PasskeyRenamePayload = { oldName: string; onSubmit: (name: string) => Promise<unknown> };

/**
 * Given to the input as its `maxLength`, the upper limit for a name.
 */
const NAME_LENGTH_MAX = 64;

export function PasskeyRenameModal({ payload, ...modal }: ModalProps<PasskeyRenamePayload>) {
  return (
    <ModalRename
      {...modal}
      inputTestID="PasskeyName"
      label={t('account.passkey.rename.name')}
      maxLength={NAME_LENGTH_MAX}
      name={payload.oldName}
      onSubmit={payload.onSubmit}
      testID="PasskeyRenameModal"
      title={t('account.passkey.rename.title')}
    />
  );
}
