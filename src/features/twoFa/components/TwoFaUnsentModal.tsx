/*
 * Offers to retry a submission that was already confirmed, and resolves once one goes through.
 */
import { ModalConfirm, type ModalProps } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/** Keeps what a passkey has confirmed until it can be sent. */
export function TwoFaUnsentModal({
  onReject,
  onResolve,
  payload,
}: ModalProps<{ onSubmit: () => Promise<void> }>) {
  return (
    <ModalConfirm
      confirmText={t('global.action.retry')}
      onClose={onReject}
      onConfirm={async () => {
        // Must be awaited before resolving: a rejection skips `onResolve`, so the modal isn't
        // answered as done.
        await payload.onSubmit();
        onResolve();
      }}
      testID="TwoFaUnsentModal"
      text={t('twoFa.unsent.text')}
      title={t('twoFa.unsent.title')}
    />
  );
}
