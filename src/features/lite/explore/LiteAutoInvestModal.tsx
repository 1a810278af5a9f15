import { Modal, type ModalProps } from '#/shared/designSystem';

/** Explains auto-invest, and leads to it. */
export function LiteAutoInvestModal({ onReject }: ModalProps) {
  return (
    <Modal onClose={onReject} testID="LiteAutoInvestModal">
      {null}
    </Modal>
  );
}
