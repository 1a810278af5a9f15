/*
 * Draws concentric blue circles around one centre point, behind whatever else the parent shows and
 * without taking touches. The exported component makes one ring per index from 0 to circleCount -
 * 1, and the index alone decides a ring's size, tint and delay.
 */
import { View } from 'react-native';
import { motion, Styles } from '#/shared/designSystem';
import { getWidth } from '../utils/shakeSlots';

const RING_GAP = 60;
const SWELL = 4;
const RING_DELAY = 200;

type RippleProps = {
  centerX: number;
  centerY: number;
  circleCount: number;
  isAnimating: boolean;
  width: number;
};

function QuickTransferShakeRippleWave(props: RippleProps & { index: number }) {
  const { centerX, centerY, circleCount, index, isAnimating, width } = props;
  const radius = getWidth(width, 0.29, 130) + RING_GAP * index;
  // Outer rings are fainter: with four rings the opacity falls from 0.1 at index 0 to 0.085 at
  // index 3.
  const ring = {
    backgroundColor: `rgba(59, 130, 246, ${0.1 - (0.02 * index) / circleCount})`,
    borderRadius: radius,
    height: 2 * radius,
    left: centerX - radius,
    top: centerY - radius,
    width: 2 * radius,
  };
  // Dividing by the radius makes each edge move out by the same 4 points: a radius of 130 scales
  // to about 1.031.
  const swell = {
    animationDelay: `${RING_DELAY * index}ms`,
    '--swell': 1 + SWELL / radius,
  } as object;
  return <View style={[styles.ring, ring, isAnimating && [styles.swelling, swell]]} />;
}

/** Fills its parent with rings, which breathe while a search goes on. */
export function QuickTransferShakeRippleWaveAnimation(props: RippleProps) {
  return (
    <View pointerEvents="none" style={Styles.absoluteFill}>
      {[...Array(props.circleCount).keys()].map((index) => (
        <QuickTransferShakeRippleWave {...props} index={index} key={index} />
      ))}
    </View>
  );
}

const styles = Styles.create({
  ring: { position: 'absolute' },
  swelling: motion({
    animationDirection: 'alternate',
    animationDuration: '1200ms',
    animationIterationCount: 'infinite',
    animationKeyframes: { '100%': { transform: 'scale(var(--swell))' } },
    animationTimingFunction: 'ease-in-out',
  }),
});
