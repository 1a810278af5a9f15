export const CAROUSEL_INDICATOR_DOT_SIZE_M = 8;
export const CAROUSEL_INDICATOR_ACTIVE_WIDTH_M = 28;
export const CAROUSEL_INDICATOR_GAP_M = 8;
export const CAROUSEL_INDICATOR_DOT_SIZE_S = 4;
export const CAROUSEL_INDICATOR_ACTIVE_WIDTH_S = 16;
export const CAROUSEL_INDICATOR_GAP_S = 4;

/** How active a dot is, from 0 to 1, while the pages move; the last one's neighbour is the first. */
export function carouselIndicatorDotActiveAmount(
  value: number,
  index: number,
  count: number,
): number {
  'worklet';
  const distance = Math.abs(value - index);
  return Math.max(0, 1 - Math.min(distance, count - distance));
}
