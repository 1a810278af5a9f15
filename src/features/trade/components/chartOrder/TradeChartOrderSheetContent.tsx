import type { ReactNode } from 'react';
import { BaseScrollView } from '#/shared/designSystem';

/** The scrolling body of the order sheet. A tap beside an input puts the keyboard away by itself. */
export function TradeChartOrderSheetContent({ children }: { children: ReactNode }) {
  return (
    <BaseScrollView
      contentContainerStyle={{ gap: 8, paddingBottom: 8 }}
      keyboardShouldPersistTaps="handled"
      style={{ flex: 1, marginBottom: 12 }}
    >
      {children}
    </BaseScrollView>
  );
}
