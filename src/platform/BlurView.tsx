import { type StyleProp, View, type ViewStyle } from 'react-native';

type BlurViewProps = {
  /** From 0 to 100. */
  intensity: number;
  style?: StyleProp<ViewStyle>;
  tint: 'dark' | 'light';
};

/** Points of blur at the full intensity. */
const RADIUS_MAX = 64;
const TINTS = { dark: '20, 20, 26', light: '250, 250, 252' };
/** With a low intensity glass would be too clear to read on. */
const OPACITY = { base: 0.35, perIntensity: 0.006 };

/** Blurs whatever the page shows beneath it. */
export function BlurView({ intensity, style, tint }: BlurViewProps) {
  const opacity = OPACITY.base + OPACITY.perIntensity * intensity;
  const glass = {
    backdropFilter: `blur(${(RADIUS_MAX * intensity) / 100}px) saturate(160%)`,
    backgroundColor: `rgba(${TINTS[tint]}, ${opacity})`,
  };
  return <View pointerEvents="none" style={[glass as ViewStyle, style]} />;
}
