import { View } from 'react-native';
import { SCREEN_TOP_SECTION_PADDING_BOTTOM } from '../../core/style/insets';
import { useTheme } from '../../core/style/StyleScope';
import { Styles } from '../../core/style/Styles';
import { colorResolve } from '../../core/theme/colorResolve';
import type { Color } from '../../core/theme/theme';
import { RemoveInsets, type RemoveInsetsProps } from '../insets/RemoveInsets';

type ScreenSectionProps = RemoveInsetsProps & { backgroundColor?: Color };

/** The top card of a screen, usually the first part of its content. */
export function ScreenTopSection({
  backgroundColor = 'bgLayer1',
  children,
  style,
  ...props
}: ScreenSectionProps) {
  const theme = useTheme();
  const color = colorResolve(backgroundColor, theme);
  return (
    <RemoveInsets
      noHorizontal
      noTop
      replaceWithPadding
      {...props}
      style={[styles.top, { backgroundColor: color, borderColor: color, ...theme.shadow.s }, style]}
    >
      <View pointerEvents="none" style={[styles.aboveTop, { backgroundColor: color }]} />
      {children}
    </RemoveInsets>
  );
}

/** The bottom card of a screen. */
export function ScreenBottomSection({
  backgroundColor = 'bgLayer1',
  children,
  style,
  ...props
}: ScreenSectionProps) {
  const theme = useTheme();
  const color = colorResolve(backgroundColor, theme);
  return (
    <RemoveInsets
      noBottom
      noHorizontal
      replaceWithPadding
      {...props}
      style={[styles.bottom, { backgroundColor: color, ...theme.shadow.s }, style]}
    >
      <View
        pointerEvents="none"
        style={[styles.belowBottom, { boxShadow: `0 ${BEYOND}px ${color}` }]}
      />
      {children}
    </RemoveInsets>
  );
}

/** Points of the card that pulling the content past its end shows, not the screen behind it. */
const BEYOND = 1000;

const styles = Styles.create({
  top: {
    borderBottomLeftRadius: 16,
    borderBottomRightRadius: 16,
    borderWidth: 1,
    paddingBottom: SCREEN_TOP_SECTION_PADDING_BOTTOM,
  },
  aboveTop: { bottom: '100%', height: BEYOND, left: -1, position: 'absolute', right: -1 },
  bottom: { borderTopLeftRadius: 16, borderTopRightRadius: 16, paddingTop: 16 },
  // A shadow, since one can scroll down to whatever else hangs below the content.
  belowBottom: { bottom: 0, height: BEYOND, left: 0, position: 'absolute', right: 0 },
});
