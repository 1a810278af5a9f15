import { View } from 'react-native';
import { Circle, Svg } from 'react-native-svg';
import { reducedMotion } from '#/platform/reducedMotion';
import { motion, Styles } from '#/shared/designSystem';

/** The colour that checks are printed on. */
export const CHECK_INK = '#0c1226';

const RINGS = [110, 170, 230, 290];

/** The night blue behind a check that is presented, with rings that spread once. Fills its parent. */
export function CheckBackdrop() {
  return (
    <View pointerEvents="none" style={styles.ground}>
      <View style={[styles.fill, !reducedMotion() && styles.spreading]}>
        <Svg
          height="100%"
          preserveAspectRatio="xMidYMid slice"
          style={styles.rings}
          viewBox="-300 -300 600 600"
          width="100%"
        >
          {RINGS.map((radius) => (
            <Circle
              key={radius}
              fill="#2f6bff"
              fillOpacity={0.08}
              r={radius}
              stroke="#fff"
              strokeOpacity={0.06}
            />
          ))}
        </Svg>
      </View>
    </View>
  );
}

const styles = Styles.create({
  ground: { ...Styles.absoluteFill, backgroundColor: CHECK_INK, overflow: 'hidden' },
  fill: Styles.absoluteFill,
  // While they are small, their own frame would cut them off at both sides.
  rings: { overflow: 'visible' },
  spreading: motion({
    animationKeyframes: {
      from: { opacity: 0, transform: 'scale(0.5)' },
      to: { opacity: 1, transform: 'scale(1)' },
    },
    animationDuration: '1500ms',
    animationTimingFunction: 'ease-out',
  }),
});
