/*
 * Shows a modal whose icon, title, text and second button appear only when the payload asks for
 * them. The first button is there in any case and resolves without a value. Closing the modal
 * rejects, and the second button is the modal's own close button, so it needs no handler here.
 */
import type { StyleProp, TextStyle } from 'react-native';
import {
  ButtonSimple,
  type Color,
  Icon,
  type IconDrawing,
  Modal,
  type ModalProps,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { ModalIconCircle } from './ModalIconCircle';

type CustomInfoModalPayload = {
  title?: string;
  description?: string;
  /**
   * Comes after the modal's own bottom margin of 8, so it can replace it.
   */
  descriptionStyle?: StyleProp<TextStyle>;
  Icon?: IconDrawing;
  /**
   * Left out, the circle takes its own default colour.
   */
  iconBackgroundColor?: Color;
  iconColor?: Color;
  /**
   * Left out, a translated default is shown, as for the other button.
   */
  resolveButtonText?: string;
  rejectButtonText?: string;
  /**
   * Without this, rejectButtonText has no effect.
   */
  showRejectButton?: boolean;
  testID?: string;
};

/** Tells or asks something. Only its first button resolves; anything else counts as a refusal. */
export function CustomInfoModal({
  payload,
  onResolve,
  onReject,
}: ModalProps<CustomInfoModalPayload>) {
  // Renamed because Icon is already the component that draws it.
  const { title, description, descriptionStyle, Icon: Drawing, iconColor } = payload;
  return (
    <Modal onClose={onReject} testID={payload.testID}>
      <Modal.Content>
        {Drawing && (
          <ModalIconCircle backgroundColor={payload.iconBackgroundColor}>
            <Icon Icon={Drawing} color={iconColor} size={48} />
          </ModalIconCircle>
        )}
        {title && <Modal.Title style={{ textAlign: 'center' }}>{title}</Modal.Title>}
        {description && (
          <Modal.Text style={[{ marginBottom: 8 }, descriptionStyle]}>{description}</Modal.Text>
        )}
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          onPress={() => onResolve()}
          testID="Resolve"
          text={payload.resolveButtonText ?? t('global.action.understood')}
        />
        {payload.showRejectButton && (
          <Modal.ButtonClose
            testID="Reject"
            title={payload.rejectButtonText ?? t('global.action.cancel')}
          />
        )}
      </Modal.ButtonContainer>
    </Modal>
  );
}
