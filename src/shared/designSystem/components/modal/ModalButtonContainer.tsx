import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { ButtonSizeContext } from '../button/ButtonSizeContext';
import { RemoveInsets } from '../insets/RemoveInsets';

type ModalButtonContainerProps = {
  children?: ReactNode;
  /** In a row, the first child at the right end. */
  horizontal?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** The buttons at the bottom of a sheet. */
export function ModalButtonContainer({ children, horizontal, style }: ModalButtonContainerProps) {
  return (
    <RemoveInsets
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
