/*
 * Shows a text with an optional icon and title, and passes onResolve as the close handler, so
 * there is no refusal to handle.
 */
import type { StyleProp, TextStyle } from 'react-native';
import {
  type Color,
  Icon,
  type IconDrawing,
  Modal,
  ModalInfo,
  type ModalProps,
  Styles,
} from '#/shared/designSystem';
import { ModalIconCircle } from './ModalIconCircle';

type InfoModalPayload = {
  title?: string;
  description: string;
  descriptionStyle?: StyleProp<TextStyle>;
  Icon?: IconDrawing;
  iconColor?: Color;
};

/** Explains something; it resolves however it is closed. */
export function InfoModal({ payload, onResolve }: ModalProps<InfoModalPayload>) {
  const { title, description, descriptionStyle, Icon: Drawing, iconColor } = payload;
  // Undefined without an icon, which style lists skip: the title and the text are centred only
  // below an icon.
  const belowIcon = Drawing && styles.belowIcon;
  return (
    <ModalInfo onClose={onResolve} testID="InfoModal">
      {Drawing && (
        <ModalIconCircle>
          <Icon Icon={Drawing} color={iconColor} size={48} />
        </ModalIconCircle>
      )}
      {title && <Modal.Title style={belowIcon}>{title}</Modal.Title>}
      <Modal.Text style={[styles.text, belowIcon, descriptionStyle]}>{description}</Modal.Text>
    </ModalInfo>
  );
}

/**
 * Stands below the component that uses it, which is fine as it is read only at render.
 */
const styles = Styles.create({
  text: { marginBottom: 8 },
  belowIcon: { textAlign: 'center' },
});
