import { Modal, type ModalProps } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

/** Explains why the exchange may close a position that wins. */
export function TradeAdlInfoModal({ onResolve }: ModalProps) {
  const { t } = useTranslation();
  return (
    <Modal onClose={onResolve} testID="TradeAdlInfoModal">
      <Modal.Content>
        <Modal.Title>{t('trade.adl.title')}</Modal.Title>
        <Modal.Text>{t('trade.adl.text')}</Modal.Text>
      </Modal.Content>
      <Modal.ButtonContainer>
        <Modal.ButtonClose />
      </Modal.ButtonContainer>
    </Modal>
  );
}
