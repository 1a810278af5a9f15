/** The least distance between a tooltip and its chart's edges. */
export const CHART_TOOLTIP_EDGE = 4;
/** The distance between a tooltip and the top or bottom of the plot. */
export const CHART_TOOLTIP_MARGIN = 8;
/** Half the height of the band around the finger that a tooltip keeps clear of. */
export const CHART_TOOLTIP_TOUCH_GAP = 28;

type Plot = {
  /** The wanted left edge of the tooltip. */
  x: number;
  /** The chart's width. */
  width: number;
  /** Where the plot begins and ends. */
  top: number;
  bottom: number;
  boxSize: { width: number; height: number };
};

type Box = { boxX: number; boxY: number };

function clamp(value: number, from: number, to: number): number {
  return Math.min(Math.max(value, from), Math.max(from, to));
}

/** The place of a tooltip nearest to the wanted one within the chart. */
export function chartTooltipBoxClamp({
  x,
  y,
  width,
  top,
  bottom,
  boxSize,
}: Plot & { y: number }): Box {
  return {
    boxX: clamp(x, CHART_TOOLTIP_EDGE, width - boxSize.width - CHART_TOOLTIP_EDGE),
    boxY: clamp(y, Math.max(CHART_TOOLTIP_EDGE, top), bottom - boxSize.height - CHART_TOOLTIP_EDGE),
  };
}

/** A place at the top of the plot, or at its bottom when the finger covers the top. */
export function chartTooltipBoxAwayFromPointer({
  pointerY,
  ...plot
}: Plot & { pointerY: number }): Box {
  const { top, bottom, boxSize } = plot;
  const preferred = top + CHART_TOOLTIP_MARGIN;
  const isCovered =
    preferred + boxSize.height > pointerY - CHART_TOOLTIP_TOUCH_GAP &&
    preferred < pointerY + CHART_TOOLTIP_TOUCH_GAP;
  const y = isCovered ? bottom - boxSize.height - CHART_TOOLTIP_MARGIN : preferred;
  return chartTooltipBoxClamp({ ...plot, y });
}
