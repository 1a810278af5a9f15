import type { TooltipStep } from './tooltipTypes';

/** A tour's steps in their order; of equal ones, the one registered first comes first. */
export function tooltipOrderedSteps(steps: Iterable<TooltipStep>): TooltipStep[] {
  return [...steps].sort((a, b) => a.order - b.order);
}
