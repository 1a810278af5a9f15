import { type RefObject, useCallback, useRef } from 'react';
import type { ScrollView, View } from 'react-native';
import { scrollAsideTo } from '#/platform/scrollAside';

type TabLayout = {
  scrollView: RefObject<ScrollView | null>;
  tabShow: (tab: View | null) => void;
};

/** Keeps the selected tab in the middle of a row that is longer than its view. */
export function useTabLayout(): TabLayout {
  const scrollView = useRef<ScrollView>(null);
  const wasShown = useRef(false);
  const tabShow = useCallback((tab: View | null) => {
    scrollAsideTo(scrollView.current, tab, { isAnimated: wasShown.current });
    wasShown.current = true;
  }, []);
  return { scrollView, tabShow };
}
