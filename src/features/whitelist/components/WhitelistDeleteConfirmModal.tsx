/*
 * Asks for confirmation with the full address and ticker, then deletes the address. Closing the
 * modal rejects it; confirming resolves it once the deletion has succeeded.
 */
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { ButtonDelete, ModalConfirmResult, type ModalProps } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { type WhitelistAddress, whitelistAddressDeleteMutation } from '../core/api/whitelist';

/** Asks before it removes an address. */
export function WhitelistDeleteConfirmModal({
  onReject,
  onResolve,
  payload: { address },
}: ModalProps<{ address: WhitelistAddress }>) {
  // Resolves only after the mutation. If that fails, the error leaves this function through its
  // promise to ModalConfirmResult and onResolve isn't called, so the caller never takes a failed
  // deletion for a done one.
  const remove = async () => {
    await mutationExecute(whitelistAddressDeleteMutation(), address);
    onResolve();
  };
  return (
    <ModalConfirmResult
      action={{ whereToLook: t('whitelist.whereToLook') }}
      Button={ButtonDelete}
      confirmTestID="WhitelistDeleteConfirmModalConfirm"
      confirmText={t('whitelist.remove.button')}
      horizontal
      onClose={onReject}
      onConfirm={remove}
      testID="WhitelistDeleteConfirmModal"
      text={t('whitelist.remove.confirm.text', {
        address: address.address,
        ticker: address.ticker,
      })}
      title={t('whitelist.remove.confirm.title')}
    />
  );
}
