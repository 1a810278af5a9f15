import { type RefObject, useRef } from 'react';
import type { TooltipHandle } from './tooltipTypes';

/** The reference to give to a screen's `TooltipProvider`; it holds the tour while that is shown. */
export function useTooltip(): RefObject<TooltipHandle | null> {
  return useRef<TooltipHandle>(null);
}
