import { type ReactNode, use, useRef } from 'react';
import type { StyleProp, View, ViewStyle } from 'react-native';
import { MAIN_BUTTON } from '#/platform/formMarks';
import { ModalConfirmationContext } from '../../store/modal/ModalProviderContext';
import { ButtonSizeContext } from '../button/ButtonSizeContext';
import { RemoveInsets } from '../insets/RemoveInsets';
import { useButtonsPause } from '../pressable/useTouchPause';

type ModalButtonContainerProps = {
  children?: ReactNode;
  /** In a row, the first child at the right end. */
  horizontal?: boolean;
  /** Names what they ask. When that changes, they take no answer for a moment, as when they came. */
  question?: string;
  style?: StyleProp<ViewStyle>;
};

/** The buttons at the bottom of a sheet. */
export function ModalButtonContainer({
  children,
  horizontal,
  question,
  style,
}: ModalButtonContainerProps) {
  const container = useRef<View>(null);
  const isConfirmation = use(ModalConfirmationContext);
  useButtonsPause(container, { isConfirmation, question });
  return (
    <RemoveInsets
      {...MAIN_BUTTON}
      ref={container}
      noBottom
      noHorizontal
      replaceWithPadding
      style={[
        { flexDirection: horizontal ? 'row-reverse' : 'column', gap: 12, paddingTop: 12 },
        style,
      ]}
    >
      <ButtonSizeContext value="l">{children}</ButtonSizeContext>
    </RemoveInsets>
  );
}
