/*
 * Draws a row of dots, one for each page, from a shared position that a carousel moves. Each dot
 * works out its own share of activity from that position, and turns it into a width and an
 * opacity. The row itself holds no state, and as the position is read inside the animated styles,
 * a swipe moves the dots without a new render.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { useTheme } from '../../core/style/StyleScope';
import { Styles } from '../../core/style/Styles';
import {
  CAROUSEL_INDICATOR_ACTIVE_WIDTH_M,
  CAROUSEL_INDICATOR_ACTIVE_WIDTH_S,
  CAROUSEL_INDICATOR_DOT_SIZE_M,
  CAROUSEL_INDICATOR_DOT_SIZE_S,
  CAROUSEL_INDICATOR_GAP_M,
  CAROUSEL_INDICATOR_GAP_S,
  carouselIndicatorDotActiveAmount,
} from './carouselIndicator';

export type CarouselIndicatorProps = {
  count: number;
  /** The carousel's position in pages. */
  value: SharedValue<number>;
  size?: 's' | 'm';
  style?: StyleProp<ViewStyle>;
};

const measures = {
  m: {
    dot: CAROUSEL_INDICATOR_DOT_SIZE_M,
    active: CAROUSEL_INDICATOR_ACTIVE_WIDTH_M,
    gap: CAROUSEL_INDICATOR_GAP_M,
  },
  s: {
    dot: CAROUSEL_INDICATOR_DOT_SIZE_S,
    active: CAROUSEL_INDICATOR_ACTIVE_WIDTH_S,
    gap: CAROUSEL_INDICATOR_GAP_S,
  },
};

const OPACITY_INACTIVE = 0.3;

const styles = Styles.create({ row: { flexDirection: 'row', justifyContent: 'center' } });

/**
 * The size is required here, because the default is filled in by the row.
 */
type DotProps = Required<Omit<CarouselIndicatorProps, 'style'>> & { index: number };

function Dot({ count, index, size, value }: DotProps) {
  const { color } = useTheme();
  const { active, dot } = measures[size];
  const style = useAnimatedStyle(() => {
    // At position 0.25 of three pages, the first dot of size m gets 0.75, so it is 8 + 20 × 0.75 =
    // 23 wide, and the second gets 0.25 and is 13 wide. Together they keep the 36 that they have
    // at rest, so the row doesn't change its width while the pages move.
    const amount = carouselIndicatorDotActiveAmount(value.get(), index, count);
    return {
      opacity: OPACITY_INACTIVE + (1 - OPACITY_INACTIVE) * amount,
      width: dot + (active - dot) * amount,
    };
  });
  // Half the height as radius keeps the ends round however far the dot is stretched.
  const look = { backgroundColor: color.iconPrimary, borderRadius: dot / 2, height: dot };
  return <Animated.View style={[look, style]} />;
}

/** Dots that follow a carousel; the one of the page in front is stretched. */
export function CarouselIndicator({ count, value, size = 'm', style }: CarouselIndicatorProps) {
  return (
    <View aria-hidden style={[styles.row, { gap: measures[size].gap }, style]}>
      {Array.from({ length: count }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a dot is its page's number
        <Dot count={count} index={index} key={index} size={size} value={value} />
      ))}
    </View>
  );
}
