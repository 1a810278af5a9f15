import { type RefObject, useCallback, useLayoutEffect, useRef } from 'react';
import type { ScrollView, View } from 'react-native';
import { scrollAsideTo } from '#/platform/scrollAside';

type TabLayout = {
  scrollView: RefObject<ScrollView | null>;
  tabShow: (tab: View | null) => void;
};

/** Keeps the selected tab in the middle of a row that is longer than its view. */
export function useTabLayout(): TabLayout {
  const scrollView = useRef<ScrollView>(null);
  const shown = useRef<View | null>(null);
  const tabShow = useCallback((tab: View | null) => {
    scrollAsideTo(scrollView.current, tab, { isAnimated: true });
    shown.current = tab;
  }, []);
  // The first tab is told before there is a view to scroll.
  useLayoutEffect(
    () => scrollAsideTo(scrollView.current, shown.current, { isAnimated: false }),
    [],
  );
  return { scrollView, tabShow };
}
