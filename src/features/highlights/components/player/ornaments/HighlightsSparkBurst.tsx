/*
 * Plays a set of sparks once, then stops asking for frames. The frame callback turns elapsed time
 * into a frame count, and the painter works out every spark's state from that count alone. With
 * reduced motion nothing is counted or drawn.
 */
import { useState } from 'react';
import { useReducedMotion } from '#/platform/useReducedMotion';
import { liveMake } from '#/shared/other/core/live';
import { useHighlightsPaint } from '../HighlightsCanvas';
import { useHighlightsFrames, useHighlightsSparkSprites } from '../highlightsContexts';
import { HIGHLIGHTS_COLOR_LIME, HIGHLIGHTS_COLOR_WHITE } from '../highlightsLook';
import {
  HIGHLIGHTS_SPARK_FRAMES_PER_SECOND,
  type HighlightsBurst,
  HighlightsSparkColor,
  highlightsSparkAt,
  highlightsSparks,
} from './highlightsSparks';

/** A burst of light that begins when it is first shown, as an element of a canvas. */
export function HighlightsSparkBurst(burst: HighlightsBurst) {
  const sprites = useHighlightsSparkSprites();
  const isStill = useReducedMotion();
  // Made on the first render only: later changes to the props don't alter a burst that is under
  // way.
  const [sparks] = useState(() => highlightsSparks(burst));
  const [frames] = useState(() => liveMake(0));
  const [isOver, setIsOver] = useState(false);
  useHighlightsFrames((sincePrevious = 0) => {
    // Counts in fractional frames of a fixed rate, so the speed doesn't depend on the display's
    // refresh rate.
    const now = frames.get() + (sincePrevious / 1000) * HIGHLIGHTS_SPARK_FRAMES_PER_SECOND;
    frames.set(now);
    // A spark with delay 10 and decay 0.02 is over after frame 60. The slowest one decides, and an
    // empty set ends at the first callback.
    if (sparks.every(({ decay, delay }) => now > delay + 1 / decay)) setIsOver(true);
  }, !isStill && !isOver);
  useHighlightsPaint(
    (context) => {
      if (isStill) return;
      for (const spark of sparks) {
        const state = highlightsSparkAt(spark, frames.get());
        if (!state) continue;
        const { opacity, size, x, y } = state;
        context.globalAlpha = opacity;
        // Falsy for a spark that is no star and for a star whose sprite isn't there; both are
        // drawn as plain discs.
        const sprite = spark.isStar && sprites[spark.color].get();
        if (sprite) {
          // The size works as a radius here too: 6 gives a 12 by 12 picture centred on the spark.
          context.drawImage(sprite, x - size, y - size, 2 * size, 2 * size);
        } else {
          context.fillStyle =
            spark.color === HighlightsSparkColor.Lime
              ? HIGHLIGHTS_COLOR_LIME
              : HIGHLIGHTS_COLOR_WHITE;
          context.beginPath();
          context.arc(x, y, size, 0, 2 * Math.PI);
          context.fill();
        }
      }
    },
    [frames],
  );
  return null;
}
