/*
 * Turns scroll, layout and content-size events into single calls of `onEndReached`. Each handler
 * stores what it has learnt in one shared ref and then runs `check`, which compares the view's
 * lower edge with the content's end.
 */
import { useRef } from 'react';
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

const THRESHOLD = 50;

type Options = {
  onEndReached: (() => void) | undefined;
  onEndReachedThreshold?: number;
  onLayout?: (event: LayoutChangeEvent) => void;
  onContentSizeChange?: (width: number, height: number) => void;
};

/**
 * Scroll-view handlers that call `onEndReached` once for each approach to the end of the content.
 * Content shorter than the view counts as its end, and growth of the content as a new approach.
 */
export function useEndReached({
  onEndReached,
  onEndReachedThreshold = THRESHOLD,
  onLayout,
  onContentSizeChange,
}: Options) {
  // A ref, as new measures needn't draw anything and must outlast a render.
  const measures = useRef({ view: 0, content: 0, offset: 0, isReported: false });

  if (!onEndReached) return {};

  const check = () => {
    const { view, content, offset, isReported } = measures.current;
    // Zero means not measured yet: layout and content size may come in either order, and the later
    // one decides.
    if (view === 0 || content === 0) return;
    // A view of 400 over content of 1000 is near from an offset of 550 on.
    const isNear = view + offset >= content - onEndReachedThreshold;
    measures.current.isReported = isNear;
    if (isNear && !isReported) onEndReached();
  };

  return {
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      measures.current.view = nativeEvent.layoutMeasurement.height;
      measures.current.content = nativeEvent.contentSize.height;
      measures.current.offset = nativeEvent.contentOffset.y;
      check();
    },
    onLayout: (event: LayoutChangeEvent) => {
      measures.current.view = event.nativeEvent.layout.height;
      check();
      onLayout?.(event);
    },
    onContentSizeChange: (width: number, height: number) => {
      // This must come before the new height is stored and checked. Shrinking content keeps the
      // flag.
      if (height > measures.current.content) measures.current.isReported = false;
      measures.current.content = height;
      check();
      onContentSizeChange?.(width, height);
    },
  };
}
