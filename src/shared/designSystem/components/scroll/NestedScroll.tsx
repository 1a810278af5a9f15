import { useMemo, useRef, useState } from 'react';
import type { ScrollView } from 'react-native';
import { BaseScrollView, type BaseScrollViewProps } from './BaseScrollView';
import { NestedScrollContext } from './NestedScrollContext';
import { useRefMerged } from './useRefMerged';
import { useScrollOffset } from './useScrollOffset';

/**
 * A scroll view whose lower part is a list, or a pager of lists, that scrolls on with it. There is
 * one scroll position for all: lists in it are as tall as their rows.
 */
export function NestedScroll({ children, onLayout, ref, ...props }: BaseScrollViewProps) {
  const scrollRef = useRef<ScrollView>(null);
  const refMerged = useRefMerged(scrollRef, ref);
  const offset = useScrollOffset(scrollRef);
  const [height, setHeight] = useState<number>();
  const value = useMemo(() => ({ height, scrollRef, offset }), [height, offset]);
  return (
    <BaseScrollView
      {...props}
      ref={refMerged}
      onLayout={(event) => {
        setHeight(event.nativeEvent.layout.height);
        onLayout?.(event);
      }}
    >
      <NestedScrollContext value={value}>{children}</NestedScrollContext>
    </BaseScrollView>
  );
}
