/*
 * Promotes quick transfer with an animated card, a short text and a button to its main screen. The
 * button captures the press, resolves the modal and then navigates, while closing rejects it.
 */
import { ButtonSimple, Modal, type ModalProps } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { quickTransferCaptureCodesQuickSend } from '../utils/quickTransferCapture';
import { QuickTransferGradientAndRive } from './QuickTransferGradientAndRive';

/** Tells users of codes that there is a shorter way. */
export function QuickTransferPromoModal({ onReject, onResolve }: ModalProps) {
  const navigation = useNavigation();
  const open = () => {
    // Called from this button alone: closing the modal goes through `onReject` and isn't captured
    // here.
    quickTransferCaptureCodesQuickSend();
    onResolve();
    // Goes straight to the main screen, without reading or setting the landing flag that
    // `useQuickTransferNavigation` keeps, so a later press there may still open the landing.
    navigation.navigate('QuickTransferMain');
  };
  return (
    <Modal onClose={onReject} testID="QuickTransferPromoModal">
      <Modal.Content>
        <QuickTransferGradientAndRive name="quick_transfer_shake_send" />
        <Modal.Title>{t('quickTransfer.promo.title')}</Modal.Title>
        <Modal.Text>{t('quickTransfer.promo.text')}</Modal.Text>
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          onPress={open}
          testID="QuickTransferPromoOpen"
          text={t('quickTransfer.promo.button')}
        />
        <Modal.ButtonClose />
      </Modal.ButtonContainer>
    </Modal>
  );
}
