import type { TooltipRect } from './tooltipTypes';

const GROWTH = 2;

/** The hole for a view: a little larger than the view. */
export function tooltipHighlightRect({ x, y, width, height }: TooltipRect): TooltipRect {
  return {
    x: x - GROWTH,
    y: y - GROWTH,
    width: width + 2 * GROWTH,
    height: height + 2 * GROWTH,
  };
}
