import { type RefObject, useEffect, useEffectEvent, useRef } from 'react';
import type { LayoutChangeEvent, ScrollView } from 'react-native';
import { focusedInputPlace, inputFocusListen } from '#/platform/focusedInput';
import { keyboardHeightListen } from '#/platform/keyboard';
import { KEYBOARD_MOVE_DURATION } from './keyboardHeight';

type ScrollYInput = {
  /** The focused input within the scroll content. */
  top: number;
  height: number;
  /** The visible part of the scroll view. */
  layout: { height: number };
};

type Options = {
  scrollViewRef: RefObject<ScrollView | null>;
  /** Where to scroll so that the input can be seen; nothing leaves the content in its place. */
  computeScrollY: (input: ScrollYInput) => number | undefined;
};

/**
 * Brings the focused input into view once the keyboard has come up and the screen has made room for
 * it. The returned `onLayout` must receive the layout events of the scroll view.
 */
export function useRootElementFocusedInputScroll({ scrollViewRef, computeScrollY }: Options) {
  const viewHeight = useRef(0);

  const scroll = useEffectEvent(() => {
    const input = focusedInputPlace(scrollViewRef.current);
    const y = input && computeScrollY({ ...input, layout: { height: viewHeight.current } });
    if (typeof y === 'number') {
      scrollViewRef.current?.scrollTo({ y: Math.max(0, y), animated: true });
    }
  });

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const scrollSoon = () => {
      clearTimeout(timer);
      timer = setTimeout(scroll, KEYBOARD_MOVE_DURATION);
    };
    const stopFocus = inputFocusListen(scrollViewRef.current, scrollSoon);
    const stopKeyboard = keyboardHeightListen(scrollSoon);
    return () => {
      clearTimeout(timer);
      stopFocus();
      stopKeyboard();
    };
  }, [scrollViewRef]);

  return {
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => {
      viewHeight.current = nativeEvent.layout.height;
    },
  };
}
