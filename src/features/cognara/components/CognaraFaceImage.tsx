/*
 * Draws the assistant's face as an SVG whose expression and colour depend on the `CognaraFace`
 * value. Two tables supply the features and the tone, while the head, antenna and halo are the
 * same for all faces. `CognaraFaceThinking` reuses the default face and adds a rocking animation.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import Svg, { Circle, Path, Rect } from 'react-native-svg';
import { reducedMotion } from '#/platform/reducedMotion';
import { motion, Styles, type ThemeColorName, useTheme } from '#/shared/designSystem';
import { CognaraFace } from '../core/cognaraConstants';

/** Eyes and mouth, on a square of 48. */
const FEATURES: Record<CognaraFace, string> = {
  [CognaraFace.Default]: 'M18.5 20v3.5M29.5 20v3.5M19.5 29q4.5 3.5 9 0',
  [CognaraFace.Empty]: 'M18.5 21.5v1.5M29.5 21.5v1.5M21 30h6',
  [CognaraFace.NoSignals]: 'M16.5 22.5h4M27.5 22.5h4M19 30.5q2.5-2.5 5 0t5 0',
  [CognaraFace.Stopped]: 'M16 22q2.5 2.5 5 0M27 22q2.5 2.5 5 0M22 30.5h4',
  [CognaraFace.Warning]: 'M18.5 19.5v4M29.5 19.5v4M20 31.5q4-3.5 8 0',
};

/**
 * As with the features, `Record` over the enum makes the compiler demand an entry here for each
 * face that is added.
 */
const TONES: Record<CognaraFace, ThemeColorName> = {
  [CognaraFace.Default]: 'accentBlue',
  [CognaraFace.Empty]: 'accentBlue',
  [CognaraFace.NoSignals]: 'accentOrange',
  [CognaraFace.Stopped]: 'accentGrey',
  [CognaraFace.Warning]: 'accentOrange',
};

type CognaraFaceImageProps = { face: CognaraFace; size: number; style?: StyleProp<ViewStyle> };

/**
 * All coordinates refer to the 48 by 48 view box and scale with `size`: at 24, everything is drawn
 * at half scale, strokes included. Later shapes cover earlier ones, so the eyes and mouth have to
 * come after the head. The view is hidden from screen readers, so any meaning the face carries
 * must also be given in text.
 */
export function CognaraFaceImage({ face, size, style }: CognaraFaceImageProps) {
  const { color } = useTheme();
  const tone = color[TONES[face]];
  return (
    <View aria-hidden style={[{ height: size, width: size }, style]}>
      <Svg fill="none" height={size} viewBox="0 0 48 48" width={size}>
        <Circle cx={24} cy={24} fill={tone} opacity={0.16} r={24} />
        <Rect fill={tone} height={26} rx={11} width={32} x={8} y={12} />
        <Path d="M24 12V8" stroke={tone} strokeWidth={2} />
        <Circle cx={24} cy={7} fill={tone} r={2.2} />
        <Path
          d={FEATURES[face]}
          stroke={color.accentWhite}
          strokeLinecap="round"
          strokeWidth={2.4}
        />
      </Svg>
    </View>
  );
}

/** The assistant at work. */
export function CognaraFaceThinking({ size }: { size: number }) {
  // With reduced motion the style becomes `false`, which React Native ignores in a style array,
  // and the face stays still.
  return (
    <CognaraFaceImage
      face={CognaraFace.Default}
      size={size}
      style={!reducedMotion() && styles.thinking}
    />
  );
}

/**
 * `alternate` plays every second run backwards, so the face swings back without a jump. One way
 * takes 650 ms and a full swing 1.3 seconds. The shrink to 0.92 belongs to the end frame alone, so
 * the face grows back on its return.
 */
const styles = Styles.create({
  thinking: motion({
    animationKeyframes: {
      from: { transform: 'rotate(-7deg)' },
      to: { transform: 'rotate(7deg) scale(0.92)' },
    },
    animationDirection: 'alternate',
    animationDuration: '650ms',
    animationIterationCount: 'infinite',
    animationTimingFunction: 'ease-in-out',
  }),
});
