/*
 * Joins the sheet's frame and its usual parts into one component. ModalInner supplies movement,
 * closing and contexts; the parts read those contexts, so they belong inside it.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { MODAL_PADDING_TOP } from '../../core/modal/modalConstants';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { Text } from '../text/Text';
import { ModalButtonClose } from './ModalButtonClose';
import { ModalButtonContainer } from './ModalButtonContainer';
import { ModalContent } from './ModalContent';
import { ModalInner, type ModalInnerProps } from './ModalInner';
import { ModalTitle } from './ModalTitle';

/**
 * Leaves out the props for full height and top inset, so these sheets keep ModalInner's defaults.
 */
export type ModalContainerProps = Pick<
  ModalInnerProps,
  | 'accessibilityLabel'
  | 'onClose'
  | 'testID'
  | 'allowToClose'
  | 'enableContentPanningGesture'
  | 'isConfirmation'
  | 'question'
> & { children: ReactNode };

/** The bottom sheet that almost every modal draws itself with; it is as tall as its content. */
function ModalRoot({ children, ...props }: ModalContainerProps) {
  const { frame } = useStyles(sheet);
  return (
    <ModalInner {...props}>
      <View style={frame}>{children}</View>
    </ModalInner>
  );
}

export const Modal = Object.assign(ModalRoot, {
  Content: ModalContent,
  Title: ModalTitle,
  Text,
  ButtonClose: ModalButtonClose,
  ButtonContainer: ModalButtonContainer,
});

/**
 * The top padding equals the height of the drag handle, which is laid over the content. Shrinking
 * lets a scrolling body give way when the sheet reaches its greatest height.
 */
const sheet = Styles.create(({ insets }) => ({
  frame: {
    flexShrink: 1,
    paddingBottom: insets.bottom,
    paddingLeft: insets.left,
    paddingRight: insets.right,
    paddingTop: MODAL_PADDING_TOP,
  },
}));
