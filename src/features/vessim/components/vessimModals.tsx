/*
 * Holds two small pieces of interface: a button that opens an explanation of the hidden hold, and
 * a modal that turns a press into 'primary' or 'delete'. Neither sends a request; the modal's
 * answer goes back to whoever presented it, and the change is made there.
 */
import { AddressLine } from '#/features/web3/components/AddressLine';
import {
  ButtonDeleteSecondary,
  ButtonInfo,
  ButtonPlainSecondary,
  ButtonSimple,
  Modal,
  type ModalProps,
  modalPresent,
  SPACE,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { InfoModal } from '#/shared/other/components/modal/InfoModal';

/** Explains what hiding the hold does. */
export function HideHoldInfoButton() {
  // The text is looked up during rendering and handed to the modal as its payload. The promise of
  // the modal is discarded, since nothing depends on how it ends.
  const description = t('screen.vessim.create.hide.hold.modal.description');
  return (
    <ButtonInfo
      Button={ButtonPlainSecondary}
      onPress={() => void modalPresent(InfoModal, { description })}
      size="xs"
      testID="Info"
    />
  );
}

/** Asks what is to become of a further address. */
export function VessimAddressModal({
  onReject,
  onResolve,
  payload: { address },
}: ModalProps<{ address: string }, 'delete' | 'primary'>) {
  // Closing goes to onReject, so it never counts as a choice. The two strings passed to onResolve
  // are compared by the caller and must match the union in the props type.
  return (
    <Modal onClose={onReject} testID="VessimAddressModal">
      <Modal.Content>
        <Modal.Title>{t('vessim.address.title')}</Modal.Title>
        <AddressLine address={address} />
        <Modal.Text style={{ marginTop: SPACE.s }}>{t('vessim.address.text')}</Modal.Text>
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          onPress={() => onResolve('primary')}
          testID="VessimAddressPrimary"
          text={t('vessim.address.primary')}
        />
        <ButtonSimple
          Button={ButtonDeleteSecondary}
          onPress={() => onResolve('delete')}
          testID="VessimAddressDelete"
          text={t('vessim.address.delete')}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}
