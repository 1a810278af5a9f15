/*
 * Draws the progress of a story on top of its pages. Which bars are full follows from the index at
 * each render, while the bar of the present page reads a shared value, so it fills without
 * rendering the component again.
 */
import { View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { colorWithOpacity } from '../../core/theme/color';

type StoryProgressProps = {
  count: number;
  index: number;
  duration: number;
  /**
   * Milliseconds left, counting down from the duration.
   */
  remaining: SharedValue<number>;
};

/** A bar for each page: full for those seen, filling for the one shown. */
export function StoryProgress({ count, index, duration, remaining }: StoryProgressProps) {
  const styles = useStyles(sheet);
  // With 2000 of 5000 ms left, the bar is 100 - 40 = 60 % wide.
  const fill = useAnimatedStyle(() => ({ width: `${100 - (remaining.get() / duration) * 100}%` }));
  return (
    <View aria-hidden pointerEvents="none" style={styles.row}>
      {Array.from({ length: count }, (_, page) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a bar is its page's number
        <View key={page} style={styles.bar}>
          {page < index && <View style={styles.fill} />}
          {page === index && <Animated.View style={[styles.fill, fill]} />}
        </View>
      ))}
    </View>
  );
}

/**
 * The bar clips its fill, so the fill needs no rounded corners of its own.
 */
const sheet = Styles.create(({ theme }) => ({
  row: { flexDirection: 'row', gap: 4, left: 16, position: 'absolute', right: 16, top: 8 },
  bar: {
    backgroundColor: colorWithOpacity(theme.color.iconPrimary, 0.3),
    borderRadius: 1.5,
    flex: 1,
    height: 3,
    overflow: 'hidden',
  },
  fill: { backgroundColor: theme.color.iconPrimary, height: '100%', width: '100%' },
}));
