import { use, useLayoutEffect, useRef } from 'react';
import { useWindowDimensions, View, type ViewStyle } from 'react-native';
import { glowLoopMake, glowPaint } from '#/platform/glow';
import { reducedMotion } from '#/platform/reducedMotion';
import { Styles } from '#/shared/designSystem';
import { RootElementContext } from '#/shared/navigation/core/RootElementContext';

/** Points a millisecond. */
const SPEED = 0.07;
const BLEND_DURATION = 500;

/** One lap along the window's edges, clockwise from the top left corner, at an even speed. */
function lapMake(width: number, height: number) {
  const length = 2 * (width + height);
  const corner = (x: number, y: number, way: number) => ({
    offset: way / length,
    transform: `translate(${x}px, ${y}px)`,
  });
  const frames = [
    corner(0, 0, 0),
    corner(width, 0, width),
    corner(width, height, width + height),
    corner(0, height, 2 * width + height),
    corner(0, 0, length),
  ];
  return { frames, duration: length / SPEED };
}

type BlurredCircleProps = {
  /** From the centre to the rim. */
  radialGradientColors: readonly string[];
  radius: number;
  /** At rest it keeps its place, and goes on from there. */
  isMoving: boolean;
};

function BlurredCircle({ radialGradientColors: colors, radius, isMoving }: BlurredCircleProps) {
  const { width, height } = useWindowDimensions();
  const circle = useRef<View>(null);

  const elapsed = useRef(0);
  useLayoutEffect(() => {
    if (width + height === 0) return;
    const loop = glowLoopMake(circle.current, {
      ...lapMake(width, height),
      elapsed: elapsed.current,
    });
    loop.runningSet(isMoving);
    return () => {
      elapsed.current = loop.stop();
    };
  }, [width, height, isMoving]);

  const shown = useRef<readonly string[]>([]);
  useLayoutEffect(() => {
    glowPaint(circle.current, { colors, previous: shown.current, duration: BLEND_DURATION });
    shown.current = colors;
  }, [colors]);

  const size = 2 * radius;
  const place = { height: size, left: -radius, top: -radius, width: size };
  return <View ref={circle} style={[styles.circle, place]} testID="BlurredCircle" />;
}

type AnimatedBackgroundProps = Pick<BlurredCircleProps, 'radialGradientColors'> & {
  /** From the top right corner to the bottom left one. */
  gradientColors: readonly string[];
};

/** Fills its parent with a gradient over which a soft light travels. */
export function AnimatedBackground({
  gradientColors,
  radialGradientColors,
}: AnimatedBackgroundProps) {
  const { width } = useWindowDimensions();
  const isFocused = use(RootElementContext)?.isFocused ?? true;
  const gradient = { backgroundImage: `linear-gradient(to bottom left, ${gradientColors.join()})` };
  return (
    <View pointerEvents="none" style={[styles.area, gradient as ViewStyle]}>
      <BlurredCircle
        isMoving={isFocused && !reducedMotion()}
        radialGradientColors={radialGradientColors}
        radius={width}
      />
    </View>
  );
}

const styles = Styles.create({
  area: { ...Styles.absoluteFill, overflow: 'hidden' },
  circle: { borderRadius: '50%', position: 'absolute' },
});
