import { useLayoutEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent, View } from 'react-native';
import { elementSize } from '#/platform/elementSize';

/** The size of a view, until it is known nothing. With `view` as its ref, it is known at once. */
export function useViewSize() {
  const view = useRef<View>(null);
  const [size, setSize] = useState<{ height: number; width: number }>();
  useLayoutEffect(() => {
    const { height, width } = elementSize(view.current);
    if (height > 0) setSize({ height, width });
  }, []);
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    const { height, width } = nativeEvent.layout;
    setSize({ height, width });
  };
  return { onLayout, size, view };
}
