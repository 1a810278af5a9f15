import { type RefObject, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import { focusInherit } from '#/platform/focusInherit';
import { COLOR_WHITE, Pressable, Styles, useLiveStyle } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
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

/** As far as the header, the total and the other dot leave room. */
const SLOP = { bottom: 18, left: LITE_CAROUSEL_INDICATOR_GAP / 2, right: 32, top: 18 };
const SLOPS = { home: { ...SLOP, left: SLOP.right, right: SLOP.left }, card: SLOP };

type LiteMainPageName = keyof typeof SLOPS;

export type LiteMainPager = {
  onPageChange: (page: LiteMainPageName) => void;
  page: LiteMainPageName;
  /** 0 with the first page in front and 1 with the second. */
  progress: Live<number>;
};

/** Two dots that follow the finger, and lead to their pages. */
export function LiteCarouselIndicator({ onPageChange, page, progress }: LiteMainPager) {
  const home = useRef<View>(null);
  const card = useRef<View>(null);
  useLiveStyle(home, progress, (value) => dotStyle(1 - value));
  useLiveStyle(card, progress, dotStyle);
  // Each page has dots of its own.
  const selected = useRef<View>(null);
  const isNew = useRef(true);
  useLayoutEffect(() => {
    // The card's page may have to load first.
    focusInherit(selected.current, isNew.current && page === 'card');
    isNew.current = false;
  }, [page]);
  const dotRender = (name: LiteMainPageName, dot: RefObject<View | null>) => (
    <Pressable
      accessibilityLabel={t(`liteMain.page.${name}`)}
      accessibilityRole="tab"
      aria-selected={name === page}
      hitSlop={SLOPS[name]}
      onPress={() => onPageChange(name)}
      ref={name === page ? selected : undefined}
      testID={`LitePage/${name}`}
    >
      <View ref={dot} style={styles.dot} />
    </Pressable>
  );
  return (
    <View role="tablist" style={styles.dots}>
      {dotRender('home', home)}
      {dotRender('card', card)}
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
