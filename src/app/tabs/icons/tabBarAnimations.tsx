/*
 * Holds the tab icons as functions from a state to SVG parts. When a tab becomes active, its
 * shapes fill with the icon colour, the details on them turn to the bar's colour so that they stay
 * visible, and a keyframe style is added that plays once. When the tab leaves the front that style
 * is dropped, so only the colours ease back.
 */
import type { ReactNode } from 'react';
import type { ViewStyle } from 'react-native';
import { Circle, G, Path, Rect } from 'react-native-svg';
import { reducedMotion } from '#/platform/reducedMotion';
import { COLOR_TRANSPARENT, motion, Styles } from '#/shared/designSystem';

type TabBarAnimationState = {
  isActive: boolean;
  /** Of lines and of filled shapes. */
  color: string;
  /** Of what lies on a filled shape: that of the bar. */
  ground: string;
};

type PartProps = {
  children: ReactNode;
  stroke: string;
  fill?: string;
  /** Moves the part when it comes. */
  move?: ViewStyle | false;
};

/** Shapes that change their colour and move together. */
function Part({ children, stroke, fill = COLOR_TRANSPARENT, move }: PartProps) {
  // Reduced motion drops the movement but keeps the short colour change. An undefined fill falls
  // back to transparent, which is how the icons ask for outlines.
  return (
    <G
      fill={fill}
      stroke={stroke}
      strokeLinecap="round"
      strokeLinejoin="round"
      strokeWidth={1.75}
      style={[styles.tint, !reducedMotion() && move]}
    >
      {children}
    </G>
  );
}

/**
 * The tabs' icons, drawn for a box of 24 points: lines at rest, filled and moving once when their
 * tab comes to the front.
 */
export const tabBarAnimations = {
  // The line runs from 9.3 to 14.7, so its middle is 12, the origin that `widen` scales from. At
  // 0.2 it starts about 1.1 long and grows evenly to both sides.
  home: ({ isActive, color, ground }) => (
    <>
      <Part fill={isActive ? color : undefined} stroke={color}>
        <Path d="M3.900 10.700a2 2 0 0 1 .760-1.570l6.100-4.810a2 2 0 0 1 2.480 0l6.100 4.810a2 2 0 0 1 .760 1.570V18a2.200 2.200 0 0 1-2.200 2.200H6.100A2.200 2.200 0 0 1 3.900 18Z" />
      </Part>
      <Part move={isActive && styles.widen} stroke={isActive ? ground : color}>
        <Path d="M9.300 16.200h5.400" />
      </Part>
    </>
  ),

  // The line is about 13.4 long, close to the dash and the gap of 13 each. Sliding the dash offset
  // from 13 to 0 replaces the gap with the dash, so the line seems to draw itself. The points, the
  // dashes and the offset in `draw` have to change together.
  markets: ({ isActive, color, ground }) => (
    <>
      <Part fill={isActive ? color : undefined} stroke={color}>
        <Rect height={16.4} rx={4.6} width={16.4} x={3.8} y={3.8} />
      </Part>
      <Part move={isActive && styles.draw} stroke={isActive ? ground : color}>
        <Path d="M7.600 14.800 10.600 11.300 13.200 13.500 16.500 9.200" strokeDasharray="13 13" />
      </Part>
    </>
  ),

  // Two candles that move against each other: the left one comes from 3 below and overshoots by 1,
  // the right one mirrors it from above.
  trade: ({ isActive, color }) => (
    <>
      <Part fill={isActive ? color : undefined} move={isActive && styles.rise} stroke={color}>
        <Path d="M7.800 3.800v3M7.800 16.800v3" />
        <Rect height={10} rx={1.8} width={5.4} x={5.1} y={6.8} />
      </Part>
      <Part fill={isActive ? color : undefined} move={isActive && styles.sink} stroke={color}>
        <Path d="M16.200 4.200v4.200M16.200 15.200v5" />
        <Rect height={6.8} rx={1.8} width={5.4} x={13.5} y={8.4} />
      </Part>
    </>
  ),

  // The top line comes before the body so that the body covers it. `emerge` starts it 4 lower, at
  // 8.3, which is behind the filled body that begins at 7.6, and it slides out from there. The dot
  // is filled in both states and swells to 1.35 of its size before it settles; the origin of `pop`
  // repeats its centre.
  wallet: ({ isActive, color, ground }) => (
    <>
      <Part move={isActive && styles.emerge} stroke={color}>
        <Path d="M7 4.300h10" />
      </Part>
      <Part fill={isActive ? color : undefined} stroke={color}>
        <Rect height={12.4} rx={3.2} width={17} x={3.5} y={7.6} />
      </Part>
      <Part
        fill={isActive ? ground : color}
        move={isActive && styles.pop}
        stroke={COLOR_TRANSPARENT}
      >
        <Circle cx={16.1} cy={13.8} r={1.5} />
      </Part>
    </>
  ),

  // The arrows look the same after half a turn about 12, 12, so starting at -180 degrees shows no
  // jump.
  convert: ({ isActive, color, ground }) => (
    <>
      <Part fill={isActive ? color : undefined} stroke={color}>
        <Circle cx={12} cy={12} r={8.3} />
      </Part>
      <Part move={isActive && styles.turn} stroke={isActive ? ground : color}>
        <Path d="M8.300 10.300h7.400L13.700 8.300M15.700 13.700H8.300L10.300 15.700" />
      </Part>
    </>
  ),
} satisfies Record<string, (state: TabBarAnimationState) => ReactNode>;

const EASE_OUT = 'cubic-bezier(0.22, 1, 0.36, 1)';
/**
 * Positive values lie lower, as y grows downwards in SVG.
 */
const moved = (translateY: number) => ({ transform: [{ translateY }] });

/**
 * Declared after the icons that use it, which works because they read it only when called. The
 * origins are points in the 24-unit drawing, so they have to move with the shapes.
 */
const styles = Styles.create({
  tint: motion({ transitionDuration: '160ms', transitionProperty: 'fill, stroke' }),
  widen: motion({
    animationDuration: '420ms',
    animationKeyframes: {
      '0%': { transform: [{ scaleX: 0.2 }] },
      '100%': { transform: [{ scaleX: 1 }] },
    },
    animationTimingFunction: EASE_OUT,
    transformOrigin: '12px 16px',
  }),
  draw: motion({
    animationDuration: '520ms',
    animationKeyframes: {
      '0%': { strokeDashoffset: 13 } as ViewStyle,
      '100%': { strokeDashoffset: 0 } as ViewStyle,
    },
    animationTimingFunction: EASE_OUT,
  }),
  rise: motion({
    animationDuration: '460ms',
    animationKeyframes: { '0%': moved(3), '55%': moved(-1), '100%': moved(0) },
    animationTimingFunction: 'ease-out',
  }),
  sink: motion({
    animationDuration: '460ms',
    animationKeyframes: { '0%': moved(-3), '55%': moved(1), '100%': moved(0) },
    animationTimingFunction: 'ease-out',
  }),
  emerge: motion({
    animationDuration: '420ms',
    animationKeyframes: { '0%': moved(4), '100%': moved(0) },
    animationTimingFunction: EASE_OUT,
  }),
  pop: motion({
    animationDuration: '420ms',
    animationKeyframes: {
      '0%': { transform: [{ scale: 0 }] },
      '60%': { transform: [{ scale: 1.35 }] },
      '100%': { transform: [{ scale: 1 }] },
    },
    animationTimingFunction: 'ease-out',
    transformOrigin: '16.1px 13.8px',
  }),
  turn: motion({
    animationDuration: '520ms',
    animationKeyframes: {
      '0%': { transform: [{ rotate: '-180deg' }] },
      '100%': { transform: [{ rotate: '0deg' }] },
    },
    animationTimingFunction: EASE_OUT,
    transformOrigin: '12px 12px',
  }),
});
