/*
 * Works out a screen's insets by taking, for each side, the largest of the fixed padding, the safe
 * area plus a minimum gap, and the column margin.
 */
import { useMemo } from 'react';
import { useColumnMargin } from '#/shared/designSystem/components/insets/useColumnMargin';
import { useInsets } from '#/shared/designSystem/components/insets/useInsets';
import {
  type Insets,
  SCREEN_INSET_MIN,
  SCREEN_PADDING_BOTTOM,
  SCREEN_PADDING_LEFT,
  SCREEN_PADDING_RIGHT,
  screenInsetTopWithoutHeader,
} from '#/shared/designSystem/core/style/insets';

/** How far a stack screen's content keeps from each edge; a header keeps the top by itself. */
export function useScreenInsets(isBelowHeader: boolean): Insets {
  const { safeArea } = useInsets();
  const columnMargin = useColumnMargin();
  // The values compete and aren't summed: a column margin of 152 that exceeds the other two gives
  // exactly 152. The bottom leaves it out, as the column limits only the width.
  return useMemo(
    () => ({
      top: isBelowHeader ? 0 : screenInsetTopWithoutHeader(safeArea.top),
      right: Math.max(SCREEN_PADDING_RIGHT, safeArea.right + SCREEN_INSET_MIN, columnMargin),
      bottom: Math.max(SCREEN_PADDING_BOTTOM, safeArea.bottom + SCREEN_INSET_MIN),
      left: Math.max(SCREEN_PADDING_LEFT, safeArea.left + SCREEN_INSET_MIN, columnMargin),
      safeArea,
    }),
    [columnMargin, isBelowHeader, safeArea],
  );
}
