/*
 * Drives the handlers of `useEndReached` by hand, with made-up events for a view 400 high, and
 * counts the calls. The handlers are taken from the first render and used throughout, which works
 * because their measures live in a ref.
 */
import { renderHook } from '@testing-library/react';
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { useEndReached } from './useEndReached';

function scrollView() {
  const onEndReached = jest.fn();
  const { result } = renderHook(() => useEndReached({ onEndReached }));
  const handlers = result.current;
  const view = { height: 400, content: 0 };
  return {
    onEndReached,
    layout: () =>
      handlers.onLayout?.({
        nativeEvent: { layout: { height: view.height } },
      } as LayoutChangeEvent),
    grow: (height: number) => {
      view.content = height;
      handlers.onContentSizeChange?.(390, height);
    },
    scroll: (y: number) =>
      handlers.onScroll?.({
        nativeEvent: {
          layoutMeasurement: { height: view.height },
          contentSize: { height: view.content },
          contentOffset: { y },
        },
      } as NativeSyntheticEvent<NativeScrollEvent>),
  };
}

// With the threshold of 50, heights of 200 and 350 end within the view, as 400 is at least 150 and
// 300. At 900 the end begins at 850, out of reach. The second layout changes nothing and so asks
// nothing.
test('a first page shorter than the view asks for the next, and each growth asks again', () => {
  const { onEndReached, layout, grow } = scrollView();
  layout();
  grow(200);
  layout();
  expect(onEndReached).toHaveBeenCalledTimes(1);
  grow(350);
  expect(onEndReached).toHaveBeenCalledTimes(2);
  grow(900);
  expect(onEndReached).toHaveBeenCalledTimes(2);
});

// The end begins where 400 + y reaches 950, so 449 and 450 are short of it and 600 is the first
// hit. Only 300 leaves it again.
test('scrolling about near the end asks once, until the user has left the end', () => {
  const { onEndReached, layout, grow, scroll } = scrollView();
  layout();
  grow(1000);
  for (const y of [449, 450, 600, 560, 590]) scroll(y);
  expect(onEndReached).toHaveBeenCalledTimes(1);
  scroll(300);
  scroll(600);
  expect(onEndReached).toHaveBeenCalledTimes(2);
});
