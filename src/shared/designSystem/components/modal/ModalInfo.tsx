/*
 * Lays out a notice from optional title, text and children above a single close button, and hands
 * closing and the other sheet props on to Modal.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { Modal, type ModalContainerProps } from './Modal';

type ModalInfoProps = Omit<ModalContainerProps, 'children'> & {
  /** What follows the text. */
  children?: ModalContainerProps['children'];
  closeText?: string;
  contentContainerStyle?: StyleProp<ViewStyle>;
  text?: string;
  title?: string;
};

/** Shows something, and can only be closed. */
export function ModalInfo({
  children,
  closeText,
  contentContainerStyle,
  text,
  title,
  ...props
}: ModalInfoProps) {
  // Only undefined leaves out a title or text; an empty string still draws its element. Without
  // closeText, the button falls back to its own label.
  return (
    <Modal {...props}>
      <Modal.Content contentContainerStyle={contentContainerStyle}>
        {title !== undefined && <Modal.Title>{title}</Modal.Title>}
        {text !== undefined && <Modal.Text>{text}</Modal.Text>}
        {children}
      </Modal.Content>
      <Modal.ButtonContainer>
        <Modal.ButtonClose title={closeText} />
      </Modal.ButtonContainer>
    </Modal>
  );
}
