import { Modal, type ModalProps } from '#/shared/designSystem';

/** Explains both kinds of earn plans, and leads to them. */
export function LiteEarnLandingModal({ onReject }: ModalProps) {
  return (
    <Modal onClose={onReject} testID="LiteEarnLandingModal">
      {null}
    </Modal>
  );
}
