import { Modal, type ModalContainerProps } from './Modal';

type ModalInfoProps = Pick<ModalContainerProps, 'onClose' | 'testID'> & {
  /** What follows the text. */
  children?: ModalContainerProps['children'];
  closeText?: string;
  text: string;
  title: string;
};

/** Explains something, and can only be closed. */
export function ModalInfo({ children, closeText, text, title, ...props }: ModalInfoProps) {
  return (
    <Modal {...props}>
      <Modal.Content>
        <Modal.Title>{title}</Modal.Title>
        <Modal.Text>{text}</Modal.Text>
        {children}
      </Modal.Content>
      <Modal.ButtonContainer>
        <Modal.ButtonClose title={closeText} />
      </Modal.ButtonContainer>
    </Modal>
  );
}
