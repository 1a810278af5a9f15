import { useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

/** The size of a view, until it is known nothing. */
export function useViewSize() {
  const [size, setSize] = useState<{ height: number; width: number }>();
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    const { height, width } = nativeEvent.layout;
    setSize({ height, width });
  };
  return { onLayout, size };
}
