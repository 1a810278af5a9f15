/*
 * Works out where a tour's card, its arrow and the mask's hole stand for a measured target.
 * Everything is in window coordinates; `right` and `bottom` are distances from the opposite edges,
 * as styles take them.
 */
import { type EdgeInsets, screenInsetFromSafeArea } from '../../core/style/insets';
import type { TooltipRect } from './tooltipTypes';

const CARD_INSET = 8;
const ARROW_HALF_WIDTH = 8;
const ARROW_OFFSET = 16;
const TARGET_GAP = 8;
/** More room below a target, where the arrow stands free. */
const TARGET_GAP_MORE = 4;

type Arrow = {
  right?: number;
  top?: number;
  bottom?: number;
  borderBottomColor?: string;
  borderTopColor?: string;
};
type Card = { left?: number; right?: number; top?: number; bottom?: number };

export type TooltipPlacement = { arrow: Arrow; maskRect: TooltipRect; tooltip: Card };

/** Whole points; what isn't known yet is left unset. */
function whole(value: number): number | undefined {
  // A style with NaN is invalid, whereas an undefined one is as good as absent.
  return Number.isNaN(value) ? undefined : Math.floor(value);
}

/** Where the card and its arrow stand: on the side of the target that has more room. */
export function tooltipPlacement(
  target: TooltipRect,
  window: { width: number; height: number },
  arrowColor: string,
  insets: EdgeInsets,
): TooltipPlacement {
  const center = target.y + target.height / 2;
  // Compares the distances from the target's center to the window's bottom and top. With a height
  // of 800, a center at 625 has 175 below it, so the card goes above; a tie goes above, too.
  const isBelow = Math.abs(center - window.height) > center;
  // The arrow is placed by its right edge, so half its width is added to the target's center.
  const arrowRight = whole(window.width - (target.x + target.width / 2 + ARROW_HALF_WIDTH));
  const sides = {
    left: whole(screenInsetFromSafeArea(CARD_INSET, insets.left)),
    right: whole(screenInsetFromSafeArea(CARD_INSET, insets.right)),
  };
  const maskRect = {
    x: Math.max(0, Math.floor(target.x)),
    y: Math.max(0, Math.floor(target.y)),
    width: Math.floor(target.width),
    height: Math.floor(target.height),
  };

  if (isBelow) {
    const top = target.y + target.height + TARGET_GAP + TARGET_GAP_MORE;
    return {
      arrow: { right: arrowRight, top: whole(top - ARROW_OFFSET), borderBottomColor: arrowColor },
      maskRect,
      tooltip: { ...sides, top: whole(top) },
    };
  }
  // Counted from the window's bottom: a target at 600 in a window of 800 gives 800 − 592 = 208,
  // and the arrow's bottom is 196.
  const bottom = window.height - (target.y - TARGET_GAP);
  return {
    arrow: {
      right: arrowRight,
      bottom: whole(bottom - ARROW_OFFSET + TARGET_GAP_MORE),
      borderTopColor: arrowColor,
    },
    maskRect,
    tooltip: { ...sides, bottom: whole(bottom) },
  };
}
