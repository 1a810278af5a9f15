import type { ReactNode } from 'react';
import { BaseScrollView } from '#/shared/designSystem';

/** The scrolling body of the order sheet, at least as tall as what is seen of it. A tap beside an input puts the keyboard away by itself. */
export function TradeChartOrderSheetContent({ children }: { children: ReactNode }) {
  return (
    <BaseScrollView
      contentContainerStyle={{ flexGrow: 1, gap: 8, paddingBottom: 8 }}
      keyboardShouldPersistTaps="handled"
      style={{ flex: 1, marginBottom: 12 }}
    >
      {children}
    </BaseScrollView>
  );
}
