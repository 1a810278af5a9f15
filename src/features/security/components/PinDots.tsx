/*
 * Draws a row of dots that fill up as the PIN is typed, coloured by the result of the check. A
 * wrong PIN also shakes the row, unless the system asks for reduced motion.
 */
import { View } from 'react-native';
import { reducedMotion } from '#/platform/reducedMotion';
import { motion, SPACE, Styles, useTheme } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { PinStatus } from './PinStatus';

const PLACES = [1, 2, 3, 4];
/**
 * Taken from the dots, so that the length and what is drawn can't drift apart.
 */
export const PIN_LENGTH = PLACES.length;

type PinDotsProps = { length: number; status?: PinStatus };

/** How much of the PIN is typed, and whether it was right. */
export function PinDots({ length, status }: PinDotsProps) {
  const { color } = useTheme();

  const filled = { success: color.accentGreen, error: color.accentRed, none: color.accentBlue };
  return (
    <View
      accessibilityLabel={t('pinCode.progress', { count: length })}
      role="img"
      style={[styles.dots, status === 'error' && !reducedMotion() && styles.shake]}
      testID="PinDots"
    >
      {PLACES.map((place) => {
        // With a `length` of 2 the places 1 and 2 are filled and 3 and 4 keep the border colour.
        // Without a status the filled ones are blue.
        const backgroundColor = place <= length ? filled[status ?? 'none'] : color.border;
        return <View key={place} style={[styles.dot, { backgroundColor }]} />;
      })}
    </View>
  );
}

/**
 * The shake names no first or last frame, so the row starts from its own place and comes back to
 * it.
 */
const styles = Styles.create({
  dots: { alignSelf: 'center', flexDirection: 'row', gap: SPACE.l, paddingVertical: SPACE.s },
  shake: motion({
    animationDuration: '300ms',
    animationKeyframes: {
      '20%': { transform: [{ translateX: -10 }] },
      '40%': { transform: [{ translateX: 9 }] },
      '60%': { transform: [{ translateX: -6 }] },
      '80%': { transform: [{ translateX: 4 }] },
    },
  }),
  dot: { borderRadius: 8, height: 16, width: 16 },
});
