/*
 * Turns horizontal scrolling into a position measured in pages and lets dots follow it. The
 * position is kept in a live value that the dots subscribe to, so a scroll event needn't render
 * the pages again. The hook serves the dashboard's top section and also keeps the selected page as
 * state, which changes only when a page is turned. The slides are a self-contained pager with a
 * live value of their own.
 */
import { type ReactElement, type RefObject, useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
  View,
  type ViewProps,
} from 'react-native';
import { BaseScrollView, Styles, useLiveStyle, useTheme } from '#/shared/designSystem';
import { type Live, liveMake } from '#/shared/other/core/live';
import { pagerPageAt } from './dashboardLayout';

/** `pageOffset` is the position in pages. Turning a page brings the screen back to its top. */
export function useCryptoCardDashboardTopSectionPager(
  pageWidth: number,
  scrollY: Live<number>,
  verticalScrollRef: RefObject<ScrollView | null>,
) {
  // The initializer makes the live value once, so subscribers keep the same object across renders.
  const [pageOffset] = useState(() => liveMake(0));
  const [selectedPage, setSelectedPage] = useState(0);
  // Repeats the selected page outside of state. Several scroll events can arrive before the next
  // render, and each has to compare with the newest page and not with the one its handler was
  // created with.
  const latest = useRef(0);

  const scrollHandler = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    // A covered screen has no size, and its position says nothing.
    if (nativeEvent.layoutMeasurement.width === 0) return;
    // An offset of 585 on pages 390 wide gives 1.5.
    const position = nativeEvent.contentOffset.x / pageWidth;
    pageOffset.set(position);
    // The page changes after more than half the way, in either direction, which keeps it from
    // flickering around the middle. From page 0, position 0.5 gives floor(0.9) = 0 and 0.7 gives
    // floor(1.1) = 1. Back from page 1, position 0.5 gives ceil(0.1) = 1, and 0.3 gives 0.
    const page = pagerPageAt(position, latest.current);
    if (page === latest.current) return;
    latest.current = page;
    setSelectedPage(page);
    // Reached only when the page has changed, so small sideways movements don't disturb the
    // vertical scroll.
    if (scrollY.get() !== 0) verticalScrollRef.current?.scrollTo({ animated: true, y: 0 });
  };
  return { pageOffset, scrollHandler, selectedPage };
}

type DotsProps = Pick<ViewProps, 'style'> & { color: string; count: number; offset: Live<number> };

export function PagerDots({ color, count, offset, style }: DotsProps) {
  // A single page needs no dots, so the list is empty for a count of 0 or 1.
  const pages = Array.from({ length: count > 1 ? count : 0 }, (_, page) => page);
  return (
    <View style={[styles.dots, style]}>
      {pages.map((page) => (
        <Dot color={color} key={page} offset={offset} page={page} />
      ))}
    </View>
  );
}

function Dot({ color, offset, page }: Pick<DotsProps, 'color' | 'offset'> & { page: number }) {
  const dot = useRef<View>(null);
  // The nearness falls from 1 on the dot's own page to 0 one page away. For page 1 at position
  // 1.25 it is 0.75, giving an opacity of 0.8125 and a width of 13.5px. Between two pages their
  // nearnesses add up to 1, so the row keeps its width.
  useLiveStyle(dot, offset, (position) => {
    const nearness = Math.max(0, 1 - Math.abs(position - page));
    return { opacity: String(0.25 + 0.75 * nearness), width: `${DOT + 10 * nearness}px` };
  });
  return <View ref={dot} style={[styles.dot, { backgroundColor: color }]} />;
}

type SlidesProps = Pick<ViewProps, 'style' | 'testID'> & {
  dotsStyle: ViewProps['style'];
  /** Each with a key. */
  slides: ReactElement[];
};

/** Pages that fill a box and are swiped through, with their dots lying over them. */
export function PagerSlides({ dotsStyle, slides, ...props }: SlidesProps) {
  const theme = useTheme();
  const [offset] = useState(() => liveMake(0));
  // Three slides make the content 300% wide, and each takes an equal third, which is the width of
  // the box. While the box has no width yet, dividing by 1 keeps the offset from becoming NaN.
  return (
    <View {...props}>
      <BaseScrollView
        contentContainerStyle={{ width: `${slides.length * 100}%` }}
        horizontal
        onScroll={({ nativeEvent: { contentOffset, layoutMeasurement } }) =>
          offset.set(contentOffset.x / (layoutMeasurement.width || 1))
        }
        style={styles.slides}
      >
        {slides.map((slide) => (
          <View key={slide.key} style={styles.slide}>
            {slide}
          </View>
        ))}
      </BaseScrollView>
      <PagerDots
        color={theme.color.iconPrimary}
        count={slides.length}
        offset={offset}
        style={[styles.over, dotsStyle]}
      />
    </View>
  );
}

/**
 * A dot's height, and also its width while its page is a page or more away.
 */
const DOT = 6;

/** The browser stops a flick at the very next page. */
export const PAGER_SNAP = {
  pager: { overscrollBehaviorX: 'contain', scrollSnapType: 'x mandatory' } as object,
  page: { scrollSnapAlign: 'start', scrollSnapStop: 'always' } as object,
};

/**
 * The dots ignore touches, so a swipe that starts on them still reaches the pages beneath.
 * `minWidth: 0` keeps wide content from stretching a slide beyond its share, which would put the
 * snap points and the dots out of step.
 */
const styles = Styles.create({
  dots: { flexDirection: 'row', gap: 4, height: DOT, pointerEvents: 'none' },
  dot: { borderRadius: DOT / 2, height: DOT },
  slides: { ...PAGER_SNAP.pager, flex: 1 },
  slide: { ...PAGER_SNAP.page, flex: 1, minWidth: 0 },
  over: { position: 'absolute' },
});
