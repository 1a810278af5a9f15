/*
 * Paints drifting specks from a clock that the frame callback advances, and shifts them all
 * together with the phone's tilt. With reduced motion the clock stands still, but the tilt still
 * applies.
 */
import { useState } from 'react';
import { useReducedMotion } from '#/platform/useReducedMotion';
import { liveMake } from '#/shared/other/core/live';
import { useHighlightsPaint } from '../HighlightsCanvas';
import { useHighlightsFrames, useHighlightsTilt } from '../highlightsContexts';
import { useHighlightsFrame } from '../highlightsFrame';
import { HIGHLIGHTS_COLOR_WHITE, HIGHLIGHTS_TILT_SNOW_SHIFT } from '../highlightsLook';
import { highlightsSnowSpeckAt, highlightsSnowSpecks } from './highlightsSnow';

/** Falling snow, as an element of a canvas that covers the drawing area. */
export function HighlightsSnow({ seed }: { seed: number }) {
  const isStill = useReducedMotion();
  const specks = highlightsSnowSpecks(seed, useHighlightsFrame());
  const tilt = useHighlightsTilt();
  // Kept in a live value made once, so the snow's time carries on when the component renders
  // again.
  const [seconds] = useState(() => liveMake(0));
  // A frame 16 ms after the last adds 0.016 seconds; one without a previous frame adds nothing.
  useHighlightsFrames(
    (sincePrevious = 0) => seconds.set(seconds.get() + sincePrevious / 1000),
    !isStill,
  );
  useHighlightsPaint(
    (context) => {
      const { x: tiltX, y: tiltY } = tilt.get();
      context.translate(tiltX * HIGHLIGHTS_TILT_SNOW_SHIFT, tiltY * HIGHLIGHTS_TILT_SNOW_SHIFT);
      context.fillStyle = HIGHLIGHTS_COLOR_WHITE;
      for (const speck of specks) {
        // Reduced motion passes no time at all, rather than time 0.
        const { opacity, x, y } = highlightsSnowSpeckAt(speck, isStill ? undefined : seconds.get());
        context.globalAlpha = opacity;
        context.beginPath();
        // The speck's size is its diameter, hence the half.
        context.arc(x, y, speck.size / 2, 0, 2 * Math.PI);
        context.fill();
      }
    },
    [seconds, tilt],
  );
  return null;
}
