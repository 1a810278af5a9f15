import { type RefObject, useRef } from 'react';
import { View } from 'react-native';
import { COLOR_WHITE, Styles, useLiveStyle } from '#/shared/designSystem';
import type { Live } from '#/shared/other/core/live';

const LITE_CAROUSEL_INDICATOR_DOT_WIDTH = 8;
const LITE_CAROUSEL_INDICATOR_ACTIVE_DOT_WIDTH = 16;
const LITE_CAROUSEL_INDICATOR_GAP = 8;
const LITE_CAROUSEL_INDICATOR_INACTIVE_OPACITY = 0.32;

/** The look of a dot whose page is in front by so much, from 0 to 1. */
function dotStyle(share: number) {
  const amount = Math.min(Math.max(share, 0), 1);
  const between = (from: number, to: number) => from + amount * (to - from);
  return {
    opacity: String(between(LITE_CAROUSEL_INDICATOR_INACTIVE_OPACITY, 1)),
    width: `${between(LITE_CAROUSEL_INDICATOR_DOT_WIDTH, LITE_CAROUSEL_INDICATOR_ACTIVE_DOT_WIDTH)}px`,
  };
}

/** Two dots that follow the finger: `value` is 0 with the first page in front and 1 with the second. */
export function LiteCarouselIndicator({ value }: { value: Live<number> }) {
  const [first, second]: RefObject<View | null>[] = [useRef<View>(null), useRef<View>(null)];
  useLiveStyle(first!, value, (progress) => dotStyle(1 - progress));
  useLiveStyle(second!, value, dotStyle);
  return (
    <View aria-hidden style={styles.dots}>
      <View ref={first} style={styles.dot} />
      <View ref={second} style={styles.dot} />
    </View>
  );
}

const styles = Styles.create({
  dots: {
    flexDirection: 'row',
    gap: LITE_CAROUSEL_INDICATOR_GAP,
    height: 8,
    justifyContent: 'center',
  },
  dot: { backgroundColor: COLOR_WHITE, borderRadius: 4, height: 8 },
});
