import { type Ref, useRef } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Styles, useLiveStyle } from '#/shared/designSystem';
import type { Live } from '#/shared/other/core/live';
import { colorAtProgress } from '../utils/colorAtProgress';

type BlurredCircleProps = { color?: string; ref?: Ref<View>; style?: StyleProp<ViewStyle> };

/** A soft spot of colour behind the top of a screen. */
export function BlurredCircle({ color, ref, style }: BlurredCircleProps) {
  return <View ref={ref} style={[styles.circle, { backgroundColor: color }, style]} />;
}

type AnimatedBlurredCircleProps = {
  color: readonly string[];
  /** The place in `color`; between two places their colours are mixed. */
  colorProgress: Live<number>;
  style?: StyleProp<ViewStyle>;
};

export function AnimatedBlurredCircle({ color, colorProgress, style }: AnimatedBlurredCircleProps) {
  const circle = useRef<View>(null);
  useLiveStyle(circle, colorProgress, (at) => ({ backgroundColor: colorAtProgress(color, at) }));
  return <BlurredCircle ref={circle} style={style} />;
}

const styles = Styles.create({
  circle: {
    height: 400,
    left: 0,
    // A mask costs nothing while the colour changes; a blur would be drawn anew each time.
    maskImage: 'radial-gradient(closest-side, #000, #0006 50%, transparent)',
    opacity: 0.2,
    pointerEvents: 'none',
    position: 'absolute',
    right: 0,
    top: -140,
  } as ViewStyle,
});
