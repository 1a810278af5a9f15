/*
 * Moves a live number frame by frame, starting from its present value, so a new target in
 * mid-glide causes no jump. Cleanup cancels the pending frame, so `onEnd` isn't called for an
 * abandoned glide. With reduced motion, or when already at the target, it ends at once.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { reducedMotion } from '#/platform/reducedMotion';
import { type Live, liveMake } from '#/shared/other/core/live';

/**
 * Slow at both ends: a glide from 0 to 100 stands at 12.5 after a quarter of the time and at 87.5
 * after three quarters.
 */
const ease = (share: number) => (share < 0.5 ? 2 * share ** 2 : 1 - 2 * (1 - share) ** 2);

/** A live number that glides to `target`, for movement that a style transition can't describe. */
export function useLiveTiming(target: number, duration: number, onEnd?: () => void): Live<number> {
  const [live] = useState(() => liveMake(target));
  // An effect event calls the latest `onEnd` without being a dependency, so a new callback doesn't
  // restart the glide.
  const end = useEffectEvent(() => onEnd?.());
  useEffect(() => {
    const from = live.get();
    const started = performance.now();
    const isAtOnce = from === target || reducedMotion();
    let frame = 0;
    const step = () => {
      const share = isAtOnce ? 1 : (performance.now() - started) / duration;
      live.set(share < 1 ? from + (target - from) * ease(share) : target);
      if (share < 1) frame = requestAnimationFrame(step);
      else end();
    };
    step();
    return () => cancelAnimationFrame(frame);
  }, [duration, live, target]);
  return live;
}
