/*
 * Supplies a painter for glitter and the live sprites on which it depends. For each speck, the
 * painter asks highlightsStrokeSpeckAt how it looks at the given progress and time, skips it while
 * unseen, and draws stars from sprites and the rest as filled circles.
 */
import { useState } from 'react';
import type { DrawnPicture } from '#/platform/drawnPicture';
import type { Live } from '#/shared/other/core/live';
import { useHighlightsSparkSprites } from '../highlightsContexts';
import { HIGHLIGHTS_COLOR_LIME, HIGHLIGHTS_COLOR_WHITE } from '../highlightsLook';
import { HighlightsSparkColor } from './highlightsSparks';
import { type HighlightsStrokeSpeck, highlightsStrokeSpeckAt } from './highlightsStroke';

type HighlightsDustPaint = (
  context: CanvasRenderingContext2D,
  specks: readonly HighlightsStrokeSpeck[],
  progress: number,
  seconds: number,
) => void;

/**
 * Paints the glitter around a stroke or comet as it is at a time. `sources` must be followed by the
 * element that paints, since the stars' sprites may come later.
 */
export function useHighlightsStrokeDust(): {
  paint: HighlightsDustPaint;
  sources: readonly Live<DrawnPicture | undefined>[];
} {
  const sprites = useHighlightsSparkSprites();
  // State with an initializer keeps one object across renders, so `paint` and `sources` stay
  // identical. The sprites are those of the first render.
  const [dust] = useState(() => ({
    paint: ((context, specks, progress, seconds) => {
      for (const speck of specks) {
        const state = highlightsStrokeSpeckAt(speck, progress, seconds);
        if (!state) continue;
        const { opacity, size } = state;
        const { color, isStar, x, y } = speck;
        // Stays set on the context afterwards, so whatever is painted next needs its own opacity.
        context.globalAlpha = opacity;
        if (isStar) {
          // Read at each painting: a star whose sprite isn't there yet is left out and shows up in
          // a later one.
          const sprite = sprites[color].get();
          if (sprite) context.drawImage(sprite, x - size / 2, y - size / 2, size, size);
        } else {
          context.fillStyle =
            color === HighlightsSparkColor.Lime ? HIGHLIGHTS_COLOR_LIME : HIGHLIGHTS_COLOR_WHITE;
          context.beginPath();
          context.arc(x, y, size / 2, 0, 2 * Math.PI);
          context.fill();
        }
      }
    }) satisfies HighlightsDustPaint,
    sources: Object.values(sprites),
  }));
  return dust;
}
