/*
 * Shows a result block as the content of a modal, with the caller's children in the modal's button
 * container rather than in the block. Without children that container is left out.
 */
import type { ComponentProps } from 'react';
import { Modal } from '../modal/Modal';
import { ResultSimple, type ResultSimpleProps } from './ResultSimple';

/**
 * The test id is required here and goes to the modal, not to the block.
 */
type ModalResultProps = Pick<ComponentProps<typeof Modal>, 'isConfirmation' | 'onClose'> &
  Omit<ResultSimpleProps, 'testID'> & { testID: string };

/** Tells how something stands, over the buttons that lead on. */
export function ModalResult({
  children,
  isConfirmation,
  onClose,
  testID,
  ...result
}: ModalResultProps) {
  return (
    <Modal isConfirmation={isConfirmation} onClose={onClose} testID={testID}>
      <Modal.Content>
        <ResultSimple {...result} />
      </Modal.Content>
      {children && <Modal.ButtonContainer>{children}</Modal.ButtonContainer>}
    </Modal>
  );
}
