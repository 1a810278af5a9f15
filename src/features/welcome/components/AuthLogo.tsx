import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Styles } from '#/shared/designSystem';
import { SvgBullhead } from '#/shared/designSystem/components/illustration/SvgBullhead';

const SIZE = 132;
const RELIEF = 'drop-shadow(0 1.5px 0 rgba(255,255,255,0.16)) drop-shadow(0 -1.5px 1px rgba(0,0,0,0.5))';

/** The app's emblem as if pressed into the backdrop of the sign-in screens. */
export function AuthLogo({ size = SIZE, style }: { size?: number; style?: StyleProp<ViewStyle> }) {
  return (
    <View
      aria-hidden
      style={[styles.logo, { filter: RELIEF } as ViewStyle, style]}
    >
      <SvgBullhead
        accentColor="rgba(255,255,255,0.05)"
        height={size}
        mainColor="rgba(9,9,20,0.55)"
        width={size}
      />
    </View>
  );
}

const styles = Styles.create({ logo: { alignItems: 'center', pointerEvents: 'none' } });
