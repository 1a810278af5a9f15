import { Children, use, useRef } from 'react';
import type { View } from 'react-native';
import { MAIN_BUTTON } from '#/platform/formMarks';
import { marksJoin } from '#/platform/marksJoin';
import { NO_REPEATS } from '#/platform/touchPause';
import { useTheme } from '../../core/style/StyleScope';
import { Styles } from '../../core/style/Styles';
import { useLiveStyle } from '../../core/style/useLiveStyle';
import { colorResolve } from '../../core/theme/colorResolve';
import type { Color } from '../../core/theme/theme';
import { uiComponentError } from '../../core/uiComponentError';
import { ButtonSizeContext } from '../button/ButtonSizeContext';
import { RemoveInsets, type RemoveInsetsProps } from '../insets/RemoveInsets';
import { useButtonsPause } from '../pressable/useTouchPause';
import { useRefMerged } from '../scroll/useRefMerged';
import { keyboardHeight } from './keyboardHeight';
import { ScreenContext } from './ScreenContext';
import { useScreenActs } from './ScreenPart';

export type ScreenButtonContainerProps = RemoveInsetsProps & {
  backgroundColor?: Color;
  /** In a row, the first child at the right end. */
  horizontal?: boolean;
  /** They confirm, such as a movement of money: nothing is pressed until it can have been read. */
  isConfirmation?: boolean;
  /** The room that they leave free beneath them, unless the keyboard is there. */
  gapBelow?: number;
  /** Names what they do. When that changes, they take no answer for a moment, as when they came. */
  question?: string;
};

/** The buttons at the bottom of a screen. */
export function ScreenButtonContainer({
  backgroundColor,
  children,
  gapBelow = 0,
  horizontal,
  isConfirmation = false,
  question,
  ref,
  style,
  ...props
}: ScreenButtonContainerProps) {
  if (!use(ScreenContext)) throw uiComponentError('Screen', 'ButtonContainer');
  const theme = useTheme();
  const container = useRef<View>(null);
  const refMerged = useRefMerged(container, ref);
  useLiveStyle(container, keyboardHeight, (height) =>
    gapBelow > 0 ? { paddingBottom: height > 0 ? '0' : `${gapBelow}px` } : {},
  );

  const isEmpty = Children.toArray(children).length === 0;
  useButtonsPause(container, { isConfirmation, isEmpty, question });
  useScreenActs(!isEmpty);

  if (isEmpty) return null;
  return (
    <RemoveInsets
      noBottom
      noHorizontal
      replaceWithPadding
      {...props}
      {...marksJoin(MAIN_BUTTON, props, isConfirmation && NO_REPEATS)}
      ref={refMerged}
      style={[
        styles.container,
        horizontal && styles.horizontal,
        { backgroundColor: theme.color.bg },
        backgroundColor && {
          backgroundColor: colorResolve(backgroundColor, theme),
          ...theme.shadow.s,
        },
        style,
      ]}
    >
      <ButtonSizeContext value="l">{children}</ButtonSizeContext>
    </RemoveInsets>
  );
}

const styles = Styles.create({
  container: { borderTopLeftRadius: 16, borderTopRightRadius: 16, gap: 12, paddingTop: 16 },
  horizontal: { flexDirection: 'row-reverse' },
});
