import type { RefObject } from 'react';
import type { ScrollView } from 'react-native';
import { keyboardHeightGet } from '#/platform/keyboard';
import { SCREEN_PADDING_BOTTOM } from '../../core/style/insets';
import { useRootElementFocusedInputScroll } from '../screen/useRootElementFocusedInputScroll';

/** Keeps the focused input in view; the scroll view has already shrunk by the keyboard. */
export function useModalScreenAndroidScrollToInput(scrollViewRef: RefObject<ScrollView | null>) {
  return useRootElementFocusedInputScroll({
    scrollViewRef,
    computeScrollY: ({ top, height, layout }) =>
      keyboardHeightGet() > 0 ? top + height + SCREEN_PADDING_BOTTOM - layout.height : undefined,
  });
}
