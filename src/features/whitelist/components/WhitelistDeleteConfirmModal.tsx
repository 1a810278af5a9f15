import { useState } from 'react';
import type { WhitelistAddress } from '#/features/twoFa/core/api/securityContract';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import {
  ButtonDelete,
  ButtonSimple,
  formErrorReport,
  Modal,
  type ModalProps,
  ResultSimple,
  ResultWarning,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { whitelistAddressDeleteMutation } from '../core/api/whitelistAddressDeleteMutation';

/** Asks before it removes an address. */
export function WhitelistDeleteConfirmModal({
  onReject,
  onResolve,
  payload: { address },
}: ModalProps<{ address: WhitelistAddress }>) {
  const { t } = useTranslation();
  const [isRemoving, setIsRemoving] = useState(false);

  const remove = async () => {
    setIsRemoving(true);
    try {
      await mutationExecute(whitelistAddressDeleteMutation(), address);
      // The loader stays until the modal has left.
      onResolve();
    } catch (error) {
      formErrorReport(error);
      setIsRemoving(false);
    }
  };

  return (
    <Modal allowToClose={!isRemoving} onClose={onReject} testID="WhitelistDeleteConfirmModal">
      <Modal.Content>
        <ResultSimple
          Result={ResultWarning}
          size="l"
          text={t('whitelist.remove.confirm.text', {
            address: address.address,
            ticker: address.ticker,
          })}
          title={t('whitelist.remove.confirm.title')}
        />
      </Modal.Content>
      <Modal.ButtonContainer horizontal>
        <ButtonSimple
          Button={ButtonDelete}
          loading={isRemoving}
          onPress={remove}
          style={{ flex: 1 }}
          testID="WhitelistDeleteConfirmModalConfirm"
          text={t('whitelist.remove.button')}
        />
        <Modal.ButtonClose disabled={isRemoving} style={{ flex: 1 }} />
      </Modal.ButtonContainer>
    </Modal>
  );
}
