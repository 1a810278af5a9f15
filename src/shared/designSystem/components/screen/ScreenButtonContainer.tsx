import { Children, useContext } from 'react';
import { useAnimatedStyle } from 'react-native-reanimated';
import { useTheme } from '../../core/style/StyleScope';
import { Styles } from '../../core/style/Styles';
import { colorResolve } from '../../core/theme/colorResolve';
import type { Color } from '../../core/theme/theme';
import { uiComponentError } from '../../core/uiComponentError';
import { RemoveInsets, type RemoveInsetsProps } from '../insets/RemoveInsets';
import { ScreenContext } from './ScreenContext';

export type ScreenButtonContainerProps = RemoveInsetsProps & {
  backgroundColor?: Color;
  /** In a row, the first child at the right end. */
  horizontal?: boolean;
};

/** The buttons at the bottom of a screen; they ride above the keyboard. */
export function ScreenButtonContainer({
  backgroundColor,
  children,
  horizontal,
  style,
  ...props
}: ScreenButtonContainerProps) {
  const screen = useContext(ScreenContext);
  if (!screen) {
    throw uiComponentError('Screen', 'ButtonContainer');
  }
  const theme = useTheme();
  const { keyboardOffset } = screen;
  const raised = useAnimatedStyle(() => ({
    transform: [{ translateY: -keyboardOffset.get() }],
  }));

  if (Children.toArray(children).length === 0) {
    return null;
  }
  return (
    <RemoveInsets
      noBottom
      noHorizontal
      replaceWithPadding
      {...props}
      style={[
        styles.container,
        horizontal && styles.horizontal,
        { backgroundColor: theme.color.bg },
        backgroundColor && {
          backgroundColor: colorResolve(backgroundColor, theme),
          ...theme.shadow.s,
        },
        style,
        raised,
      ]}
    >
      {children}
    </RemoveInsets>
  );
}

const styles = Styles.create({
  container: { borderTopLeftRadius: 16, borderTopRightRadius: 16, gap: 12, paddingTop: 16 },
  horizontal: { flexDirection: 'row-reverse' },
});
