import { useEffect } from 'react';
import { View } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { SPACE, Styles, useTheme } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import type { PinStatus } from './PinStatus';

const PLACES = [1, 2, 3, 4];
export const PIN_LENGTH = PLACES.length;

const SHAKE = [-10, 9, -6, 4, 0];

type PinDotsProps = { length: number; status?: PinStatus };

/** How much of the PIN is typed, and whether it was right. */
export function PinDots({ length, status }: PinDotsProps) {
  const { t } = useTranslation();
  const { color } = useTheme();
  const shift = useSharedValue(0);
  useEffect(() => {
    if (status === 'error') {
      shift.set(withSequence(...SHAKE.map((to) => withTiming(to, { duration: 60 }))));
    }
  }, [status, shift]);
  const shake = useAnimatedStyle(() => ({ transform: [{ translateX: shift.get() }] }));

  const filled = { success: color.accentGreen, error: color.accentRed, none: color.accentBlue };
  return (
    <Animated.View
      accessibilityLabel={t('pinCode.progress', { count: length })}
      accessibilityLiveRegion="polite"
      role="img"
      style={[styles.dots, shake]}
      testID="PinDots"
    >
      {PLACES.map((place) => {
        const backgroundColor = place <= length ? filled[status ?? 'none'] : color.bgLayer3;
        return <View key={place} style={[styles.dot, { backgroundColor }]} />;
      })}
    </Animated.View>
  );
}

const styles = Styles.create({
  dots: { alignSelf: 'center', flexDirection: 'row', gap: SPACE.l, paddingVertical: SPACE.s },
  dot: { borderRadius: 8, height: 16, width: 16 },
});
