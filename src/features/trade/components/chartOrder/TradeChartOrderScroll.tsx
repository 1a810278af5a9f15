import { useRef } from 'react';
import type { ScrollView } from 'react-native';
import {
  BaseScrollView,
  type BaseScrollViewProps,
  keyboardHeight,
  useRootElementFocusedInputScroll,
} from '#/shared/designSystem';

/** Points at the lower edge that the form's button covers. */
const FOOT_HEIGHT = 56;

/** The scrolling body of the order's form. A field that is typed into stays above the button. */
export function TradeChartOrderScroll(props: BaseScrollViewProps) {
  const scroll = useRef<ScrollView>(null);
  const { onLayout } = useRootElementFocusedInputScroll({
    scrollViewRef: scroll,
    computeScrollY: ({ height, layout, top }) =>
      keyboardHeight.get() > 0 ? top + height + FOOT_HEIGHT - layout.height : undefined,
  });
  return (
    <BaseScrollView
      keyboardShouldPersistTaps="handled"
      {...props}
      onLayout={onLayout}
      ref={scroll}
    />
  );
}
