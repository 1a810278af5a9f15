/*
 * Works out where a scroll view must stand for its focused input to clear the keyboard, and leaves
 * the scrolling itself to `useRootElementFocusedInputScroll`.
 */
import type { RefObject } from 'react';
import type { ScrollView } from 'react-native';
import { keyboardHeightGet } from '#/platform/keyboard';
import { SCREEN_PADDING_BOTTOM, SCREEN_PADDING_TOP } from '../../core/style/insets';
import { useRootElementFocusedInputScroll } from './useRootElementFocusedInputScroll';

/** Keeps the focused input of a screen `offset` points and a margin above the keyboard. */
export function useRootElementScrollToInput(
  scrollViewRef: RefObject<ScrollView | null>,
  offset = 0,
) {
  return useRootElementFocusedInputScroll({
    scrollViewRef,
    computeScrollY: ({ top, height, layout }) => {
      const keyboardHeight = keyboardHeightGet();
      if (keyboardHeight === 0) return undefined;
      // Input at 600, 40 high, keyboard 300, view 700: y is 240 plus the bottom padding and
      // `offset`.
      const y = top + height + keyboardHeight + SCREEN_PADDING_BOTTOM + offset - layout.height;
      // With an offset, the input's top mustn't leave the view.
      return offset === 0 ? y : Math.min(y, top - SCREEN_PADDING_TOP);
    },
  });
}
