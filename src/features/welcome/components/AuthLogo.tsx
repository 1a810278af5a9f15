/*
 * Draws the emblem as decoration only: hidden from screen readers and letting touches through.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Styles, SvgBullhead } from '#/shared/designSystem';

const SIZE = 132;
/**
 * A thin light edge shifted up and a softer dark one shifted down give the relief.
 */
const RELIEF =
  'drop-shadow(0 -1px 0.5px rgba(255,255,255,0.45)) drop-shadow(0 3px 4px rgba(0,0,0,0.45))';

/** The app's emblem as if pressed into the backdrop of the sign-in screens. */
export function AuthLogo({ size = SIZE, style }: { size?: number; style?: StyleProp<ViewStyle> }) {
  // The caller's style comes last, so it can override even the filter.
  return (
    <View aria-hidden style={[styles.logo, { filter: RELIEF }, style]}>
      <SvgBullhead
        accentColor="rgba(12,12,30,0.7)"
        height={size}
        mainColor="#2a2f6e"
        width={size}
      />
    </View>
  );
}

const styles = Styles.create({ logo: { alignItems: 'center', pointerEvents: 'none' } });
