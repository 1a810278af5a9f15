import { type StyleProp, View, type ViewStyle } from 'react-native';
import { COLOR_WHITE, colorWithOpacity, Styles } from '#/shared/designSystem';

/** Frosted glass behind a button that lies on a picture. It fills the button, which must clip it. */
export function CryptoCardDashboardHeaderButtonBlur({ style }: { style?: StyleProp<ViewStyle> }) {
  return <View pointerEvents="none" style={[styles.glass, style]} />;
}

const styles = Styles.create({
  glass: {
    ...Styles.absoluteFill,
    backdropFilter: 'blur(16px)',
    backgroundColor: colorWithOpacity(COLOR_WHITE, 0.16),
    zIndex: -1,
  } as object,
});
