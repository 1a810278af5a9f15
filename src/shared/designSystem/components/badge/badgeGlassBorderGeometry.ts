/*
 * Turns a measured size into an inset rectangle and gradient end points, given as fractions of
 * that rectangle's box. They may lie outside 0 to 1.
 */
import { BADGE_BORDER_RADIUS, BADGE_BORDER_WIDTH } from './badgeSizes';

/** The outline of a glass badge, and the gradient along its diagonal, for a measured size. */
export function badgeGlassBorderGeometry({ width, height }: { width: number; height: number }) {
  // Also keeps `n` above zero for the divisions below.
  if (width <= BADGE_BORDER_WIDTH || height <= BADGE_BORDER_WIDTH) return undefined;
  // The gradient's offset at a point of the rectangle is `t + a * x + b * y`. The corrections for
  // the 1 pixel border make it depend only on the share of the full badge: 0.254 at its top left
  // and 0.868 at its bottom right, whatever the size.
  const a = (0.279239 * (width - 1)) / width;
  const b = (0.333851 * (height - 1)) / height;
  const t = 0.254466 + 0.279239 / (2 * width) + 0.333851 / (2 * height);
  const n = a * a + b * b;
  const inset = BADGE_BORDER_WIDTH / 2;
  return {
    gradient: {
      x1: (-t * a) / n,
      y1: (-t * b) / n,
      x2: ((1 - t) * a) / n,
      y2: ((1 - t) * b) / n,
    },
    rect: {
      x: inset,
      y: inset,
      width: width - BADGE_BORDER_WIDTH,
      height: height - BADGE_BORDER_WIDTH,
      rx: BADGE_BORDER_RADIUS - inset,
    },
  };
}
