/*
 * Makes a painter for the star sprite of a colour. It moves the origin to the middle of the
 * square, lays down a faint round glow and covers it with a star whose four sides curve inwards.
 */
import type { PictureContext } from '#/platform/drawnPicture';
import { colorWithOpacity } from '#/shared/designSystem/core/theme/color';
import { HIGHLIGHTS_COLOR_LIME, HIGHLIGHTS_COLOR_WHITE } from '../highlightsLook';
import { HighlightsSparkColor } from './highlightsSparks';

/** In pixels. */
export const HIGHLIGHTS_SPARK_SPRITE_SIZE = 96;

const RADIUS = HIGHLIGHTS_SPARK_SPRITE_SIZE / 2;
const GLOW = 0.22 * RADIUS;
const TIP = 0.98 * RADIUS;
const WAIST = 0.07 * RADIUS;
/** Clockwise from the top. */
const TIPS = [
  [0, -1],
  [1, 0],
  [0, 1],
  [-1, 0],
] as const;

/** A four-pointed star with a soft glow in its middle. */
export function highlightsSparkSpritePaint(
  color: HighlightsSparkColor,
): (context: PictureContext) => void {
  // The glow colour gets white here too, but only its round middle uses it, as its star has a
  // gradient of its own.
  const tint = color === HighlightsSparkColor.Lime ? HIGHLIGHTS_COLOR_LIME : HIGHLIGHTS_COLOR_WHITE;
  return (context) => {
    // Shifts add up, so the context has to arrive with its origin in the sprite's corner.
    context.translate(RADIUS, RADIUS);

    const glow = context.createRadialGradient(0, 0, 0, 0, 0, GLOW);
    glow.addColorStop(0, tint);
    glow.addColorStop(1, colorWithOpacity(HIGHLIGHTS_COLOR_WHITE, 0));
    context.globalAlpha = 0.55;
    context.fillStyle = glow;
    context.beginPath();
    context.arc(0, 0, GLOW, 0, 2 * Math.PI);
    context.fill();

    // Back to full opacity, or the star would be as faint as the glow.
    context.globalAlpha = 1;
    context.fillStyle = tint;
    if (color === HighlightsSparkColor.Glow) {
      const shine = context.createRadialGradient(0, 0, 0, 0, 0, RADIUS);
      shine.addColorStop(0, HIGHLIGHTS_COLOR_WHITE);
      shine.addColorStop(0.28, 'rgb(244, 255, 176)');
      shine.addColorStop(1, HIGHLIGHTS_COLOR_LIME);
      context.fillStyle = shine;
    }
    context.beginPath();
    context.moveTo(0, -TIP);
    for (const [index, [x, y]] of TIPS.entries()) {
      const [nextX, nextY] = TIPS[(index + 1) % TIPS.length]!;
      // The control point near the middle pulls each side inwards: the first runs from (0, -47.04)
      // by (3.36, -3.36) to (47.04, 0). The modulo leads the fourth back to the top.
      context.quadraticCurveTo((x + nextX) * WAIST, (y + nextY) * WAIST, nextX * TIP, nextY * TIP);
    }
    context.fill();
  };
}
