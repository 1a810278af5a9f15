import bezierEasing from 'bezier-easing';
import { useEffect, useRef, useState } from 'react';
import { useReducedMotion } from '#/platform/useReducedMotion';
import { type Live, liveMake } from '#/shared/other/core/live';
import { useHighlightsFrames } from '../highlightsContexts';

const ease = bezierEasing(0.42, 0, 0.58, 1);

/** Grows from 0 to 1 over `duration` milliseconds, again and again. At rest it is 0. */
export function useHighlightsClock(duration: number): Live<number> {
  const [clock] = useState(() => liveMake(0));
  const elapsed = useRef(0);
  const isStill = useReducedMotion();
  // biome-ignore lint/correctness/useExhaustiveDependencies: each change begins a new round
  useEffect(() => {
    elapsed.current = 0;
    clock.set(0);
  }, [clock, duration, isStill]);
  useHighlightsFrames((sincePrevious = 0) => {
    elapsed.current = (elapsed.current + sincePrevious) % duration;
    clock.set(elapsed.current / duration);
  }, !isStill);
  return clock;
}

/** Swings softly from 0 to 1 and back in `period` milliseconds. At rest it is 0. */
export function useHighlightsSwing(period: number): Live<number> {
  const clock = useHighlightsClock(period);
  const [swing] = useState(() => ({
    get: () => ease(1 - Math.abs(1 - 2 * clock.get())),
    listen: clock.listen,
  }));
  return swing;
}
