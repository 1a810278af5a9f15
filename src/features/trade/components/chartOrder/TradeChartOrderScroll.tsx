import type { ViewStyle } from 'react-native';
import { BaseScrollView, type BaseScrollViewProps } from '#/shared/designSystem';

/** The form's button covers so many points at the lower edge: a field that is typed into stays above. */
const ABOVE_BUTTON = { scrollPaddingBottom: 56 } as ViewStyle;

/** The scrolling body of the order's form. */
export function TradeChartOrderScroll({ style, ...props }: BaseScrollViewProps) {
  return (
    <BaseScrollView keyboardShouldPersistTaps="handled" {...props} style={[ABOVE_BUTTON, style]} />
  );
}
