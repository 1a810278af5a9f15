import type { EdgeInsets } from '../../core/style/insets';
import { PopoverPlacement } from './popoverPlacement';

/** Between the anchor and the panel; the arrow fills it. */
export const POPOVER_GAP = 8;

/** The least distance between the panel and the edges of its container. */
const MARGIN = 10;

export type Rect = { x: number; y: number; width: number; height: number };

type PopoverLayout = {
  panel: { left: number; top: number; width: number };
  /** The box of the arrow, which points down unless it is turned; null when the panel doesn't fit. */
  arrow: { left: number; top: number; transform?: { rotate: string }[] } | null;
};

/** Within the limits; the lower one wins when both can't be met. */
function clamp(value: number, min: number, max: number): number {
  return Math.max(min, Math.min(value, max));
}

function isAbove(placement: PopoverPlacement, roomAbove: number, roomBelow: number): boolean {
  return placement === PopoverPlacement.Auto
    ? roomAbove > roomBelow
    : placement === PopoverPlacement.Top;
}

/**
 * Where a panel goes: on the chosen side of its anchor and centred on it, or level with the anchor
 * and without an arrow when that side is too small. Anchor and container are in window coordinates.
 */
export function popoverLayout(
  anchor: Rect,
  container: Rect,
  panel: { width: number; height: number },
  placement: PopoverPlacement,
  insets: EdgeInsets,
): PopoverLayout {
  const x = anchor.x - container.x;
  const y = anchor.y - container.y;
  const below = y + anchor.height;

  const left = clamp(
    x + (anchor.width - panel.width) / 2,
    Math.max(MARGIN, insets.left),
    container.width - Math.max(MARGIN, insets.right) - panel.width,
  );
  const topMin = Math.max(MARGIN, insets.top);
  const topMax = container.height - Math.max(MARGIN, insets.bottom) - panel.height;

  const above = isAbove(placement, y, container.height - below);
  const top = above ? y - POPOVER_GAP - panel.height : below + POPOVER_GAP;

  if (top < topMin || top > topMax) {
    const level = clamp(y + (anchor.height - panel.height) / 2, topMin, topMax);
    return { panel: { left, top: level, width: panel.width }, arrow: null };
  }
  const arrowLeft = x + anchor.width / 2 - POPOVER_GAP;
  return {
    panel: { left, top, width: panel.width },
    arrow: above
      ? { left: arrowLeft, top: y - POPOVER_GAP }
      : { left: arrowLeft, top: below, transform: [{ rotate: '180deg' }] },
  };
}
